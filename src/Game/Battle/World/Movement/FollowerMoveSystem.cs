/*
 * Moves followers towards their parent's position plus an offset, once per run. Execute looks up
 * the parent by ParentGuid and skips the follower when there is none; Update then either jumps to
 * the place or lets Chase cover a part of the way.
 */
namespace Quellmoor.Game;

/// <summary>Keeps followers beside their parents: at once, or some of the way in each tick.</summary>
public sealed class FollowerMoveSystem : ReactiveSystem
{
    private const float ChaseRatio = 0.1f;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.FollowerMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.FollowerMove];

    public override void Execute(List<Entity> entities)
    {
        foreach (var entity in entities)
        {
            if (GM.FindEntity(entity.GetInfo().ParentGuid)?.GetTransform() is { } parent)
                Update(entity.GetTransform(), entity.GetFollowerMove()!, parent);
        }
    }

    private static void Update(TransformComponent transform, FollowerMoveComponent follow, TransformComponent parent)
    {
        if (follow.IsFollowDirection)
            transform.Direction = parent.Direction;
        var from = transform.Position;
        var place = parent.Position + follow.FollowOffset;
        if (from != place)
            transform.SetPosition(follow.MoveType == FOLLOWER_MOVE_TYPE.FIX ? place : new Point(Chase(from.X, place.X), Chase(from.Y, place.Y)));
    }

    /// <summary>
    /// The cast drops the fraction: from 0 towards 100 the steps lead to 10, 19 and then 27.
    /// </summary>
    private static int Chase(int from, int to) => (int)(from + (to - from) * ChaseRatio);
}
