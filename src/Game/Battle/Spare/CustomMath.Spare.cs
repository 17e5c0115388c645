/*
 * Rounds to decimal places by scaling up, rounding to a whole and scaling back, and offers sine
 * and cosine for radians, whole-number floors and ceilings, and a blend between two values.
 */
namespace Quellmoor.Game;

public static partial class CustomMath
{
    /// <summary>
    /// 180 / pi. Sin and Cos take degrees, so pi / 2 goes to them as about 90.
    /// </summary>
    private const float DegreesPerRadian = 57.29578f;

    public static float SinRadian(float radian) => Sin(radian * DegreesPerRadian);

    public static float CosRadian(float radian) => Cos(radian * DegreesPerRadian);

    public static float Round(float value) => RoundToInt(value);

    /// <summary>
    /// 1.23456 becomes 1234.56, then 1235, then 1.235.
    /// </summary>
    public static double RoundToThirdDecimalPointByDouble(double value) => RoundByDouble(value * 1000) * 0.001;

    public static float RoundDetailToThirdDecimalPoint(float value) => (float)RoundToThirdDecimalPointByDouble(value);

    public static double RoundToFourthDecimalPointByDouble(double value) => RoundByDouble(value * 10000) * 0.0001;

    public static float RoundDetailToFourthDecimalPoint(float value) => (float)RoundToFourthDecimalPointByDouble(value);

    public static float Floor(float value) => MathF.Floor(value);

    /// <summary>
    /// Goes down below zero too: -1.5 gives -2, where a cast alone would give -1.
    /// </summary>
    public static int FloorToInt(float value) => (int)MathF.Floor(value);

    public static float Ceil(float value) => MathF.Ceiling(value);

    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);

    /// <summary>A value on the way from one to the other; it goes on beyond both ends.</summary>
    public static float Lerp(float a, float b, float delta) => (b - a) * delta + a;
}
