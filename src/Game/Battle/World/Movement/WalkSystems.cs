/*
 * Turns walking orders into displacements in MovePhysics; Position is only read here. Four systems
 * share the slant rules in Steps but take their orders from different places: a target move
 * component, the player's steering, orders in the AI component, and a forward move through the
 * stage. The two for the player's own character rely on the entity that ClientMoveSystem
 * remembers, because their event handlers get no entity list. Steering takes precedence over a
 * target move, which the first press removes.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Steps of walking actors: the field is seen at a slant, so up and down counts half.</summary>
internal static class Steps
{
    public const float Slant = 0.5f;

    /// <summary>
    /// Direction (0.6, 0.8) with length 10 gives (6, 4). The casts cut towards zero, so a part
    /// smaller than one point is lost.
    /// </summary>
    public static Point Walk(Vector2 direction, float length) => new((int)(direction.X * length), (int)(direction.Y * length * Slant));

    /// <summary>
    /// Zero counts as right, so a purely vertical way turns the actor to the right.
    /// </summary>
    public static void Face(this TransformComponent transform, float x) => transform.Direction = x >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;

    /// <summary>
    /// The result is not slanted yet; Walk halves the vertical part, so a caller that passes it on
    /// must not do so too.
    /// </summary>
    public static Vector2 DirectionTo(this Point from, Point to) => (to - from).ToVector2().ToUnitLength();
}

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

    /// <summary>
    /// The order of the branches is the priority of the orders: target, direction, place. With none
    /// of them, only an actor without an AI component goes idle, as EntityAISystem handles the
    /// state of the others.
    /// </summary>
    private static void Move(Entity entity)
    {
        var (move, transform) = (entity.GetTargetMove()!, entity.GetTransform());
        if (!move.IsMoveable() || entity.GetSkillActive() != null)
        {
            transform.MovePhysics = Point.Zero;
            return;
        }
        // Counts only runs in which the actor may move, since the branch above returns first. From
        // 1 it arrives at once; 0 means no limit.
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
        else if (entity.GetEntityAI() == null)
            entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }

    private static void Chase(Entity entity, TargetMoveComponent move, TransformComponent transform, float length)
    {
        if (FindTarget(move) is not { } target)
        {
            Arrive(entity, move);
            return;
        }
        // Centres give the way, and the radii are taken off it below: 100 apart with radii 20 and
        // 30 leaves a gap of 50.
        var (from, to) = (transform.CenterPosition, target.GetTransform().CenterPosition);
        var direction = from.DirectionTo(to);
        transform.Face(direction.X);
        // Bodies that overlap are apart by as much as they overlap.
        var gap = ((to - from).ToVector2() - direction * (transform.Radius + target.GetTransform().Radius)).Length();
        // One step is the least tolerance: with length 8 and DistanceToTarget 3, a gap of 8
        // already counts as arrived, which keeps the actor from stepping past its target.
        if (gap <= Math.Max(length, move.DistanceToTarget))
            Arrive(entity, move);
        else
            transform.MovePhysics = Steps.Walk(direction, length);
        // Runs whether the actor arrived or walks on; the local target outlives the cleared guid
        // list. Only an empty enemy list gets the target, so an earlier choice stays.
        if (move.IsCheckAttack && entity.GetAttack()?.AttackSkill is { } skill && gap <= skill.active_target_range
            && entity.GetBattleTarget() is { HasEnemyTarget: false } enemies)
            enemies.AddEnemyTarget(target.Guid);
    }

    /// <summary>
    /// Gives the first living entity in list order, or null, which makes Chase end the move.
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
    /// Stops where it is once the rest is at most one step, so the actor may end up to that far
    /// from the place. SpeedRatio plays no part here.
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

/// <summary>Moves only the player's own character: the last one that joined.</summary>
public abstract class ClientMoveSystem : ReactiveSystem
{
    /// <summary>
    /// Null until an entity joins, and again once the remembered one leaves, even if others remain
    /// in the system.
    /// </summary>
    protected Entity? _clientEntity;

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        _clientEntity = entity;
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        if (_clientEntity == entity)
            _clientEntity = null;
    }
}

/// <summary>Lets the player's own character walk as the player steers.</summary>
public sealed class ControlMoveSystem : ClientMoveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.ControlMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ControlMove];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        // Clear must take off this same handler, or the event manager would go on calling a system
        // that has been cleared.
        GameEventManager.Instance.AddObserver<MoveActionEvent>(OnActorMoveContolEvent);
    }

    public override void Clear()
    {
        base.Clear();
        GameEventManager.Instance.RemoveObserver<MoveActionEvent>(OnActorMoveContolEvent);
    }

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
            UpdateMove(entities[i]);
    }

    /// <summary>
    /// Only stores the steering; UpdateMove turns it into steps when the system executes. A zero
    /// MoveVector means that nobody steers, and both methods rely on that.
    /// </summary>
    private void OnActorMoveContolEvent(MoveActionEvent action)
    {
        if (_clientEntity is not { } client || client.GetInfo().IsDead)
            return;
        var control = client.GetControlMove()!;
        if (!action.IsPress)
        {
            client.GetBattleTarget()?.ClearEnemyTargets();
            control.MoveVector = Vector2.Zero;
            // A running skill keeps its state when the player lets go.
            if (client.GetSkillActive() == null)
                client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
            return;
        }
        // True only when steering begins. That first press breaks off a target move and a running
        // skill; later changes of direction leave a skill alone.
        if (control.MoveVector == Vector2.Zero)
        {
            client.RemoveTargetMove();
            if (client.GetSkillActive() != null)
            {
                client.RemoveSkillActive();
                client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
            }
        }
        control.MoveVector = action.MoveVector.ToUnitLength();
        client.GetAttack()?.SetAttackVector(control.MoveVector);
    }

    private static void UpdateMove(Entity entity)
    {
        var direction = entity.GetControlMove()!.MoveVector;
        if (entity.GetInfo().IsDead || direction == Vector2.Zero)
            return;
        var transform = entity.GetTransform();
        transform.UpdateDirection(direction.X);
        var place = transform.Position + Steps.Walk(direction, entity.GetMoveSpeed());
        var field = GameUtil.GetStageRect();
        // A field without width or height sets no bounds on that axis.
        if (field.Width >= 1)
            place = place with { X = Math.Clamp(place.X, field.Min.X, field.Max.X) };
        if (field.Height >= 1)
            place = place with { Y = Math.Clamp(place.Y, field.Min.Y, field.Max.Y) };
        // Takes the step after clamping: at X 95 with a step of 10 and an edge at 100, 5 remains.
        // At the edge it can be zero, and the actor is still put in the move state.
        transform.MovePhysics = place - transform.Position;
        entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }
}

/// <summary>Lets actors walk whom a server or a story sends.</summary>
public sealed class EntityAISystem : ReactiveSystem
{
    /// <summary>In points.</summary>
    private const float NearEnough = 2;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.EntityAI;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.EntityAI];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i].GetEntityAI()!.IsMoveState)
                Walk(entities[i], entities[i].GetEntityAI()!);
        }
    }

    /// <summary>Here the speed shrinks with the way up or down, not the way itself.</summary>
    private static void Walk(Entity entity, EntityAIComponent orders)
    {
        var transform = entity.GetTransform();
        // A MovePosition of zero stands for no destination, which leaves MoveDirection to lead.
        var isAlongDirection = orders.MovePosition == Point.Zero;
        var direction = isAlongDirection ? orders.MoveDirection : transform.Position.DirectionTo(orders.MovePosition);
        // Straight up at speed 10 gives 5. Direction (0.6, 0.8) shrinks by 0.6 to (3.6, 4.8), so
        // the heading stays, whereas Steps.Walk would bend it.
        var step = direction * entity.GetMoveSpeed() * (1 - Steps.Slant * MathF.Abs(direction.Y));
        var aim = isAlongDirection ? transform.Position + step.ToInt() : orders.MovePosition;
        var way = (aim - transform.Position).ToVector2();
        // Along a direction the aim is just one step ahead, so there the orders stop when the step
        // itself is 2 points or shorter, as with a zero direction.
        if (way.Length() <= NearEnough)
        {
            orders.Stop();
        }
        else
        {
            // A negative product means the step would pass the aim: with 3 left and a step of 5,
            // it is cut to 3.
            if (Vector2.Dot(direction, way - step) < 0)
                step = direction * way.Length();
            transform.MovePhysics = step.ToInt();
        }
        transform.UpdateDirection(direction.X);
        if (orders.MoveDirection != Vector2.Zero)
            entity.GetAttack()?.SetAttackVector(orders.MoveDirection);
        // Only an idle actor starts the move state; any other state is left to run on.
        if (transform.MovePhysics != Point.Zero && entity.IsInState(ACTOR_STATE_TYPE.IDLE))
            entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }
}

/// <summary>Lets the player's own character walk on to the next part of a stage.</summary>
public sealed class ForwardMoveSystem : ClientMoveSystem
{
    private const int TicksAfterSkill = 10;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.ForwardMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ForwardMove];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        GameEventManager.Instance.AddObserver<SkillActiveEvent>(OnActorSkillActiveEvent);
    }

    public override void Clear()
    {
        base.Clear();
        GameEventManager.Instance.RemoveObserver<SkillActiveEvent>(OnActorSkillActiveEvent);
    }

    /// <summary>
    /// Works on the remembered client alone. While a skill is active nothing happens, so LimitTick
    /// does not count down either.
    /// </summary>
    public override void ExecuteOnce()
    {
        if (_clientEntity is { } client && client.GetSkillActive() == null && client.GetForwardMove() is { IsEnable: true } forward)
            UpdateMove(client, forward);
    }

    private void OnActorSkillActiveEvent(SkillActiveEvent skill)
    {
        // Without a client the left side is null and equals no guid, so the second half is not
        // reached.
        if (_clientEntity?.Guid == skill.EntityGuid && _clientEntity.GetForwardMove() is { IsEnable: true } forward)
            forward.LimitTick = TicksAfterSkill;
    }

    private static void UpdateMove(Entity client, ForwardMoveComponent forward)
    {
        // A limit of 10 set by a skill allows nine more walking runs and finishes on the tenth; 0
        // sets no limit.
        if (client.GetInfo().IsDead || (forward.LimitTick > 0 && --forward.LimitTick == 0))
        {
            FinishMove(client, forward);
            return;
        }
        var transform = client.GetTransform();
        var way = forward.TargetPosition - transform.Position.ToVector2();
        var step = way.ToUnitLength() * client.GetMoveSpeed();
        transform.Face(step.X);
        transform.MovePhysics = new Point((int)step.X, (int)(step.Y * Steps.Slant));
        // Must come before the check below: FinishMove goes idle only from the move state.
        client.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
        // The way leads only to the right, so a target level with or behind the client ends it.
        // The step set above stays in MovePhysics even then: with 8 left and a speed of 10, the
        // move finishes with a step of 10.
        if (way.X <= 0 || way.Length() <= step.Length() || transform.Position.X >= forward.TargetRightX)
            FinishMove(client, forward);
    }

    private static void FinishMove(Entity client, ForwardMoveComponent forward)
    {
        // Whoever is in another state, such as a client that died, keeps it.
        if (client.IsInState(ACTOR_STATE_TYPE.MOVE))
            client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        forward.LimitTick = 0;
        forward.TargetPosition = Vector2.Zero;
    }
}
