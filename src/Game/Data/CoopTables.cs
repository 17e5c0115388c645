/*
 * Holds the co-op dungeon rows and two reward tables, one by player rank and one by server rank.
 * Both reward tables refer to a dungeon by coop_idx and answer two questions: FindData gives the
 * row of one exact rank, FindGroupData the rows of a dungeon in table order.
 */
namespace Quellmoor.Game;

/// <summary>Cooperative dungeons.</summary>
public sealed class CoopDungeonTable : KeyedTable<int, CoopDungeonTable.CoopDungeonData>
{
    public sealed class CoopDungeonData
    {
        public int idx;
        public int dungeon_idx;
        public List<Cost> enter_cost;
        public string name;
        public int name_idx;
        public int boss_actor_idx;
        public int boss_actor_status;
        public int limit_time_sec;
        public string bg_name;
        public string bgm;
    }

    protected override int KeyOf(CoopDungeonData row) => row.idx;
}

/// <summary>Rewards of a co-op dungeon by the player's own rank.</summary>
public sealed class CoopRankRewardTable : GroupedPairTable<int, int, int, CoopRankRewardTable.CoopRankRewardData>
{
    public sealed class CoopRankRewardData
    {
        public int coop_idx;
        public int rank;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The pair must be unique, not the rank alone: (3, 1) and (4, 1) can stand together, but a
    /// second (3, 1) makes the first FindData throw.
    /// </summary>
    protected override (int, int) KeysOf(CoopRankRewardData row) => (row.coop_idx, row.rank);

    protected override int GroupOf(CoopRankRewardData row) => row.coop_idx;
}

/// <summary>Rewards of a co-op dungeon by the rank of the player's server.</summary>
public sealed class CoopServerRankRewardTable : GroupedPairTable<int, int, int, CoopServerRankRewardTable.CoopServerRankRewardData>
{
    public sealed class CoopServerRankRewardData
    {
        public int coop_idx;
        public int rank;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(CoopServerRankRewardData row) => (row.coop_idx, row.rank);

    /// <summary>
    /// Groups are built apart from the pair map, so FindGroupData does not check for repeated
    /// ranks.
    /// </summary>
    protected override int GroupOf(CoopServerRankRewardData row) => row.coop_idx;
}
