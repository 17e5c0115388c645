/*
 * Checks how UTC times are shown to a player elsewhere, with a zone given to the ManualClock
 * instead of that of the computer.
 */
namespace Quellmoor.Game.Tests;

public sealed class TimeZoneTests : GameTest
{
    /// <summary>
    /// Midnight UTC at -210 minutes is 24:00 less 3:30, so 20:30 on the day before.
    /// </summary>
    [Theory]
    [InlineData(0, "+0", "0:00")]
    [InlineData(540, "+9", "9:00")]
    [InlineData(330, "+5:30", "5:30")]
    [InlineData(-210, "-3:30", "20:30")]
    public void Players_read_when_the_day_begins_where_they_are(int minutes, string zone, string midnight)
    {
        Time.SetUtcOffset(TimeSpan.FromMinutes(minutes));
        Assert.Equal((zone, midnight), (DateUtil.GetUtcOffsetText(), DateUtil.MidnightAsLocalTime()));
    }

    [Fact]
    public void Times_beyond_a_change_to_summer_time_are_those_that_clocks_will_show()
    {
        // A TransitionTime takes only a time of day, so the date has to be the first day of year
        // 1.
        var (spring, autumn) = (new DateTime(1, 1, 1, 2, 0, 0), new DateTime(1, 1, 1, 3, 0, 0));
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(spring, 3, 29), TimeZoneInfo.TransitionTime.CreateFixedDateRule(autumn, 10, 25));
        Time.SetZone(TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(1), null, null, null, [summer]));
        // The zone is one hour ahead, two in summer. Noon is 13:00 now and 14:00 six months on, so
        // the offset must be that of the date shown, not today's. This needs a clock that begins
        // in winter.
        var noon = Time.UtcNow.Date.AddHours(12);
        Assert.Equal((13, 14), (Clock.ToLocal(noon).Hour, Clock.ToLocal(noon.AddMonths(6)).Hour));
    }
}
