using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>How often players bought what is sold only so often in a period.</summary>
internal sealed class Stock(GameServer server, string note)
{
    private sealed class Sale
    {
        public int Count;
        public DateTime Date;
    }

    /// <summary>How often each product was bought in its running period.</summary>
    public List<NetIntPairInfo> GetCounts(ServerPlayer player, Func<int, TIME_TYPE> periodOf) =>
    [
        .. Read(player).Where(sale => IsRunning(periodOf(sale.Key), sale.Value.Date, player.Now))
            .Select(static sale => new NetIntPairInfo { first = sale.Key, second = sale.Value.Count }),
    ];

    public int GetCount(ServerPlayer player, int idx, TIME_TYPE period) =>
        Read(player).TryGetValue(idx, out var sale) && IsRunning(period, sale.Date, player.Now) ? sale.Count : 0;

    public void Add(ServerPlayer player, int idx, TIME_TYPE period, int count)
    {
        var sales = Read(player);
        sales[idx] = new Sale { Count = GetCount(player, idx, period) + count, Date = player.Now };
        server.Store.WriteNote(note, player.Pid, sales);
    }

    private Dictionary<int, Sale> Read(ServerPlayer player) => server.Store.ReadNote<Dictionary<int, Sale>>(note, player.Pid) ?? [];

    private static bool IsRunning(TIME_TYPE period, DateTime last, DateTime now) => period switch
    {
        // A clock that was ahead once must not empty the shelves until that day.
        TIME_TYPE.DAY or TIME_TYPE.WEEK or TIME_TYPE.MONTH when last.Date > now.Date => false,
        TIME_TYPE.DAY => now < last.ToRefreshAfterDay(),
        TIME_TYPE.WEEK => now < last.ToRefreshAfterWeek(),
        TIME_TYPE.MONTH => now < last.ToRefreshAfterMonth(),
        _ => true,
    };
}
