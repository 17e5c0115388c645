namespace Quellmoor.Game;

/// <summary>How often something may be done in a period; client and server count alike.</summary>
public static class TimeStampRules
{
    /// <summary>Whether the count begins anew, when it will, and when something may be done again at the earliest.</summary>
    public static bool WillReset(IAccount account, TIME_STAMP_EVENT_TYPE type, DateTime now, out DateTime nextReset, out DateTime nextUse)
    {
        nextReset = nextUse = now;
        if (account.Tables.TimeStampTableData.FindData(type) is not { } row)
            return false;
        if (account.FindTimeStamp(type) is not { } stamp || row.time_type == TIME_TYPE.ALWAYS)
            return true;
        if (GetNextReset(row, stamp.last_update_date) is not { } reset)
            return false;
        // A day that is still to come was written by a clock that was ahead.
        if (stamp.last_update_date.Date > now.Date)
            return true;
        nextReset = reset;
        if (row.time_cooldown_second > 0)
            nextUse = stamp.last_update_date.AddSeconds(row.time_cooldown_second);
        return nextReset <= now;
    }

    public static int GetLeftCount(IAccount account, TIME_STAMP_EVENT_TYPE type)
    {
        var most = account.Tables.TimeStampTableData.FindData(type)?.max_count ?? 0;
        return WillReset(account, type, account.Now, out _, out _) ? most : most - (account.FindTimeStamp(type)?.event_count ?? 0);
    }

    /// <summary>Whether it can be done now, or else from when.</summary>
    public static bool CanUse(IAccount account, TIME_STAMP_EVENT_TYPE type, out DateTime next)
    {
        var now = next = account.Now;
        if (account.Tables.TimeStampTableData.FindData(type) is not { } row)
            return false;
        var isNew = WillReset(account, type, now, out var nextReset, out var nextUse);
        if (!isNew && (account.FindTimeStamp(type)?.event_count ?? 0) >= row.max_count)
            next = nextReset > nextUse ? nextReset : nextUse;
        else if (now < nextUse)
            next = nextUse;
        else
            return true;
        return false;
    }

    private static DateTime? GetNextReset(TimeStampTable.TimeStampData row, DateTime last) => (row.reset_type, row.time_type) switch
    {
        (TIME_CHECK_TYPE.CHANGE, TIME_TYPE.MONTH) => last.ToRefreshAfterMonth(),
        (TIME_CHECK_TYPE.CHANGE, TIME_TYPE.WEEK) => last.ToRefreshAfterWeek(),
        (TIME_CHECK_TYPE.CHANGE, TIME_TYPE.DAY) => last.ToRefreshAfterDay(),
        (TIME_CHECK_TYPE.ELAPSE, TIME_TYPE.HOUR) => last.AddHours(row.time_require),
        (TIME_CHECK_TYPE.ELAPSE, TIME_TYPE.MINUTE) => last.AddMinutes(row.time_require),
        (TIME_CHECK_TYPE.ELAPSE, TIME_TYPE.SECOND) => last.AddSeconds(row.time_require),
        _ => null,
    };
}
