using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Random numbers. The same seed gives the same draws on every machine.</summary>
/// <remarks>
/// Each call costs a fixed number of draws, so that two clients with one seed see one fight: one draw, except two for a point in
/// the circle and one less than its length for a shuffle. A test feeds draws by deriving from this class and overriding the two
/// <c>Next</c>.
/// </remarks>
public class Dice
{
    private const ulong Multiplier = 6364136223846793005;
    private const ulong Increment = 1442695040888963407;

    private ulong state;

    /// <summary>Without a seed every start is another one.</summary>
    public Dice(int? seed = null) => Seed(seed ?? Random.Shared.Next());

    /// <summary>The dice for whatever decides a fight.</summary>
    public static Dice Rules { get; set; } = new();

    /// <summary>The dice for what is only seen or heard.</summary>
    public static Dice Views { get; set; } = new();

    public void Seed(int seed)
    {
        state = (uint)seed + Increment;
        Draw();
    }

    /// <summary>Draws a whole number below the upper end.</summary>
    public virtual int Next(int from, int to) => (int)(from + ((to - (long)from) * Draw() >> 32));

    /// <summary>Draws any number, both ends included.</summary>
    public virtual float Next(float from, float to) => from + (to - from) * (Draw() >> 8) / 0xFFFFFF;

    /// <summary>Picks an entry of a list that has one.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[Next(0, list.Count)];

    public void Shuffle<T>(IList<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = Next(0, i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Draws a point at most 1 away from the origin, everywhere as likely.</summary>
    public Vector2 InCircle()
    {
        var distance = MathF.Sqrt(Next(0f, 1f));
        var (sin, cos) = MathF.SinCos(Next(0f, MathF.Tau));
        return distance * new Vector2(cos, sin);
    }

    /// <summary>Draws 32 good bits out of 64: a permuted congruential generator.</summary>
    private uint Draw()
    {
        var old = state;
        state = old * Multiplier + Increment;
        return BitOperations.RotateRight((uint)((old >> 18 ^ old) >> 27), (int)(old >> 59));
    }
}
