namespace Quellmoor.Game.Tests;

public sealed class TimeZoneTests : GameTest
{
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
}
