/*
 * Carries dashes, charges and jumps through the states of their DashMoveComponent. START finds the
 * place to go to; a dash or charge then runs in UPDATE by writing MovePhysics, which
 * Box2dCollisionSystem turns into movement, while a jump sets its place at once and finishes on
 * the next tick. A collision with an enemy only sets the speed of a dash to 0, and the next run
 * acts on it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Carries out the dashes, charges and jumps that skills begin. A player who steers ends them.</summary>
public sealed class DashMoveSystem : ReactiveSystem
{
    /// <summary>
    /// A SpeedRatio of 5000 makes 5 points a tick. For TELEPORT the same field is used without this
    /// factor, as the longest jump in points.
    /// </summary>
    private const float SpeedToPoints = 0.001f;
    private const int TicksToFullSpeed = 3;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.DashMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.DashMove, EntityComponentIds.Transform];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<CollisionEvent>(OnCollisionEvent);
    }

    public override void OnRemoveEntity(Entity entity)
    {
        // The lasting effect whose guid ShowEffects stored ends with the dash; with an empty guid
        // there is nothing to destroy.
        if (entity.GetDashMove() is { } dash && dash.EffectGuid != GameUtil.EmptyGuid)
            _contexts.VisualEffect.DestroyVisualEffect(dash.EffectGuid);
        // The zero direction tells the room that the player does not go on from here.
        if (entity.GetInfo().IsClient && GM.GetWorld() is IRoomBattle room)
            room.SendRoomMove(entity.GetTransform().Position, Vector2.Zero, (int)entity.GetMoveSpeed());
        base.OnRemoveEntity(entity);
    }

    public override void Execute(List<Entity> entities)
    {
        // An entity that drops out lets the next one slide to its index, so i stays: when the
        // second of three goes, the third is then at 1. The count taken at the start keeps
        // entities that join meanwhile from getting a turn in this tick.
        for (int left = entities.Count, i = 0; left > 0 && i < entities.Count; left--)
        {
            if (Move(entities[i]))
                i++;
        }
    }

    /// <summary>Carries a dash on by a tick; false when it is over and the entity no longer listed.</summary>
    private bool Move(Entity entity)
    {
        if (entity.GetClientControlMoveEnabled())
        {
            entity.RemoveDashMove();
            return false;
        }
        var dash = entity.GetDashMove()!;
        switch (dash.DashType)
        {
            case DASH_TYPE.DASH or DASH_TYPE.CHARGING: Dash(entity, dash); break;
            case DASH_TYPE.TELEPORT or DASH_TYPE.TELEPORT_MONSTER: Teleport(entity, dash); break;
        }
        return true;
    }

    private void Dash(Entity entity, DashMoveComponent dash)
    {
        // One state is handled per tick, so the tick of START finds the place but does not move
        // yet.
        switch (dash.CurrentState)
        {
            // The guard also stores the place that it finds, so the next case can rely on
            // TargetPosition.
            case DashMoveComponent.DASH_STATE_TYPE.START when !FindTargetPosition(dash):
                dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.FINISH);
                break;
            case DashMoveComponent.DASH_STATE_TYPE.START:
                // For a charge the place becomes a way from here: a target at X 300 seen from 100
                // gives 200. Run takes only its direction, so the charge goes on past the target.
                if (dash.DashType == DASH_TYPE.CHARGING)
                    dash.SetTargetPosition(dash.TargetPosition - entity.GetTransform().CenterPosition);
                dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.UPDATE);
                ShowEffects(entity, dash, isLasting: true);
                break;
            case DashMoveComponent.DASH_STATE_TYPE.UPDATE:
                dash.AddTick();
                Run(entity.GetTransform(), dash);
                // Time also ends a dash that cannot reach its place, for instance because a wall
                // holds it.
                if (dash.DeltaTick >= dash.DurationTick)
                    dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.FINISH);
                break;
            default:
                entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
                break;
        }
    }

    /// <summary>Runs on by a tick. A dash ends at its place; a charge goes on until its time is over.</summary>
    private static void Run(TransformComponent transform, DashMoveComponent dash)
    {
        // A dash that hit an enemy stands still here, but stays in UPDATE until its duration is
        // over.
        if (dash.SpeedRatio < 1)
        {
            transform.MovePhysics = Point.Zero;
            return;
        }
        var isCharge = dash.DashType == DASH_TYPE.CHARGING;
        var way = (isCharge ? dash.TargetPosition : dash.TargetPosition - transform.Position).ToVector2();
        var direction = way.ToUnitLength();
        // Speeds up over three ticks: with a SpeedRatio of 9000 the steps are 3, 6 and then 9
        // points.
        var length = dash.SpeedRatio * SpeedToPoints * Math.Min(dash.DeltaTick / (float)TicksToFullSpeed, 1);
        transform.Face(direction.X);
        if (isCharge || way.Length() > length)
        {
            transform.MovePhysics = Steps.Walk(direction, length);
            return;
        }
        // Less than a step is left, or just one. The dash ends where it stands, which may be that
        // much short of its place, instead of running past it.
        transform.MovePhysics = Point.Zero;
        dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.FINISH);
    }

    private void Teleport(Entity entity, DashMoveComponent dash)
    {
        var transform = entity.GetTransform();
        var isBehindTarget = dash.DashType == DASH_TYPE.TELEPORT_MONSTER;
        // Only START jumps. In a later state the search is not even made, and the jump finishes.
        if (dash.CurrentState != DashMoveComponent.DASH_STATE_TYPE.START
            || !(isBehindTarget ? FindPlaceBehindTarget(transform, dash) : FindTargetPosition(dash)))
        {
            dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.FINISH);
            return;
        }
        var way = (dash.TargetPosition - transform.Position).ToVector2();
        // A jump that is too far keeps its direction: 500 points with a SpeedRatio of 200 are
        // scaled by 0.4 to 200. One behind a target has no such limit.
        if (!isBehindTarget && way.Length() > dash.SpeedRatio)
            way *= dash.SpeedRatio / way.Length();
        var place = KeepOnLine(transform.Position, (transform.Position.ToVector2() + way).ToInt());
        // Behind its target it looks back.
        transform.Face(isBehindTarget ? transform.Position.X - place.X : place.X - transform.Position.X);
        transform.SetPosition(place);
        // With a way left over, Push would take the entity for a moving one and not bring its body
        // to the new place.
        transform.MovePhysics = Point.Zero;
        dash.SetDashState(DashMoveComponent.DASH_STATE_TYPE.UPDATE);
        ShowEffects(entity, dash, isLasting: false);
    }

    /// <summary>Shortens a way that leaves the stage: it ends at the edge that it crosses.</summary>
    private static Point KeepOnLine(Point from, Point to)
    {
        var inside = GameUtil.ClampStage(to);
        // Scales the whole way, not just Y: from (0, 0) to (100, 200) with the edge at Y 100 it is
        // halved to (50, 100). The way without a change in Y is handled apart, as it would divide
        // by zero.
        if (to.Y != inside.Y)
            to = to.Y == from.Y ? to with { Y = inside.Y } : from + (to - from).Multiply((inside.Y - from.Y) / (float)(to.Y - from.Y));
        // Clamped anew, since the shortening may already have brought X back inside.
        inside = GameUtil.ClampStage(to);
        if (to.X != inside.X)
            to = to.X == from.X ? to with { X = inside.X } : from + (to - from).Multiply((inside.X - from.X) / (float)(to.X - from.X));
        return to;
    }

    /// <summary>Finds where to; false when whom it was meant for is gone: then it goes nowhere.</summary>
    private static bool FindTargetPosition(DashMoveComponent dash)
    {
        // A place given by the skill wins; the target is looked up only when there is none.
        if (dash.TargetPosition == GameUtil.INVALID_POSITION && GM.FindEntity(dash.TargetGuid) is { } target)
            dash.SetTargetPosition(target.GetTransform().CenterPosition);
        return dash.TargetPosition != GameUtil.INVALID_POSITION;
    }

    /// <summary>Finds a place as far behind the target as the given one is before it; without a given one, right at its heels.</summary>
    private static bool FindPlaceBehindTarget(TransformComponent jumper, DashMoveComponent dash)
    {
        if (GM.FindEntity(dash.TargetGuid)?.GetTransform() is { } target)
        {
            // With the target at X 100 and a given place at 80, the jump ends at 120. Without one,
            // a jumper coming from 0 with radii of 10 and 15 ends at 125.
            var ahead = dash.TargetPosition == GameUtil.INVALID_POSITION
                ? (jumper.Position.DirectionTo(target.Position) * (jumper.Radius + target.Radius)).ToInt()
                : target.Position - dash.TargetPosition;
            dash.SetTargetPosition(target.Position + ahead);
        }
        // When the target is gone, a given place is jumped to as it stands.
        return dash.TargetPosition != GameUtil.INVALID_POSITION;
    }

    private void ShowEffects(Entity entity, DashMoveComponent dash, bool isLasting)
    {
        if (TableManager.Instance.EffectTableData?.FindData(dash.EffectTableIdx) is not { } row)
            return;
        Show(row.visual_effect_idx);
        Show(row.visual_effect_start_idx);
        // A jump has no time to last, so isLasting is tested first and the idle effect is not even
        // created.
        if (isLasting && Show(row.visual_effect_idle_idx) is { } lasting)
            dash.SetEffectGuid(lasting.Guid);

        Entity? Show(int idx) => idx == 0
            ? null
            : _contexts.VisualEffect.CreateEffectItemEntity(idx, entity.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio);
    }

    /// <summary>Stops a dash at the first enemy.</summary>
    private void OnCollisionEvent(CollisionEvent collision)
    {
        // Only a DASH stops; a CHARGING one runs on through enemies. Speed 0 makes Run stand still
        // from its next tick.
        if (GM.FindEntity(collision.EventCollider.EntityGuid)?.GetDashMove() is { DashType: DASH_TYPE.DASH } dash
            && GM.FindEntity(collision.TargetCollider.EntityGuid) is { } hit && hit.GetInfo().IsActor
            && dash.GetEntity().GetTeam().IsEnemy(hit.GetTeam().Team))
            dash.SetSpeedRatio(0);
    }
}
