namespace Quellmoor.Server;

/// <summary>
/// Nobody beats more than so many monsters a second. Battles go on without a connection, so a report may hold the kills of a long time;
/// reports that follow each other closely share a small reserve, which time fills again.
/// </summary>
public sealed class KillClock(ServerPlayer player, AccountStore store)
{
    private const string Note = "kills";
    private const int MostPerSecond = 20;

    private static readonly TimeSpan reserve = TimeSpan.FromSeconds(5);

    /// <summary>How many monsters may have fallen since the last report.</summary>
    public long Possible => Between(Since(store.ReadNote<DateTime>(Note, player.Pid)));

    /// <summary>Counts so many as fallen. Returns for how many of them nothing was paid yet: the time away is paid at the next visit.</summary>
    public long Take(long kills)
    {
        var counted = Since(store.ReadNote<DateTime>(Note, player.Pid));
        var paid = Later(counted, Since(player.Player.last_offline_reward_date));
        var payable = Math.Min(kills, Between(paid));
        store.WriteNote(Note, player.Pid, Spend(counted, kills));
        player.Player.last_offline_reward_date = Spend(paid, payable);
        player.Change(nameof(player));
        return payable;
    }

    /// <summary>From when on monsters count. Without a report, or after one from a clock that was ahead, there is only the reserve.</summary>
    private DateTime Since(DateTime last) => last == default || last > player.Now ? player.Now - reserve : last;

    private long Between(DateTime since) => (long)((player.Now - since).TotalSeconds * MostPerSecond);

    /// <summary>When so many had fallen, in whole milliseconds, as they are written: both of its users shall count on from the same moment.</summary>
    private DateTime Spend(DateTime since, long kills)
    {
        var spent = Later(since.AddSeconds((double)kills / MostPerSecond), player.Now - reserve);
        return new DateTime(spent.Ticks - spent.Ticks % TimeSpan.TicksPerMillisecond, DateTimeKind.Utc);
    }

    private static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;
}
