/*
 * Decides for entities with a target move how far and which way they go, and leaves that as a
 * displacement in MovePhysics; Position itself is not written here. Move first handles whoever is
 * held and whose time is up, then takes the first order that applies: a living target, a
 * direction, a place. Chase and WalkTo end in the idle state once the rest of the way is short
 * enough.
 */
namespace Quellmoor.Game;

/// <summary>Lets actors walk to others, to a place or along a direction.</summary>
public sealed class TargetMoveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.TargetMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.TargetMove, EntityComponentIds.Transform];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
            Move(entities[i]);
    }

    private static void Move(Entity entity)
    {
        var (move, transform) = (entity.GetTargetMove()!, entity.GetTransform());
        if (!move.IsMoveable() || entity.GetSkillActive() is not null)
        {
            transform.MovePhysics = Point.Zero;
            return;
        }
        // A limit of 0 never runs out. A limit of 3 allows two walking runs and arrives on the
        // third; runs held up by a skill return earlier and do not count.
        if (move.LimitTick > 0 && --move.LimitTick == 0)
        {
            Arrive(entity, move);
            return;
        }
        var length = entity.GetMoveSpeed() * move.SpeedRatio / GameUtil.Ratio;
        if (move.HasTargetGuid())
            Chase(entity, move, transform, length);
        else if (move.HasValidTargetVector())
        {
            transform.Face(move.TargetVector.X);
            transform.MovePhysics = Steps.Walk(move.TargetVector, length);
        }
        else if (move.HasValidTargetPosition())
            WalkTo(entity, move.TargetPosition, transform);
        else if (entity.GetEntityAI() is null)
            entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }

    private static void Chase(Entity entity, TargetMoveComponent move, TransformComponent transform, float length)
    {
        if (FindTarget(move) is not { } target)
        {
            Arrive(entity, move);
            return;
        }
        var (from, to) = (transform.CenterPosition, target.GetTransform().CenterPosition);
        var direction = from.DirectionTo(to);
        transform.Face(direction.X);
        // Bodies that overlap are apart by as much as they overlap.
        var gap = ((to - from).ToVector2() - direction * (transform.Radius + target.GetTransform().Radius)).Length();
        // Blows reach less far up and down the field: who stops too early there stands before the enemy for ever.
        var canAttack = GameUtil.CanBeginAttack(entity, target);
        // With radii 20 and 30 and centres 100 apart the gap is 50. Being near is not enough under
        // IsCheckAttack: without canAttack the actor walks on.
        if (gap <= Math.Max(length, move.DistanceToTarget) && (canAttack || !move.IsCheckAttack))
            Arrive(entity, move);
        else
            transform.MovePhysics = Steps.Walk(direction, length);
        // Reached after arriving too: the guid list is empty by then, but the local target still
        // holds. An enemy chosen earlier is not replaced.
        if (move.IsCheckAttack && canAttack && entity.GetAttack()?.AttackSkill is { } skill && gap <= skill.active_target_range
            && entity.GetBattleTarget() is { HasEnemyTarget: false } enemies)
            enemies.AddEnemyTarget(target.Guid);
    }

    /// <summary>
    /// List order is priority: the first guid that leads to a living entity wins, and the dead are
    /// passed over without being removed.
    /// </summary>
    private static Entity? FindTarget(TargetMoveComponent move)
    {
        foreach (var guid in move.TargetGuidList)
        {
            if (GM.FindEntity(guid) is { } target && target.GetInfo().IsAlive)
                return target;
        }
        return null;
    }

    /// <summary>
    /// Measures from Position, not from the centre as Chase does, and takes the plain move speed
    /// without SpeedRatio.
    /// </summary>
    private static void WalkTo(Entity entity, Point place, TransformComponent transform)
    {
        var direction = transform.Position.DirectionTo(place);
        var length = entity.GetMoveSpeed();
        transform.Face(direction.X);
        if ((place - transform.Position).ToVector2().Length() > length)
        {
            transform.MovePhysics = Steps.Walk(direction, length);
            return;
        }
        transform.MovePhysics = Point.Zero;
        entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }

    private static void Arrive(Entity entity, TargetMoveComponent move)
    {
        move.ClearTargetGuidList();
        entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }
}
