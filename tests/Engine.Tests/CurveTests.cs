/*
 * Checks how an animation curve is read from text, what it yields inside and beyond its keys, and
 * which texts it refuses.
 */
namespace Quellmoor.Engine.Tests;

public class CurveTests
{
    /// <summary>
    /// The keys end at 2, so time 3 lies one past the end: loop wraps it to 1 and BackAndForth
    /// reflects it to 1, both giving 10, while a bare curve keeps its last 5.
    /// </summary>
    [Theory]
    [InlineData("0:0 1:10 2:5", 5)]
    [InlineData("0:0 1:10 2:5 loop", 10)]
    [InlineData("0:0 1:10 2:5 BackAndForth", 10)]
    [InlineData("0:0 0.5:10 2:5 loop", 7.5f)]   // 3.25 s: halfway down
    public void After_its_last_key_a_curve_holds_starts_over_or_turns_back(string text, float value)
    {
        var curve = AnimationCurve.Parse(text);
        Assert.Equal(2, curve.Duration);
        Assert.Equal(value, curve.Evaluate(text.Contains("0.5") ? 3.25f : 3), 0.0001f);
    }

    [Fact]
    public void A_curve_goes_through_its_keys_and_turns_only_there()
    {
        var curve = new AnimationCurve((0, 0), (0.2f, 1.2f), (0.3f, 1.1f), (0.5f, 1));
        var last = -1f;
        for (var time = 0f; time <= 0.2f; time += 0.01f)
        {
            // The value before is the lower bound, so a dip between keys fails, as does anything
            // above the key's 1.2.
            Assert.InRange(curve.Evaluate(time), last, 1.2f);
            last = curve.Evaluate(time);
        }
        last = 1.2f;
        for (var time = 0.2f; time <= 0.5f; time += 0.01f)
        {
            Assert.InRange(curve.Evaluate(time), 0.9999f, last + 0.0001f);
            last = curve.Evaluate(time);
        }
        Assert.Equal(1.1f, curve.Evaluate(0.3f), 0.0001f);
    }

    /// <summary>
    /// In turn: a time that is no number, times that run backwards, and an unknown last word.
    /// </summary>
    [Theory]
    [InlineData("0:0 x:1")]
    [InlineData("1:0 0:1")]
    [InlineData("0:0 1:1 forever")]
    public void What_is_no_curve_is_refused(string text) => Assert.False(AnimationCurve.TryParse(text, null, out _));
}
