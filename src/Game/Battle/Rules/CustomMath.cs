using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The rounding and the angles on which battles agree: halves away from zero, sines by tenths of a degree.</summary>
public static partial class CustomMath
{
    private const int _sinCosLength = 3600;
    private const float RadiansPerDegree = 0.017453292f;

    private static readonly float[] _sins = new float[_sinCosLength];
    private static readonly float[] _coss = new float[_sinCosLength];

    static CustomMath()
    {
        for (var i = 0; i < _sinCosLength; i++)
            (_sins[i], _coss[i]) = MathF.SinCos(i * 0.1f * RadiansPerDegree);
    }

    public static float Sin(float angle) => _sins[GetSinCosIndex(angle)];

    public static float Cos(float angle) => _coss[GetSinCosIndex(angle)];

    /// <summary>The nearest tenth of a degree within one turn; 0 for what is no angle.</summary>
    public static int GetSinCosIndex(float angle)
    {
        if (!float.IsFinite(angle))
            return 0;
        angle %= 360;
        if (angle < 0)
            angle += 360;
        var index = RoundToInt(angle * 10);
        return index >= _sinCosLength ? 0 : index;
    }

    public static int RoundToInt(float value) => (int)(value + (value > 0 ? 0.5f : value < 0 ? -0.5f : 0));

    public static double RoundByDouble(double value) => (int)(value + (value > 0 ? 0.5 : value < 0 ? -0.5 : 0));

    public static float RoundToSecondDecimalPoint(float value) => RoundToInt(value * 100) * 0.01f;

    public static double RoundToSecondDecimalPointByDouble(double value) => RoundByDouble(value * 100) * 0.01;

    public static float RoundDetailToSecondDecimalPoint(float value) => (float)RoundToSecondDecimalPointByDouble(value);
}

/// <summary>The arc of something thrown.</summary>
public static class Parabola
{
    /// <summary>
    /// Where it is on its way from <paramref name="a"/> at time 0 to <paramref name="b"/> at time 1; in the middle it is so high above the
    /// straight line.
    /// </summary>
    public static Vector2 Move(Vector2 a, Vector2 b, int height, float time)
    {
        var fromTop = 2 * MathF.Abs(0.5f - time);
        return a + (b - a) * time + new Vector2(0, (1 - fromTop * fromTop) * height);
    }
}
