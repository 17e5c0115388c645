/*
 * Holds the settings for keeping that place, which OnAdd puts back to no row, no offset and FIX.
 */
namespace Quellmoor.Game;

/// <summary>It keeps a place beside its parent.</summary>
public sealed class FollowerMoveComponent : EntityComponent
{
    /// <summary>
    /// Null after OnAdd, until somebody assigns a row.
    /// </summary>
    public FollowerTable.FollowerData? FollowerTable;
    public Point FollowOffset;
    public bool IsFollowDirection;
    public FOLLOWER_MOVE_TYPE MoveType;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.FollowerMove;

    public override void OnAdd()
    {
        FollowerTable = null;
        FollowOffset = default;
        IsFollowDirection = false;
        MoveType = FOLLOWER_MOVE_TYPE.FIX;
    }
}
