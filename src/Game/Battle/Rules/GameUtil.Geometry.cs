using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quellmoor.Game;

/// <summary>The field of a battle: distances, angles, the edges of the stage and where monsters appear.</summary>
public static partial class GameUtil
{
    private const int ArmsLength = 40;

    private const int MostMargin = 99;

    private static StageRect _stageRect;
    private static Camera? _camera2D;

    public static StageRect GetStageRect() => _stageRect;

    public static void SetStageRect(StageRect rect) => _stageRect = rect;

    public static Camera? GetCamera() => _camera2D;

    public static void SetCamera(Camera? camera) => _camera2D = camera;

    /// <summary>Measures a way on the field. As it is seen at a slant, what is above or below is twice as far.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]   // whoever looks for enemies measures the way to each
    public static float IsomatricDistance(Point a, Point b)
    {
        long x = b.X - a.X;
        var y = (long)((b.Y - a.Y) * IsomatricScale);
        return MathF.Sqrt(x * x + y * y);
    }

    public static float Distance(Point a, Point b)
    {
        long x = b.X - a.X;
        long y = b.Y - a.Y;
        return MathF.Sqrt(x * x + y * y);
    }

    /// <summary>Measures from a place to the edge of somebody's body.</summary>
    public static float DistanceToBody(Point from, Entity entity)
    {
        var transform = entity.GetTransform();
        return IsomatricDistance(from, transform.CenterPosition) - transform.Radius;
    }

    /// <summary>
    /// Whether a skill reaches from edge to edge. The slanted view makes distances from above and below longer, yet large bodies let nobody
    /// come closer: who is at arm's length can always be hit.
    /// </summary>
    public static bool IsInReach(Entity attacker, Entity target, SkillTable.SkillData skill)
    {
        var (transform, other) = (attacker.GetTransform(), target.GetTransform());
        return DistanceToBody(transform.CenterPosition, target) - transform.Radius <= skill.active_target_range
            || Distance(transform.CenterPosition, other.CenterPosition) - transform.Radius - other.Radius <= ArmsLength;
    }

    /// <summary>
    /// Whether the normal attack can begin. One that hits several waits until somebody is in reach; others begin wherever the enemy stands.
    /// </summary>
    public static bool CanBeginAttack(Entity attacker, Entity target) =>
        attacker.GetAttack()?.AttackSkill is not { active_target_max: > 1 } skill || IsInReach(attacker, target, skill);

    public static float VectorToAngle(Vector2 vector) => vector.ToAngle();

    public static float VectorToAngle(Point vector) => vector.ToVector2().ToAngle();

    public static Vector2 AngleToVector(float angle) => new(CustomMath.Cos(angle), CustomMath.Sin(angle));

    /// <summary>Draws a number below the upper end; when that is not above the lower one, nothing is drawn.</summary>
    public static int RandomRangeEfficient(int min, int max) => min < max ? Dice.Rules.Next(min, max) : min;

    public static bool IsPositionInStage(Vector2 position)
    {
        var (min, max) = (_stageRect.Min, _stageRect.Max);
        return (_stageRect.Width < 1 || position.X >= min.X && position.X <= max.X)
            && (_stageRect.Height < 1 || position.Y >= min.Y && position.Y <= max.Y);
    }

    public static Point ClampStage(Point position)
    {
        var (min, max) = (_stageRect.Min, _stageRect.Max);
        return new Point(Math.Clamp(position.X, min.X, max.X), Math.Clamp(position.Y, min.Y, max.Y));
    }

    /// <summary>Finds the place at that offset; beyond the stage it is on the other side instead, or else at one of the edges.</summary>
    public static Point CollectStagePosition(Point position, Point offset)
    {
        var (min, max) = (_stageRect.Min, _stageRect.Max);
        var x = _stageRect.Width < 1 ? offset.X : Reflect(position.X, offset.X, min.X, max.X);
        var y = _stageRect.Height < 1 ? offset.Y : Reflect(position.Y, offset.Y, min.Y, max.Y);
        return position + new Point(x, y);
    }

