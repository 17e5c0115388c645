namespace Quellmoor.Engine;

/// <summary>How points and ticks become whole numbers. A plain cast cuts toward zero.</summary>
public static class Rounding
{
    /// <summary>Rounds halves away from zero: 2.5 gives 3 and -2.5 gives -3.</summary>
    public static int HalfAway(double value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);
}
