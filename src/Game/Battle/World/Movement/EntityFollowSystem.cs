/*
 * Puts an entity at the place of the one it follows plus a fixed offset, with no easing, then
 * copies the lift and, where the component asks for it, angle and direction. If the followed
 * entity cannot be found, the follower is skipped and keeps its last place.
 */
namespace Quellmoor.Game;

/// <summary>Keeps entities at the side of others.</summary>
public sealed class EntityFollowSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.EntityFollow;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.EntityFollow];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            var follow = entities[i].GetEntityFollow()!;
            if (GM.FindEntity(follow.FollowEntityGuid)?.GetTransform() is not { } followed)
                continue;
            var transform = entities[i].GetTransform();
            transform.SetPosition(followed.Position + follow.FollowOffset);
            // The lift is asked for at the follower's own new place, so SetPosition must come
            // first.
            transform.Lift = followed.LiftAt(transform.Position);
            // An area stays where its rim says who is inside.
            if (entities[i].GetInfo().EntityType == ENTITY_TYPE.VISUAL_EFFECT)
                transform.ViewOffset = followed.ViewOffset;
            if (follow.IsFollowAngle)
                transform.Angle = followed.Angle;
            if (follow.IsFollowDirection)
                transform.Direction = followed.Direction;
        }
    }
}
