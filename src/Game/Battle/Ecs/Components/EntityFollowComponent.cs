namespace Quellmoor.Game;

/// <summary>Keeps an entity at the side of another.</summary>
public sealed class EntityFollowComponent : EntityComponent
{
    public uint FollowEntityGuid;

    /// <summary>How far beside the other it stays, in points.</summary>
    public Point FollowOffset;

    public bool IsFollowAngle;
    public bool IsFollowDirection;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.EntityFollow;

    public override void OnAdd() => SetFollow(GameUtil.EmptyGuid, Point.Zero, false, false);

    public void SetFollow(uint guid, Point offset, bool isFollowAngle, bool isFollowDirection)
    {
        FollowEntityGuid = guid;
        FollowOffset = offset;
        IsFollowAngle = isFollowAngle;
        IsFollowDirection = isFollowDirection;
    }
}
