/*
 * Moves projectiles once per run by the rule that belongs to their MoveType. Straight and homing
 * flights turn MoveVector and SpeedRatio into a way through WayOf, and TakeStep changes that into
 * whole points while keeping the rest in MoveDeltaRatio. The curved flights in the other part of
 * the class read MoveTick instead, which Move raises after the rule has run. Homing flights bend
 * MoveVector through Turn before they step.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Flies projectiles. Their speed is counted in ten-thousandths of a point a tick; what is left of a point is kept for the next tick.
/// </summary>
public sealed partial class ProjectileMoveSystem : ReactiveSystem
{
    /// <summary>
    /// Length of the correction that Turn adds to MoveVector in one tick; a larger value makes
    /// tighter curves.
    /// </summary>
    private const float HomingTurn = 0.2f;
    private const float ChaseTurn = 0.1f;
    private const float CloseToTarget = 50;
    /// <summary>
    /// Ticks until either boomerang has lost its speed on the way out.
    /// </summary>
    private const int BoomerangTicks = 15;

    private bool _disableCameraRectBounce;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.ProjectileMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ProjectileMove];

    /// <summary>Lets the edges of the picture throw nothing back, where every client must see the same.</summary>
    public void SetOptions(bool disableCameraRectBounce) => _disableCameraRectBounce = disableCameraRectBounce;

    public override void Execute(List<Entity> entities)
    {
        // A projectile needs both components: the move component alone would fail here.
        for (var i = 0; i < entities.Count; i++)
            Move(entities[i], entities[i].GetProjectileMove()!, entities[i].GetProjectile()!);
    }

    /// <summary>Finds the enemy that is nearest to it, with the eyes of its master.</summary>
    internal static Entity? FindNearestEnemy(Entity entity) =>
        GameUtil.FindMasterEntity(entity)?.GetBattleTarget()
            ?.FindNearestBattleTargets(entity.GetTransform().Position, entity.GetTeam().EnemyTeam) is [var nearest, ..]
                ? nearest
                : null;

    private void Move(Entity entity, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        var transform = entity.GetTransform();
        switch (move.MoveType)
        {
            case PROJECTILE_MOVE_TYPE.LINEAR or PROJECTILE_MOVE_TYPE.LINEAR_ANGLE:
                // The bounce comes before the flight, so this tick's step already goes the new
                // way.
                if (projectile.ProjectileTableData.is_camera_bounce == YES_NO_TYPE.YES)
                    Bounce(transform, move);
                Fly(transform, move, projectile, turnsWithFlight: IsSlanted(projectile));
                break;
            case PROJECTILE_MOVE_TYPE.HOMING: MoveHoming(transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.HOMING_TARGET: MoveHomingTarget(transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.HOMING_SEARCH: MoveHomingSearch(entity, transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.SPIRAL: MoveSpiral(transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.SPIRAL_2: MoveSpiral2(transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.PARABOLA: MoveParabola(transform, move, projectile); break;
            case PROJECTILE_MOVE_TYPE.BOOMERANG:
                // The speed falls evenly and then turns negative, which brings the projectile back
                // along its own line. From 15000 it is 10000 at tick 5, 0 at tick 15 and -5000 at
                // tick 20.
                Step(transform, move, move.MoveVector * (move.SpeedRatio - move.MoveTick * (move.SpeedRatio / BoomerangTicks)));
                break;
            case PROJECTILE_MOVE_TYPE.REVERSE_BOOMERANG: MoveReverseBoomerang(entity, transform, move, projectile); break;
        }
        // Raised last, so the first run sees the tick count the projectile started with; it also
        // rises in runs where the projectile does not move.
        move.MoveTick++;
    }

    private static bool IsSlanted(ProjectileComponent projectile) => projectile.ProjectileTableData.apply_isomatric == YES_NO_TYPE.YES;

    /// <summary>Moves by so many ten-thousandths of a point.</summary>
    private static void Step(TransformComponent transform, ProjectileMoveComponent move, Vector2 way) =>
        transform.SetPosition(transform.Position + TakeStep(move, way));

    /// <summary>
    /// Changes MoveDeltaRatio, so call it once per tick. A way of 25000 moves 2 points and keeps
    /// 5000; the next 25000 makes 30000 and moves 3. Division and remainder both cut towards zero,
    /// so -25000 gives -2 and -5000 and nothing is lost.
    /// </summary>
    private static Point TakeStep(ProjectileMoveComponent move, Vector2 way)
    {
        var sum = move.MoveDeltaRatio + way.ToInt();
        move.MoveDeltaRatio = new Point(sum.X % GameUtil.Ratio, sum.Y % GameUtil.Ratio);
        return new Point(sum.X / GameUtil.Ratio, sum.Y / GameUtil.Ratio);
    }

    /// <summary>
    /// A MoveVector of length 1 yields SpeedRatio ten-thousandths a tick; the slant then shortens
    /// or stretches only the height.
    /// </summary>
    private static Vector2 WayOf(ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        var way = move.MoveVector * move.SpeedRatio;
        return IsSlanted(projectile) ? way with { Y = way.Y * Steps.Slant } : way;
    }

    private static void Fly(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile, bool turnsWithFlight)
    {
        var way = WayOf(move, projectile);
        // Uses the same sum that TakeStep will split, so it must be read before Step overwrites
        // the leftover.
        if (turnsWithFlight)
            transform.Heading = (way.ToInt() + move.MoveDeltaRatio).ToVector2().ToAngle();
        Step(transform, move, way);
    }

    /// <summary>Turns back at the edges of the stage and of what the camera shows.</summary>
    private void Bounce(TransformComponent transform, ProjectileMoveComponent move)
    {
        var field = GameUtil.GetStageRect();
        // A field without width leaves these edges null. Comparing with null is false, so nothing
        // bounces on that axis unless the camera supplies edges.
        var (left, right) = field.Width > 0 ? (field.Min.X, field.Max.X) : ((int?)null, (int?)null);
        var (bottom, top) = field.Height > 0 ? (field.Min.Y, field.Max.Y) : ((int?)null, (int?)null);
        // The tighter edge of stage and camera wins: a stage from 0 to 2000 seen from 500 to 1500
        // bounces at 500 and 1500.
        if (!_disableCameraRectBounce && _contexts.GetSystems().GetSystem<StageCameraSystem>()?.Bounds is { Width: > 0 } seen)
        {
            (left, right) = (Math.Max(left ?? seen.Min.X, seen.Min.X), Math.Min(right ?? seen.Max.X, seen.Max.X));
            (bottom, top) = (Math.Max(bottom ?? seen.Min.Y, seen.Min.Y), Math.Min(top ?? seen.Max.Y, seen.Max.Y));
        }
        var (position, flight) = (transform.Position, move.MoveVector);
        // Only a projectile that is not already flying back inwards is turned. Without the check
        // on the flight, one still outside the edge would be turned again on the next tick.
        var isLeft = flight.X <= 0 && position.X < left;
        if (isLeft || (flight.X >= 0 && position.X > right))
        {
            // A flat flight gets a random slope up or down; otherwise it would go to and fro on
            // one line.
            if (flight.Y == 0)
                flight.Y = EitherWay();
            Reflect(new Vector2(isLeft ? MathF.Abs(flight.X) : -MathF.Abs(flight.X), flight.Y));
        }
        var isBelow = flight.Y <= 0 && position.Y < bottom;
        if (isBelow || (flight.Y >= 0 && position.Y > top))
        {
            if (flight.X == 0)
                flight.X = EitherWay();
            Reflect(new Vector2(flight.X, isBelow ? MathF.Abs(flight.Y) : -MathF.Abs(flight.Y)));
        }

        static int EitherWay() => Dice.Rules.Next(0, 2) == 0 ? 1 : -1;

        void Reflect(Vector2 reflected)
        {
            transform.Face(flight.X);
            move.SetMoveVector(reflected);
            transform.Heading = reflected.ToAngle();
        }
    }

    private static void MoveHoming(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        // Without a valid goal the projectile stays where it is.
        if (projectile.EndPosition == GameUtil.INVALID_POSITION)
            return;
        Turn(transform, move, transform.Position.DirectionTo(projectile.EndPosition), HomingTurn);
        var step = TakeStep(move, WayOf(move, projectile));
        var left = (projectile.EndPosition - transform.Position).ToVector2().Length();
        // A step that would reach or pass the goal lands on it: with 8 points left, a step of 12
        // ends at EndPosition instead of circling around it.
        transform.SetPosition(step.ToVector2().Length() >= left ? projectile.EndPosition : transform.Position + step);
    }

    /// <summary>Flies after its target, and straight on when that is gone.</summary>
    private static void MoveHomingTarget(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        // A lost target only changes the type in this tick; from the next one it flies on along
        // its last MoveVector.
        if (GM.FindEntity(projectile.TargetGuid) is { } target)
            Chase(transform, move, projectile, target);
        else
            move.SetMoveType(PROJECTILE_MOVE_TYPE.LINEAR);
    }

    /// <summary>Flies after its target, and waits for the next one when that is gone.</summary>
    private static void MoveHomingSearch(
        Entity entity, TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        // Finding a new target takes up the tick, and the chase starts with the next. While no
        // enemy is found the projectile hangs in place and asks again.
        if (GM.FindEntity(projectile.TargetGuid) is { } target)
            Chase(transform, move, projectile, target);
        else if (FindNearestEnemy(entity) is { } next)
            projectile.SetTargetGuid(next.Guid);
    }

    private static void Chase(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile, Entity target)
    {
        var place = target.GetTransform().Position;
        Turn(transform, move, transform.Position.DirectionTo(place), ChaseTurn);
        // Close to the target the vector is brought back to length 1, so the last steps are made
        // at full SpeedRatio.
        if ((place - transform.Position).ToVector2().Length() < CloseToTarget)
            move.MoveVector = move.MoveVector.ToUnitLength();
        Step(transform, move, WayOf(move, projectile));
    }

    private static void Turn(TransformComponent transform, ProjectileMoveComponent move, Vector2 wanted, float amount)
    {
        // Bends the flight a little instead of aiming at once. From (1, 0) towards (0, 1) with
        // 0.2, the vector handed on is about (0.86, 0.14).
        move.SetMoveVector(move.MoveVector + (wanted - move.MoveVector).ToUnitLength() * amount);
        transform.Heading = move.MoveVector.ToAngle();
    }
}
