namespace Quellmoor.Game;

/// <summary>Times as seen from now, by the server's clock. A unit begins with a blank where its language has one before it.</summary>
public static partial class UiUtil
{
    private const int MinutesOfPresence = 5;
    private const int LastYear = 2099;
    private const int SeasonDays = 92;
    private const int MillisecondsPerSecond = 1000;

    /// <summary>Down to minutes, in the last hour to seconds.</summary>
    public static string ToRemainTimeText(DateTime targetTime)
    {
        var span = targetTime - TimeManager.Instance.UTCNow;
        if (span < TimeSpan.Zero)
            return StringId.TIME_OVER;
        return span switch
        {
            { Days: > 0 } => $"{span.Days}{StringId.DAY} {ToText(span.Hours, span.Minutes)}",
            { Hours: > 0 } => ToText(span.Hours, span.Minutes),
            { Minutes: > 0 } => $"{span.Minutes}{StringId.MIN} {span.Seconds}{StringId.SEC}",
            _ => $"{span.Seconds}{StringId.SEC}",
        };
    }

    /// <summary>How long somebody ran or held out.</summary>
    public static string ToRecordText(long milliseconds) =>
        string.Create(LocalizeUtil.Numbers, $"{milliseconds / (decimal)MillisecondsPerSecond:0.000}{StringId.SEC}");

    /// <summary>How long something is still there; nothing for what outlasts a season, of which nobody counts the days.</summary>
    public static string ToTimeLeft(DateTime end) => (end - TimeManager.Instance.UTCNow).TotalDays switch
    {
        < 0 => StringId.TIME_OVER,
        > SeasonDays => "",
        _ => StringId.TIME_LEFT(ToRemainTimeText(end)),
    };

    /// <summary>The days from one date to another; nothing for what never ends.</summary>
    public static string ToPeriodText(string startDate, string endDate)
    {
        var (start, end) = (TableUtil.ParsingDateToDateTime(startDate), TableUtil.ParsingDateToDateTime(endDate));
        return end.Year >= LastYear ? "" : $"{start.Year}.{start.Month}.{start.Day} ~ {end.Year}.{end.Month}.{end.Day}";
    }

    /// <summary>How long a festival goes on.</summary>
    public static void ShowEventTime(this UiTimer timer, EventTable.EventData row, UiTimer.FinishDelegate ended)
    {
        timer.SetTimeText(ToTimeLeft);
        timer.SetEndText(StringId.OVER);
        timer.Set(SeasonEvents.GetEnd(row), ended);
    }

    /// <summary>When somebody was last here.</summary>
    public static string ToLastAccessTime(DateTime lastAccessTime, bool includeConnection)
    {
        var span = TimeManager.Instance.UTCNow - lastAccessTime;
        var prefix = includeConnection ? StringId.PAIR(StringId.LAST_SEEN, "") : "";
        if (span.Days == 0 && span.Hours == 0 && span.Minutes <= MinutesOfPresence)
            return prefix + StringId.JUST_NOW;
        var time = span switch
        {
            { Days: not 0 } => $"{span.Days}{StringId.DAY}",
            { Hours: not 0 } => ToText(span.Hours, span.Minutes),
            _ => $"{span.Minutes}{StringId.MIN}",
        };
        return $"{prefix}{time} {StringId.AGO}";
    }

    /// <summary>2 min, 1 h 2 min, 2 h</summary>
    public static string ToRequireTime(int totalSeconds) => Math.DivRem(Math.Max(totalSeconds, 0) / 60, 60) switch
    {
        (0, var minutes) => $"{minutes}{StringId.MIN}",
        (var hours, 0) => $"{hours}{StringId.HOURS}",
        var (hours, minutes) => ToText(hours, minutes),
    };

    private static string ToText(int hours, int minutes) => $"{hours}{StringId.HOURS} {minutes}{StringId.MIN}";
}
