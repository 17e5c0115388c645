/*
 * Checks the time functions against the ManualClock of the base class, which can move the wall
 * clock and the time since the start separately. Once TimeManager has been told the server's time,
 * that time goes on with the time since the start and ignores the wall clock. Timers are looked at
 * once a frame, while the functions for days, weeks and months work on plain dates. Days begin at
 * midnight UTC and weeks on Thursday.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The server's time, timers by it, and the days and weeks on which things begin anew.</summary>
public sealed class TimeTests : GameTest
{
    private static readonly DateTime evening = new(2026, 1, 1, 23, 59, 59, DateTimeKind.Utc);   // a Thursday

    [Fact]
    public void The_clock_of_the_computer_does_not_matter()
    {
        TimeManager.Instance.SetServerTime(evening);
        Time.MoveWallClock(TimeSpan.FromDays(400));
        Assert.Equal(evening, DateUtil.GetUTCNow());
        // From 23:59:59 one second is left until midnight.
        Assert.Equal(TimeSpan.FromSeconds(1), TimeManager.Instance.RemainTimeOfDay);
        Time.MoveSinceStart(2);
        Assert.Equal(evening.AddSeconds(2), DateUtil.GetUTCNow());
    }

    [Fact]
    public void Timers_ring_once_and_in_order()
    {
        var rung = new List<string>();
        // Between two frames on purpose: timers ring in the first frame at or after their moment.
        var moment = evening.AddSeconds(0.7);
        var time = TimeManager.Instance;
        // Added before the server's time is set, so it must never ring.
        time.AddPassTimeEvent(moment, _ => rung.Add("too early: the time is not known"));
        time.SetServerTime(evening);
        CheckTimer.OnPassTime removed = _ => rung.Add("removed");
        time.AddPassTimeEvent(moment, end => rung.Add($"first {end:ss}"));
        time.AddPassTimeEvent(moment, removed);
        time.AddPassTimeEvent(moment, _ => throw new InvalidOperationException("a window is gone"));
        time.AddPassTimeEvent(moment, _ => rung.Add("last"));
        // A moment that has already passed is not made up for.
        time.AddPassTimeEvent(evening.AddSeconds(-1), _ => rung.Add("long ago"));
        Frames(2, 0.1f);
        time.RemovePassTimeEvent(moment, removed);
        // Six frames of 0.1 seconds make 0.6, just short of the 0.7 awaited.
        Frames(4, 0.1f);
        Assert.Empty(rung);
        Frames(20, 0.1f);
        Assert.Equal(["first 59", "last"], rung);
        // The timer that throws costs one logged error and does not stop "last". Taking the error
        // also keeps the base class from failing the test at the end.
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, of which the two largest units are
    /// shown. Below an hour one unit is left, and 59.9 is cut to 59, not rounded. No texts are
    /// loaded, so each unit appears as its number in brackets.
    /// </summary>
    [Theory]
    [InlineData(90061, "1[10451] 1[80020] left")]
    [InlineData(3725, "1[80020] 2[10453] left")]
    [InlineData(125, "2[10453] left")]
    [InlineData(59.9f, "59[10454] left")]
    public void Remaining_times_show_their_largest_units(float seconds, string text) =>
        Assert.Equal(text, TimeManager.GetRemainTimeText(seconds, "left"));

    [Fact]
    public void Weeks_begin_on_Thursday()
    {
        var thursday = evening.Date;
        // One day apart, yet the border between two weeks lies between them.
        Assert.Equal(1, DateUtil.GetWeeksDiff(thursday.AddDays(-1), thursday));
        Assert.Equal(0, DateUtil.GetWeeksDiff(thursday, thursday.AddDays(6)));
        Assert.Equal(thursday.AddDays(7), thursday.AddHours(10).ToRefreshAfterWeek());
        Assert.Equal(thursday, DateUtil.GetNextRefreshWeek());
        // The first day of the next month, not the same day a month later.
        Assert.Equal(new DateTime(2026, 2, 1), new DateTime(2026, 1, 31).ToRefreshAfterMonth());
        Assert.Equal(1, DateUtil.GetMonthsDiff(new DateTime(2025, 12, 31), thursday));
        // One day, one hour, one minute and one second after the Unix epoch: 24 + 1 hours, 25 * 60
        // + 1 minutes, 1501 * 60 + 1 seconds.
        var morning = new DateTime(1970, 1, 2, 1, 1, 1);
        Assert.Equal((25, 1501, 90061), (DateUtil.GetHours(morning), DateUtil.GetMinutes(morning), DateUtil.GetSeconds(morning)));
    }

    [Theory]
    [InlineData(9, "9:00", "Thursday")]
    [InlineData(-5, "19:00", "Wednesday")]
    [InlineData(0, "0:00", "Thursday")]
    public void Resets_are_shown_in_local_time(int offset, string time, string day)
    {
        // Both texts consist of the placeholder alone, so ToText returns just the time or the day
        // put into it.
        Install("Resources/tablescriptableobject/BuiltInString.asset", Rows("idx|korean|english", "10475|{0}|{0}", "10476|{0}|{0}"));
        GameOptionUtil.Language = LANGUAGE_TYPE.EN;
        LocalizeManager.Instance.Initialize();
        Time.SetUtcOffset(TimeSpan.FromHours(offset));
        Assert.Equal((time, day), (TIME_TYPE.DAY.ToText(), TIME_TYPE.WEEK.ToText()));
    }

    /// <summary>
    /// The limits of the window: 14:19 still counts, 14:20 no longer does.
    /// </summary>
    [Theory]
    [InlineData(8, 59, false)]
    [InlineData(9, 0, true)]
    [InlineData(14, 19, true)]
    [InlineData(14, 20, false)]
    public void Players_meet_in_the_first_minutes_of_an_hour(int hour, int minute, bool meet)
    {
        // No server time is set here, so the wall clock counts. It is moved by this span, not set
        // to it, so the cases rely on a clock that begins on a full hour.
        Time.MoveWallClock(new TimeSpan(hour, minute, 0));
        Assert.Equal(meet, DateUtil.NowIsCoopTime());
    }
}
