namespace Quellmoor.Game;

/// <summary>Keeps an entity on a bone of another.</summary>
public sealed class BoneFollowComponent : EntityComponent
{
    public uint FollowEntityGuid;
    public Bone? BoneInstance;

    /// <summary>The entity also turns like the bone.</summary>
    public bool IsDirection;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.BoneFollow;

    public override void OnAdd() => SetFollowTarget(GameUtil.EmptyGuid, null, true);

    public void SetFollowTarget(uint guid, Bone? bone, bool isDirection)
    {
        FollowEntityGuid = guid;
        BoneInstance = bone;
        IsDirection = isDirection;
    }
}
