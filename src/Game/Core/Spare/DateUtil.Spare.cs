/*
 * Converts between dates and Unix ticks, counts units of time, and writes a remaining span as
 * text. GetHours, GetMinutes and GetSeconds divide the ticks of ToUnixTicks, while the Diff
 * methods compare two dates. Both weekday searches go through ComingDay, one from the player's
 * local date and the other from the universal date, so near midnight they can start from different
 * days.
 */
namespace Quellmoor.Game;

public static partial class DateUtil
{
    /// <summary>Without summer time.</summary>
    public static TimeSpan GetBaseUtcOffset() => Clock.Source.Zone.BaseUtcOffset;

    /// <summary>
    /// Ticks here are steps of 100 nanoseconds, not seconds. The result has the kind Unspecified,
    /// so it does not say that it is universal time.
    /// </summary>
    public static DateTime UnixTickToDateTime(long unixTicks) => new(UNIX_EPOCH.Ticks + unixTicks);

    public static int GetHours(DateTime date) => (int)(date.ToUnixTicks() / TimeSpan.TicksPerHour);

    public static int GetMinutes(DateTime date) => (int)(date.ToUnixTicks() / TimeSpan.TicksPerMinute);

    public static int GetSeconds(DateTime date) => (int)(date.ToUnixTicks() / TimeSpan.TicksPerSecond);

    /// <summary>
    /// Days are ignored: from 31 January to 1 February is 1, from 1 to 31 January is 0.
    /// </summary>
    public static int GetMonthsDiff(DateTime target, DateTime date) =>
        Math.Abs((date.Year - target.Year) * 12 + date.Month - target.Month);

    public static int GetYearsDiff(DateTime target, DateTime date) => Math.Abs(date.Year - target.Year);

    public static int GetHoursDiff(DateTime target, DateTime date) => Whole((date - target).TotalHours);

    /// <summary>The Thursday of the player's own calendar; on a Thursday it is today.</summary>
    public static DateTime GetNextRefreshWeek() => ComingDay(Clock.ToLocal(GetUTCNow()).Date, FirstDayOfWeek);

    /// <summary>In universal time; today when it is that day.</summary>
    public static DateTime GetNextDayOfWeek(DayOfWeek dayOfWeek) => ComingDay(Clock.UtcNow.Date, dayOfWeek);

    /// <summary>
    /// Compares the dates as given, without conversion, so both must be in the same time zone.
    /// </summary>
    public static bool IsToday(DateTime target, DateTime date) => target.Date == date.Date;

    public static string ToText(this TimeSpan sp, string format) => sp.ToString(format, LocalizeUtil.GetCurrentCulture());

    /// <summary>What remains, in the two largest units; nothing when it is over.</summary>
    public static string ToTimeString(this TimeSpan target)
    {
        if (target < TimeSpan.Zero)
            return "";
        // Smaller units are dropped, not rounded: 1 day, 2 hours and 59 minutes shows 1 and 2.
        if (target.Days >= 1)
            return $"{target.Days}{StringId.DAY} {target.Hours}{StringId.HOURS} ";
        return target.Hours >= 1
            ? $"{target.Hours}{StringId.HOURS} {target.Minutes}{StringId.MIN} "
            : $"{target.Minutes}{StringId.MIN} {target.Seconds}{StringId.SEC}";
    }
}
