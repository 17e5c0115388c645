/*
 * Gives the row layouts and keys for arena battle costs and for daily and season rank rewards. The
 * inherited lookup calls KeyOf on each row at the first query and then keeps its map, so the rows
 * must be read before that.
 */
namespace Quellmoor.Game;

/// <summary>What an arena battle costs.</summary>
public sealed class ArenaBattleCostTable : KeyedTable<int, ArenaBattleCostTable.ArenaBattleCostData>
{
    public sealed class ArenaBattleCostData
    {
        public int idx;
        public List<Cost> cost_list;
    }

    protected override int KeyOf(ArenaBattleCostData row) => row.idx;
}

/// <summary>Arena rewards of a day by rank.</summary>
public sealed class ArenaDailyRewardTable : KeyedTable<int, ArenaDailyRewardTable.ArenaDailyRewardData>
{
    public sealed class ArenaDailyRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// FindData matches the rank exactly: with rows for 1 and 10, asking for 5 gives null.
    /// </summary>
    protected override int KeyOf(ArenaDailyRewardData row) => row.rank;
}

/// <summary>Arena rewards of a season by rank.</summary>
public sealed class ArenaSeasonRewardTable : KeyedTable<int, ArenaSeasonRewardTable.ArenaSeasonRewardData>
{
    public sealed class ArenaSeasonRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(ArenaSeasonRewardData row) => row.rank;
}
