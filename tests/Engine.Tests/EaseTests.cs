/*
 * Checks the easing functions: their ends, their numbering, the arc of a throw, and a follower
 * that moves by frames.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class EaseTests
{
    [Fact]
    public void Every_ease_starts_at_the_start_and_ends_at_the_end()
    {
        var eases = Enum.GetValues<Ease>();
        // A new ease has to be counted here, and the loop then checks its ends too.
        Assert.Equal(36, eases.Length);
        foreach (var ease in eases)
        {
            // None does not move at all: at fraction 0 it already has the final 20.
            Assert.Equal(ease == Ease.None ? 20 : 10, ease.Value(10, 20, 0));
            Assert.Equal(20, ease.Value(10, 20, 1));
            Assert.Equal(ease.At(0.0001f), ease.At(0), 0.02f);   // without a jump
            Assert.Equal(1, ease.At(0.9999f), 0.02f);
        }
    }

    /// <summary>
    /// The numbers are stored in tables, so an ease must keep its number. For example, 5 squares
    /// the fraction (0.25 gives 0.0625) and 7 doubles the square (0.125). Shares below 0 or above
    /// 1, as for 26 and 24, are intended.
    /// </summary>
    [Theory]
    [InlineData(5, 0.25f, 0.0625f)]
    [InlineData(6, 0.25f, 0.4375f)]
    [InlineData(7, 0.25f, 0.125f)]
    [InlineData(2, 0.5f, 0.292893f)]
    [InlineData(18, 0.5f, 0.96875f)]
    [InlineData(22, 0.25f, 0.0669873f)]
    [InlineData(24, 0.5f, 1.015625f)]
    [InlineData(25, 0.3f, 0.023938f)]
    [InlineData(26, 0.5f, -0.0876975f)]
    [InlineData(28, 0.25f, -0.0996818f)]
    [InlineData(30, 0.5f, 0.765625f)]
    public void A_number_of_a_table_names_its_curve(int number, float fraction, float share) =>
        Assert.Equal(share, ((Ease)number).At(fraction), 0.00001f);

    [Fact]
    public void A_throw_is_highest_in_the_middle()
    {
        // Fits 4 * t * (1 - t): at 0.25 that is 4 * 0.25 * 0.75 = 0.75.
        Assert.Equal((0, 0.75f, 1, 0), (Easing.Arc(0), Easing.Arc(0.25f), Easing.Arc(0.5f), Easing.Arc(1)));
    }

    [Fact]
    public void A_follower_arrives_without_overshooting_whatever_the_frame_rate()
    {
        foreach (var frame in new[] { 1f / 240, 1f / 60, 1f / 10 })
        {
            // Follow takes the velocity by reference and updates it, so it must be carried from
            // frame to frame.
            var (place, velocity) = (Vector2.Zero, Vector2.Zero);
            var target = new Vector2(10, 0);
            var farthest = 0f;
            for (var time = 0f; time < 1.5f; time += frame)
            {
                place = Easing.Follow(place, target, ref velocity, 0.25f, frame);
                farthest = MathF.Max(farthest, place.X);
            }
            Assert.Equal(10, place.X, 0.01f);
            // Checks the farthest place of the whole way; the last one alone would hide an
            // overshoot that swings back.
            Assert.True(farthest <= 10);
        }
    }
}
