using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Battles count in whole points, 100 a world unit; all else in world units.</summary>
public static partial class Extensions
{
    private const float DegreesPerRadian = 57.29578f;
    private const float ShortestVector = 0.00001f;
    private const float SameVector = 1e-10f;

    /// <summary>How many points a speed of 1 covers in a tick.</summary>
    public const float MoveSpeedToPoints = 0.0035f;

    /// <summary>Makes points of world units.</summary>
    public static Point ToPoint(this Vector2 unit) => new(CustomMath.RoundToInt(unit.X * 100), CustomMath.RoundToInt(unit.Y * 100));

    /// <summary>Makes points of world units; how deep it lies does not matter.</summary>
    public static Point ToPoint(this Vector3 unit) => new Vector2(unit.X, unit.Y).ToPoint();

    /// <summary>Makes world units of points.</summary>
    public static Vector2 ToUnit(this Point point) => new(point.X * GameUtil.PixelToUnit, point.Y * GameUtil.PixelToUnit);

    /// <summary>Cuts off fractions.</summary>
    public static Point ToInt(this Vector2 vector) => new((int)vector.X, (int)vector.Y);

    public static Vector2 ToVector2(this Point point) => new(point.X, point.Y);

    public static Point Multiply(this Point point, float factor) => new((int)(point.X * factor), (int)(point.Y * factor));

    /// <summary>Finds the place as the server sees it: not at a slant, everything is twice as high.</summary>
    public static Point ToServer(this Point point) => point with { Y = (int)(point.Y * 2f) };

    public static Point ToClient(this Point point) => point with { Y = (int)(point.Y * 0.5f) };

    /// <summary>Finds the angle in degrees, from 0 to below 360, counted from the right and upwards.</summary>
    public static float ToAngle(this Vector2 vector)
    {
        var angle = MathF.Atan2(vector.Y, vector.X) * DegreesPerRadian;
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>Gives the direction alone; zero for next to nothing.</summary>
    public static Vector2 ToUnitLength(this Vector2 vector)
    {
        var length = vector.Length();
        return length > ShortestVector ? vector / length : Vector2.Zero;
    }

    public static bool IsSame(this Vector2 one, Vector2 other) => Vector2.DistanceSquared(one, other) < SameVector;

    /// <summary>Finds how fast somebody walks, in points a tick.</summary>
    public static float GetMoveSpeed(this Entity entity) => entity.GetStat()!.FindStat(STAT_TYPE.MOVE_SPEED).Value * MoveSpeedToPoints;
}