    /// <summary>Where the so many-th monster of a scenario appears.</summary>
    public static Point ToSpawnPosition(MonsterScenario scenario, Point spawnPoint, int index)
    {
        var (x, y) = (spawnPoint.X, spawnPoint.Y);
        var (min, max) = (_stageRect.Min, _stageRect.Max);
        var pair = (index + 1) / 2;
        switch (scenario.SpawnType)
        {
            case SPAWN_TYPE.CIRCLE:
                var angle = (float)index / scenario.MaxCount * 360 + 90;
                x += (int)(CustomMath.Cos(angle) * Draw());
                y += (int)(CustomMath.Sin(angle) * Draw() * IsomatricAngle);
                break;
            case SPAWN_TYPE.LINE:
                x += Draw();
                y = index == 0 ? 0 : y + Alternate(pair * Draw());
                break;
            case SPAWN_TYPE.CROSS:
                var offset = new Point(Either(scenario.MinDistance), Either(scenario.MaxDistance));
                var crossed = spawnPoint + offset;
                (x, y) = IsPositionInStage(crossed.ToVector2()) ? crossed : CollectStagePosition(spawnPoint, offset);
                break;
            case SPAWN_TYPE.IDLE:
                var step = scenario.MaxCount == 0 ? 0 : _stageRect.Height / scenario.MaxCount;
                x += Draw();
                y += scenario.Idx + step * index + step / 2 - _stageRect.Height / 2;
                break;
            case SPAWN_TYPE.FIXED_LINE:
                x = Draw();
                y = index == 0 ? 0 : Alternate(scenario.OffsetY * pair);
                break;
            case SPAWN_TYPE.RANDOM:
                var way = Dice.Rules.Next(0, 5);
                if (way == 0)
                    break;
                x += way is 2 or 3 ? -Draw() : Draw();
                y += way is 3 or 4 ? -Draw() : Draw();
                break;
            case SPAWN_TYPE.IDLE_TOP:
                x += scenario.Idx;
                y = max.Y - index * Math.Max(1, scenario.OffsetY);
                break;
            case SPAWN_TYPE.IDLE_BOTTOM:
                x += scenario.Idx;
                y = min.Y + index * Math.Max(1, scenario.OffsetY);
                break;
            case SPAWN_TYPE.IDLE_2:
                x += Draw();
                y += scenario.OffsetY;
                break;
            case SPAWN_TYPE.RANDOM_CIRCLE:
                var inCircle = Dice.Rules.InCircle();
                x += (int)(inCircle.X * scenario.MaxDistance);
                y += (int)(inCircle.Y * scenario.MaxDistance * IsomatricAngle);
                break;
        }
        // Nobody appears on the edge itself; the height is looked at first.
        y = PullInside(y, min.Y, max.Y);
        x = PullInside(x, min.X, max.X);
        return new Point(x, y);

        int Draw() => RandomRangeEfficient(scenario.MinDistance, scenario.MaxDistance);

        int Alternate(int distance) => index % 2 != 0 ? -distance : distance;
    }

    /// <summary>Goes on in a ring of so many places.</summary>
    public static int GetLoopIndex(int count, int index, int offset)
    {
        var next = index + offset;
        if (next >= count)
            return next % count;
        if (next >= 0)
            return next;
        var rest = next % count;
        return rest != 0 ? rest + count : count - 1;
    }

    /// <summary>Keeps the focus on a place with a hero; −1 when there is none.</summary>
    public static void ValidateHeroFocus(int[] heroIndexes, ref int focus)
    {
        if (!heroIndexes.IsValid(focus) || heroIndexes[focus] == 0)
            focus = Array.FindIndex(heroIndexes, hero => hero != 0);
    }

    private static int Either(int value) => Dice.Rules.Next(0, 2) == 0 ? -value : value;

    private static int PullInside(int value, int min, int max)
    {
        if (value >= max)
            return max - Dice.Rules.Next(1, MostMargin + 1);
        return value <= min ? min + Dice.Rules.Next(1, MostMargin + 1) : value;
    }

    private static int Reflect(int position, int offset, int min, int max)
    {
        var leaves = position + offset < min || position + offset > max;
        if (!leaves)
            return offset;
        var staysBack = position + offset < min ? position - offset <= max : position - offset >= min;
        return staysBack ? -offset : (Dice.Rules.Next(0, 2) == 1 ? max : min) - position;
    }
}

/// <summary>The field of a stage in points, its edges included.</summary>
public readonly record struct StageRect(int X, int Y, int Width, int Height)
{
    public Point Min => new(X, Y);

    public Point Max => new(X + Width, Y + Height);
}
