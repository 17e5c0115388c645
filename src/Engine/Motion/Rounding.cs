namespace Quellmoor.Engine;

/// <summary>The two ways to round to a whole number; a plain cast, the third, cuts toward zero.</summary>
public static class Rounding
{
    /// <summary>2.5 gives 3 and -2.5 gives -3: points and ticks.</summary>
    public static int HalfAway(double value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);

    /// <summary>2.5 gives 2 and 3.5 gives 4: some texts and bars.</summary>
    public static int HalfToEven(double value) => (int)Math.Round(value, MidpointRounding.ToEven);
}
