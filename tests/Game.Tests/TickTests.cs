/*
 * Pins down how seconds, table durations and angles become whole numbers, and how the tick count
 * carries on when the speed changes.
 */
namespace Quellmoor.Game.Tests;

public class TickTests
{
    private static readonly DateTime start = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(0.05f, 1)]
    [InlineData(0.1f, 3)]
    [InlineData(1, 30)]
    [InlineData(2.1f, 63)]   // 2.1 x 30 lies slightly below 63 in single precision
    public void Seconds_become_whole_ticks(float seconds, int ticks) => Assert.Equal(ticks, TickController.SecondToTick(seconds));

    /// <summary>
    /// 10000 stands for one second, or 30 ticks: 333 gives 0.999, cut to 0, and 334 gives 1.002,
    /// cut to 1.
    /// </summary>
    [Theory]
    [InlineData(10000, 30)]
    [InlineData(333, 0)]
    [InlineData(334, 1)]
    public void Table_durations_become_ticks(int ratio, int ticks) => Assert.Equal(ticks, TickController.SecondRatioToTick(ratio));

    [Fact]
    public void A_changed_speed_keeps_the_present_tick()
    {
        var controller = new TickController(start);
        Assert.Equal(29, controller.CalculateCurrentTick(start.AddMilliseconds(999)));
        var now = start.AddSeconds(10);
        // Ten seconds at 30 ticks make 300. The new rate counts on from there, so one more second
        // gives 360 and not 11 x 60.
        controller.SetFrame(60, now);
        try
        {
            Assert.Equal(300, controller.CalculateCurrentTick(now));
            Assert.Equal(360, controller.CalculateCurrentTick(now.AddSeconds(1)));
        }
        finally
        {
            controller.SetFrame(TickController.BaseFPS, now);
        }
    }

    /// <summary>
    /// -90 wraps to 270 degrees, index 2700. 359.96 rounds up to 3600 tenths, which has to wrap to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 1)]
    [InlineData(0.04f, 0)]
    [InlineData(-90, 2700)]
    [InlineData(720.04f, 0)]
    [InlineData(359.96f, 0)]
    [InlineData(float.PositiveInfinity, 0)]
    public void Angles_count_in_tenths_of_a_degree(float angle, int index) => Assert.Equal(index, CustomMath.GetSinCosIndex(angle));

    [Fact]
    public void Halves_are_rounded_away_from_zero()
    {
        Assert.Equal((3, -3, -2), (CustomMath.RoundToInt(2.5f), CustomMath.RoundToInt(-2.5f), CustomMath.RoundToInt(-2.4f)));
        // The float nearest to 1.005 lies slightly below it; the first method still rounds it up,
        // the second does not.
        Assert.Equal(1.01f, CustomMath.RoundToSecondDecimalPoint(1.005f));
        Assert.Equal(1.0f, CustomMath.RoundDetailToSecondDecimalPoint(1.005f));
    }
}
