/*
 * Measures the distance to the parent on each tick and, when it is too great, sets up a target
 * move and changes to MOVE. Without a parent the pet just rests.
 */
namespace Quellmoor.Game;

/// <summary>A pet rests until its master is far away.</summary>
public sealed class PetIdleState : EntityState
{
    // In points.
    private const int FollowDistance = 600;
    /// <summary>
    /// Well below FollowDistance, so a pet that stops here does not set out again at its master's
    /// next small step.
    /// </summary>
    private const int NearDistance = 200;

    public PetIdleState() => _order = 5;

    public override void BeginState() => Skeleton?.PlayAnimation("idle0", true);

    public override void UpdateState()
    {
        if (GM.FindEntity(_entity.GetInfo().ParentGuid) is { } parent
            && GameUtil.IsomatricDistance(parent.GetTransform().CenterPosition, _entity.GetTransform().CenterPosition) > FollowDistance)
            After(1, Follow);
    }

    private static void Follow(Entity pet)
    {
        // PetMoveState removes this component again when it ends.
        var move = pet.AddTargetMove();
        move.ClearTargetGuidList();
        move.AddTargetGuid(pet.GetInfo().ParentGuid);
        move.DistanceToTarget = NearDistance;
        pet.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }
}
