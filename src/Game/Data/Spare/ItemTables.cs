/*
 * Declares the rows for rewards from advertisements, character creation and idling, with the enum
 * that sorts the advertisement rewards. The idle tables that hold rewards, ratios and pack counts
 * are all keyed by stage_idx, so the same stage number leads to matching rows across them.
 * AdsRewardTable is grouped as well as keyed, and two other tables use an enum as their key.
 * Ratios and counts sit in tables apart from the reward lists they go with.
 */
namespace Quellmoor.Game;

/// <summary>What an advertisement gives.</summary>
public enum AD_REWARD_TYPE
{
    DIAMOND, BENEFIT, MAX,
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class AdsRewardTable : GroupedTable<AD_REWARD_TYPE, int, AdsRewardTable.AdsRewardData>
{
    public sealed class AdsRewardData
    {
        public int idx;
        public int watch_count;
        /// <summary>
        /// Read together with cooltime_length: this gives the kind of time and the next field the
        /// amount, so neither means much alone.
        /// </summary>
        public TIME_TYPE cooltime_type;
        public int cooltime_length;
        public List<Reward> reward_list;
        public AD_REWARD_TYPE ad_reward_type;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override int KeyOf(AdsRewardData row) => row.idx;

    /// <summary>
    /// The group comes from a column other than the key, so several idx values can share one group,
    /// and the order of the type arguments is group, key, row.
    /// </summary>
    protected override AD_REWARD_TYPE GroupOf(AdsRewardData row) => row.ad_reward_type;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class CreateRewardTable : KeyedTable<JOB_TYPE, CreateRewardTable.CreateRewardData>
{
    public sealed class CreateRewardData
    {
        public JOB_TYPE job;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The job is the key, so a job has its rewards in one row as a list.
    /// </summary>
    protected override JOB_TYPE KeyOf(CreateRewardData row) => row.job;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class IdleCommonRewardTable : KeyedTable<int, IdleCommonRewardTable.IdleCommonRewardData>
{
    public sealed class IdleCommonRewardData
    {
        public int stage_idx;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(IdleCommonRewardData row) => row.stage_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class IdleRareRewardTable : KeyedTable<int, IdleRareRewardTable.IdleRareRewardData>
{
    public sealed class IdleRareRewardData
    {
        public int stage_idx;
        public List<Reward> reward_1_list;
        public List<Reward> reward_2_list;
    }

    protected override int KeyOf(IdleRareRewardData row) => row.stage_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class IdleRareRewardRatioTable : KeyedTable<int, IdleRareRewardRatioTable.IdleRareRewardRatioData>
{
    public sealed class IdleRareRewardRatioData
    {
        public int stage_idx;
        /// <summary>
        /// The two ratios follow the numbering of reward_1_list and reward_2_list in
        /// IdleRareRewardTable, with stage_idx as the shared key.
        /// </summary>
        public int reward_1_ratio;
        public int reward_2_ratio;
    }

    protected override int KeyOf(IdleRareRewardRatioData row) => row.stage_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class IdleRewardPackTable : KeyedTable<int, IdleRewardPackTable.IdleRewardPackData>
{
    public sealed class IdleRewardPackData
    {
        public int stage_idx;
        public int reward_common_count;
        /// <summary>
        /// The rare counts are lists while the common count above is a single int, so code that
        /// reads them must handle more than one value, or none.
        /// </summary>
        public List<int> reward_rare_1_count;
        public List<int> reward_rare_2_count;
    }

    protected override int KeyOf(IdleRewardPackData row) => row.stage_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class IdleRewardPackCostTable : KeyedTable<IDLE_REWARD_PACK_TYPE, IdleRewardPackCostTable.IdleRewardPackCostData>
{
    public sealed class IdleRewardPackCostData
    {
        public IDLE_REWARD_PACK_TYPE idx;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// The column is called idx but holds an enum whose named packs start at 1, so a row left unset
    /// would have key 0, which names no pack.
    /// </summary>
    protected override IDLE_REWARD_PACK_TYPE KeyOf(IdleRewardPackCostData row) => row.idx;
}
