/*
 * Defines the rows and keys for summons: banners with levels, the draws behind their buttons, the
 * rates, the count rewards and the costume summon. A banner row is found by group and level and
 * holds the numbers of its draws. A draw row holds the price and a reward_group_idx, and
 * GachaRewardTable collects the possible prizes under that group. The costume summon stands apart,
 * with its own table of prices by count and its own prizes.
 */
namespace Quellmoor.Game;

/// <summary>The groups of summons.</summary>
public enum GACHA_GROUP_TYPE
{
    /// <summary>
    /// The later pickups don't follow EVENT_PICKUP: it is 5, while EVENT_PICKUP2 to EVENT_PICKUP5
    /// are 8 to 11. A range check from the first to the last would also take in EVENT_LIMITED and
    /// PET.
    /// </summary>
    NONE, WEAPON, ARMOR, ACCESSORY, HERO, EVENT_PICKUP, EVENT_LIMITED, PET, EVENT_PICKUP2, EVENT_PICKUP3, EVENT_PICKUP4,
    EVENT_PICKUP5, FRIENDSHIP_HERO, FRIENDSHIP_PET, MAX,
}

/// <summary>Banners and their levels.</summary>
public sealed class GachaGroupTable : GroupedPairTable<GACHA_GROUP_TYPE, GACHA_GROUP_TYPE, int, GachaGroupTable.GachaGroupData>
{
    public sealed class GachaGroupData
    {
        public GACHA_GROUP_TYPE gacha_group_type;
        public int gacha_level;
        public int require_total_count;
        public YES_NO_TYPE limit_gacha_level;
        /// <summary>
        /// Another group of the same enum, so a banner can refer to a second one. Left unset it is
        /// NONE.
        /// </summary>
        public GACHA_GROUP_TYPE base_gacha_group;
        public int gacha_0;
        public int gacha_1;
        public int gacha_2;
        public int gacha_3;
        public int ticket_gacha_0;
        public int ticket_gacha_1;
        public int ticket_gacha_2;
        public int ticket_gacha_3;
        public int free_gacha;
        public List<Reward> levelup_reward;
        public int count_reward_idx;
        public string start_date;
        public string end_date;
        public int limit_days;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public string banner_name;
    }

    /// <summary>
    /// One row per level, so a banner's settings can change as it rises: (WEAPON, 1) and (WEAPON,
    /// 2) may name different draws and rewards.
    /// </summary>
    protected override (GACHA_GROUP_TYPE, int) KeysOf(GachaGroupData row) => (row.gacha_group_type, row.gacha_level);

    protected override GACHA_GROUP_TYPE GroupOf(GachaGroupData row) => row.gacha_group_type;
}

/// <summary>One summon button's draw.</summary>
public sealed class GachaTable : KeyedTable<int, GachaTable.GachaData>
{
    public sealed class GachaData
    {
        public int idx;
        public List<Cost> cost_list;
        public List<Reward> reward_list;
        public int repeat;
        /// <summary>
        /// Matches group_idx in GachaRewardData, not its idx. Several draws may name the same group
        /// and so share one set of rates.
        /// </summary>
        public int reward_group_idx;
    }

    protected override int KeyOf(GachaData row) => row.idx;
}

/// <summary>The published rates.</summary>
public sealed class GachaRewardTable : GroupedTable<int, int, GachaRewardTable.GachaRewardData>
{
    public sealed class GachaRewardData
    {
        public int idx;
        public int group_idx;
        public Reward reward;
        public int ratio;
    }

    protected override int KeyOf(GachaRewardData row) => row.idx;

    /// <summary>
    /// Prizes with idx 101 and 102 and group_idx 9 form one group, which a draw with
    /// reward_group_idx 9 leads to.
    /// </summary>
    protected override int GroupOf(GachaRewardData row) => row.group_idx;
}

/// <summary>Rewards for summon counts.</summary>
public sealed class GachaCountRewardTable : PairKeyedTable<int, int, GachaCountRewardTable.GachaCountRewardData>
{
    public sealed class GachaCountRewardData
    {
        public int idx;
        public int order;
        public int count;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The order is the second half of the key, not the count, so a threshold can change without
    /// moving the row to another key.
    /// </summary>
    protected override (int, int) KeysOf(GachaCountRewardData row) => (row.idx, row.order);
}

/// <summary>The limited costume summon.</summary>
public sealed class CostumeGachaTable : KeyedTable<int, CostumeGachaTable.CostumeGachaData>
{
    public sealed class CostumeGachaData
    {
        public int idx;
        public string start_date;
        public string end_date;
        public int progressive_reward_idx;
        public int max_count;
        public int costume_idx;
        public string bg_img;
    }

    protected override int KeyOf(CostumeGachaData row) => row.idx;
}

/// <summary>Price of each costume draw.</summary>
public sealed class CostumeGachaCostTable : KeyedTable<int, CostumeGachaCostTable.CostumeGachaCostData>
{
    public sealed class CostumeGachaCostData
    {
        public int count;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// Keyed by the count alone, with no costume summon in the key, so one price list serves every
    /// row of CostumeGachaTable.
    /// </summary>
    protected override int KeyOf(CostumeGachaCostData row) => row.count;
}

/// <summary>The prizes of the costume summon, each won at most once.</summary>
public sealed class CostumeGachaRewardTable : GroupedTable<int, int, CostumeGachaRewardTable.CostumeGachaRewardData>
{
    public sealed class CostumeGachaRewardData
    {
        public int idx;
        public int gacha_idx;
        public List<Reward> reward_list;
        public int priority;
        public int reward_step_bit;
        public int ratio;
    }

    protected override int KeyOf(CostumeGachaRewardData row) => row.idx;

    /// <summary>
    /// Collects the prizes of one costume summon. The gacha_idx here stands for a CostumeGachaTable
    /// row, not for a GachaTable row, though both keys are int.
    /// </summary>
    protected override int GroupOf(CostumeGachaRewardData row) => row.gacha_idx;
}
