/*
 * Checks that raids run in periods of three days whose last five minutes are closed: 23:55:00 is
 * already shut, and midnight opens again. The last row lies 908 days after the first, 302 periods
 * and 2 days, so it closes that same evening.
 */
namespace Quellmoor.Game.Tests;

public sealed class RaidPeriodTests
{
    [Theory]
    [InlineData("2024-06-28T00:00:00", true, "2024-06-30T23:55:00")]
    [InlineData("2024-06-30T23:54:59", true, "2024-06-30T23:55:00")]
    [InlineData("2024-06-30T23:55:00", false, "2024-07-01T00:00:00")]
    [InlineData("2024-07-01T00:00:00", true, "2024-07-03T23:55:00")]
    [InlineData("2026-12-23T13:00:00", true, "2026-12-23T23:55:00")]
    public void Raids_rest_for_five_minutes_every_three_days(string now, bool isOpen, string nextChange) =>
        Assert.Equal((isOpen, Read(nextChange)), (RaidPeriod.IsOpen(Read(now)), RaidPeriod.NextChange(Read(now))));

    private static DateTime Read(string time) => DateTime.SpecifyKind(DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture), DateTimeKind.Utc);
}
