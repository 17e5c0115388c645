using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Days, weeks and months as the game counts them: by universal time, and weeks begin on Thursday.</summary>
public static partial class DateUtil
{
    private const int CoopFirstHour = 9;
    private const int CoopMinutes = 20;

    /// <summary>1970-01-01 was one.</summary>
    private const DayOfWeek FirstDayOfWeek = DayOfWeek.Thursday;

    public static readonly DateTime UNIX_EPOCH = DateTime.UnixEpoch;

    /// <summary>Tells the server's time; before it is known, the device's.</summary>
    public static DateTime GetUTCNow() =>
        !TimeManager.IsNull() && TimeManager.Instance.IsInitializeServerTime ? TimeManager.Instance.UTCNow : Clock.UtcNow;

    public static long ToUnixTicks(this DateTime value) => value.Ticks - UNIX_EPOCH.Ticks;

    public static int GetDays(DateTime date) => (int)(date.ToUnixTicks() / TimeSpan.TicksPerDay);

    public static int GetWeeks(DateTime date) => (int)(date.ToUnixTicks() / TimeSpan.TicksPerDay / 7);

    public static int GetDaysDiff(DateTime target, DateTime date) => Math.Abs(GetDays(date) - GetDays(target));

    public static int GetWeeksDiff(DateTime target, DateTime date) => Math.Abs(GetWeeks(date) - GetWeeks(target));

    public static int GetMinutesDiff(DateTime target, DateTime date) => Whole((date - target).TotalMinutes);

    public static int GetSecondsDiff(DateTime target, DateTime date) => Whole((date - target).TotalSeconds);

    public static DateTime ToRefreshAfterDay(this DateTime date) => date.Date.AddDays(1);

    /// <summary>Finds when the next week begins: on a Thursday, in seven days.</summary>
    public static DateTime ToRefreshAfterWeek(this DateTime date) => ComingDay(date.Date.AddDays(1), FirstDayOfWeek);

    public static DateTime ToRefreshAfterMonth(this DateTime date) => new DateTime(date.Year, date.Month, 1).AddMonths(1);

    public static bool IsToday(DateTime target) => target.Date == Clock.LocalNow.Date;

    public static bool IsUTCToday(DateTime target) => target.Date == Clock.UtcNow.Date;

    public static bool IsPass(DateTime target) => target < GetUTCNow();

    /// <summary>Whether it is that time now; both ends belong to it.</summary>
    public static bool IsWithin(DateTime start, DateTime end) => GetUTCNow() is var now && start <= now && now <= end;

    /// <summary>Players fight together in the first minutes of each hour, but not at night.</summary>
    public static bool NowIsCoopTime() => Clock.LocalNow is { Hour: >= CoopFirstHour, Minute: < CoopMinutes };

    /// <summary>Whether it is the last half hour of a day: the guilds' scores are counted, and nobody fights their boss.</summary>
    public static bool NowIsGuildBossCount() => TimeManager.Instance.RemainTimeOfDay.TotalMinutes <= GameUtil.GUILD_BOSS_CALCULATE_MINUTES;

    public static string ToDayOfWeekText(this DateTime dt) => LocalizeUtil.GetCurrentCulture().DateTimeFormat.GetDayName(dt.DayOfWeek);

    public static string ToText(this DateTime dt, string format) => dt.ToString(format, LocalizeUtil.GetCurrentCulture());

    /// <summary>Writes a date, or the time alone when it is today.</summary>
    public static string ToSmartTimeString(this DateTime target)
    {
        var time = target.ToText("t");
        return IsToday(target) ? time : target.ToText("MM-dd ") + time;
    }

    /// <summary>Writes when a count starts again, in local time; empty for periods that have no fixed moment.</summary>
    public static string ToText(this TIME_TYPE timeType) => timeType switch
    {
        TIME_TYPE.ALWAYS => StringId.ALWAYS,
        TIME_TYPE.ONCE => StringId.ONCE,
        TIME_TYPE.DAY => StringId.DAILY_AT(MidnightAsLocalTime()),
        TIME_TYPE.WEEK => StringId.EVERY(Clock.ToLocal(GetUTCNow().ToRefreshAfterWeek()).ToDayOfWeekText()),
        TIME_TYPE.MONTH => StringId.MONTHLY_ON("1"),
        _ => "",
    };

    /// <summary>Writes when the universal day begins for the player, such as 19:00.</summary>
    public static string MidnightAsLocalTime() =>
        Clock.ToLocal(GetUTCNow().ToRefreshAfterDay()).ToString("H:mm", CultureInfo.InvariantCulture);

    /// <summary>Writes the player's time zone, as it stands behind "UTC": +9, +5:30.</summary>
    public static string GetUtcOffsetText() =>
        Clock.UtcOffset is var offset && offset < TimeSpan.Zero ? "-" + ToHours(-offset) : "+" + ToHours(offset);

    private static string ToHours(TimeSpan offset) => offset.ToString(offset.Minutes == 0 ? "%h" : @"h\:mm", CultureInfo.InvariantCulture);

    private static DateTime ComingDay(DateTime day, DayOfWeek wanted) => day.AddDays((wanted - day.DayOfWeek + 7) % 7);

    private static int Whole(double count) => (int)Math.Abs(Math.Floor(count));
}
