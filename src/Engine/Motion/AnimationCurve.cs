using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Quellmoor.Engine;

/// <summary>What a curve gives after its last key.</summary>
public enum CurveEnd
{
    Hold,
    Loop,
    BackAndForth,
}

/// <summary>A point that a curve goes through, and how steeply it comes and goes there.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>A value drawn over time through some keys.</summary>
/// <remarks>
/// In templates: <c>0:0 0.15:1.2 0.3:1</c>, a time and a value each, with <c>loop</c> or <c>backandforth</c> at the end. Such a
/// curve is smooth and turns only at its keys.
/// </remarks>
public sealed class AnimationCurve : IParsable<AnimationCurve>
{
    private readonly CurveKey[] keys;

    /// <param name="keys">In the order of their times.</param>
    public AnimationCurve(CurveKey[] keys, CurveEnd end = CurveEnd.Hold)
    {
        this.keys = keys;
        End = end;
    }

    public AnimationCurve(CurveEnd end, params ReadOnlySpan<(float Time, float Value)> points) : this(SmoothKeys(points), end) { }

    public AnimationCurve(params ReadOnlySpan<(float Time, float Value)> points) : this(CurveEnd.Hold, points) { }

    public IReadOnlyList<CurveKey> Keys => keys;

    public CurveEnd End { get; }

    /// <summary>The time of the last key; 0 without keys.</summary>
    public float Duration => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>The value at a time; 0 without keys, the first value before the first key.</summary>
    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        time = Wrap(time);
        if (time <= keys[0].Time)
            return keys[0].Value;
        if (time >= Duration)
            return keys[^1].Value;
        var next = 1;
        while (keys[next].Time <= time)
            next++;
        return Between(keys[next - 1], keys[next], time);
    }

    public static AnimationCurve Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var curve) ? curve : throw new FormatException($"not a curve: {text}");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out AnimationCurve result)
    {
        result = null;
        var words = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var end = CurveEnd.Hold;
        if (words.Length > 0 && !words[^1].Contains(':'))
        {
            if (!Enum.TryParse(words[^1], true, out end))
                return false;
            words = words[..^1];
        }
        var points = new (float Time, float Value)[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            var colon = words[i].IndexOf(':');
            if (colon < 0 || !TryNumber(words[i].AsSpan(0, colon), out points[i].Time)
                || !TryNumber(words[i].AsSpan(colon + 1), out points[i].Value) || (i > 0 && points[i].Time <= points[i - 1].Time))
                return false;
        }
        result = new AnimationCurve(end, points);
        return true;
    }

    private static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private float Wrap(float time)
    {
        var start = keys[0].Time;
        var length = Duration - start;
        if (End == CurveEnd.Hold || time <= Duration || length <= 0)
            return time;
        var passed = (time - start) % (End == CurveEnd.Loop ? length : 2 * length);
        return start + (passed > length ? 2 * length - passed : passed);
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.SlopeIn;
    }

    /// <summary>Flat at highs, lows and ends; elsewhere a mean slope gentle enough never to leave the values of the neighbours.</summary>
    private static CurveKey[] SmoothKeys(ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var slope = 0f;
            if (i > 0 && i < keys.Length - 1)
            {
                var before = Slope(points[i - 1], points[i]);
                var after = Slope(points[i], points[i + 1]);
                if (before * after > 0)
                    slope = 2 * before * after / (before + after);
            }
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }
        return keys;
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        (to.Value - from.Value) / (to.Time - from.Time);
}
