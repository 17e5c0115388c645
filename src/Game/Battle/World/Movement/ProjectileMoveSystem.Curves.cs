/*
 * Holds the curved flights that Move picks by MoveType. The spirals and the parabola work out the
 * place from StartPosition and MoveTick, so a position set elsewhere is overwritten on the next
 * run. The reverse boomerang instead adds steps to the current position and shares the leftover in
 * MoveDeltaRatio with the straight flights.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Flights along curves that depend on the time since the shot.</summary>
public sealed partial class ProjectileMoveSystem
{
    private const float DegreesToRadians = 0.017453292f;
    private const int ArchHeight = 200;
    private const float Arrived = 30;

    private static void MoveSpiral(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        const float Phase = 3, RadiusPerRadian = 200;
        // The angle in radians also sets the radius. If SpeedRatio * RatioToValue is 10, one tick
        // turns one degree: after 90 ticks the angle is 1.57 and the radius 314 points.
        var turned = move.MoveTick * move.SpeedRatio * GameUtil.RatioToValue * 0.1f * MathF.PI / 180;
        var (x, y) = (RadiusPerRadian * turned * MathF.Cos(turned + Phase), RadiusPerRadian * turned * MathF.Sin(turned + Phase));
        // Turns the whole spiral by MoveAngle, which is in degrees, while the MathF calls above
        // take radians.
        var (cos, sin) = (CustomMath.Cos(move.MoveAngle), CustomMath.Sin(move.MoveAngle));
        PutOnCurve(transform, projectile.StartPosition, new Vector2(x * cos - y * sin, x * sin + y * cos));
    }

    private static void MoveSpiral2(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        const float FirstRadius = 100, Widening = 0.25f;
        // Exp(growth) undoes the logarithm, so the radius is 100 times the bracket. At tick 0 it
        // is 100; once it has doubled, the angle has turned by 2 * ln 2, about 79 degrees.
        var growth = MathF.Log(1 + move.SpeedRatio * GameUtil.RatioToValue * Widening * MathF.Pow(move.MoveTick * TickController.BaseFrameRate, 1.3f));
        var angle = move.MoveAngle * DegreesToRadians + 2 * growth;
        PutOnCurve(transform, projectile.StartPosition, new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * FirstRadius * MathF.Exp(growth));
    }

    private static void PutOnCurve(TransformComponent transform, Point middle, Vector2 offset)
    {
        var place = new Point((int)(middle.X + offset.X), (int)(middle.Y + Steps.Slant * offset.Y));
        transform.Angle = 0;
        // Facing compares the new place with the old one, so it must come before SetPosition.
        transform.Face(place.X - transform.Position.X);
        transform.SetPosition(place);
    }

    /// <summary>Flies in an arch. Bodies are thrown and fall; all else follows the arch to its end.</summary>
    private static void MoveParabola(TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        var time = move.MoveTick * TickController.BaseFrameRate;
        var (start, end) = (projectile.StartPosition.ToVector2(), projectile.EndPosition.ToVector2());
        // A collider radius above zero marks a thrown body: it moves by MoveVector and Gravity and
        // does not look at EndPosition.
        if (projectile.ProjectileTableData.collider_radius > 0)
        {
            var fall = time * time * move.Gravity * 0.5f;
            transform.SetPosition(start + new Vector2(time * move.MoveVector.X, Steps.Slant * (time * move.MoveVector.Y - fall)));
            return;
        }
        var place = Parabola.Move(start, end, ArchHeight, time * (move.SpeedRatio / GameUtil.Ratio));
        // The heading is taken from the old place to the new one, so it has to be set before the
        // move.
        transform.Heading = (place - transform.Position.ToVector2()).ToAngle();
        transform.SetPosition(Vector2.Distance(place, end) < Arrived ? end : place);
    }

    /// <summary>Flies out, rests a while, and comes back into the hand that threw it.</summary>
    private static void MoveReverseBoomerang(
        Entity entity, TransformComponent transform, ProjectileMoveComponent move, ProjectileComponent projectile)
    {
        var slant = IsSlanted(projectile) ? Steps.Slant : 1;
        // The height column holds the time of rest here: a value equal to Ratio gives BaseFPS
        // ticks, one second.
        var rest = projectile.ProjectileTableData.height * TickController.BaseFPS / GameUtil.Ratio;
        if (move.MoveTick < BoomerangTicks)
        {
            // Dividing by the slant before taking the unit length, and multiplying afterwards,
            // keeps the speed on the flat ground equal in all directions.
            var direction = (move.MoveVector with { Y = move.MoveVector.Y / slant }).ToUnitLength();
            var speed = move.SpeedRatio * (BoomerangTicks - move.MoveTick) / BoomerangTicks;
            Step(transform, move, new Vector2(direction.X, slant * direction.Y) * speed);
            return;
        }
        if (move.MoveTick <= rest + BoomerangTicks)
        {
            // Drops the leftover of the flight out, so the way back starts without it.
            move.MoveDeltaRatio = Point.Zero;
            return;
        }
        if (GM.FindEntity(entity.GetInfo().OwnerGuid) is not { } owner)
        {
            End(entity);
            return;
        }
        // The hand is looked up on each tick of the return, so the projectile follows an owner who
        // moves.
        var hand = owner.GetSpine()?.Skeleton?.FindBone(projectile.ProjectileTableData.bone_name) is { } bone
            ? SkeletonController.GetBonePoint(owner, bone)
            : owner.GetTransform().CenterPosition;
        var way = (hand - transform.Position).ToVector2();
        way.Y /= slant;
        // Speeds up over 15 ticks and then holds. With a rest of 30, tick 46 flies at a fifteenth
        // of the speed and tick 60 at full speed.
        var back = move.SpeedRatio * Math.Min(move.MoveTick - (rest + BoomerangTicks), BoomerangTicks) / BoomerangTicks;
        if (way.Length() <= back * GameUtil.RatioToValue)
            End(entity);
        else
            Step(transform, move, new Vector2(way.X, slant * way.Y) / way.Length() * back);
    }

    private static void End(Entity projectile) => projectile.GetState().ChangeState((int)PROJECTILE_STATE_TYPE.DEATH, false);
}
