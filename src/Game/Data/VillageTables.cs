/*
 * Declares the rows and keys of the tables behind relics, potions, dispatch missions and the order
 * base. Each table only answers which key, and sometimes which group, a row belongs to; the base
 * classes call these overrides and do the storing and finding. Rows refer to one another by plain
 * numbers, not by object references, so renumbering a row means changing the numbers that point at
 * it as well.
 */
namespace Quellmoor.Game;

/// <summary>A relic is an owned item of bag type RELIC and the reward index of REWARD_TYPE RELIC.</summary>
public sealed class RelicTable : KeyedTable<int, RelicTable.RelicData>
{
    public sealed class RelicData
    {
        public int idx;
        public int grade;
        public int max_level;
        public int name_idx;
        public string name;
        public int description_idx;
        public List<StatParam> stat_list;
        public Reward refund_reward;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(RelicData row) => row.idx;
}

/// <summary>Shared by all relics.</summary>
public sealed class RelicEnhanceCostTable : KeyedTable<int, RelicEnhanceCostTable.RelicEnhanceCostData>
{
    public sealed class RelicEnhanceCostData
    {
        public int target_level;
        public int cost_amount;
    }

    /// <summary>
    /// The level alone is the key, with no relic idx or grade beside it, so one row gives the
    /// cost_amount of that level for a common relic and a rare one alike.
    /// </summary>
    protected override int KeyOf(RelicEnhanceCostData row) => row.target_level;
}

/// <summary>The potion room lists the rows in asset order.</summary>
public sealed class PotionTable : KeyedTable<int, PotionTable.PotionData>
{
    public sealed class PotionData
    {
        public int idx;
        public int max_level;
        public int name_idx;
        public int parent_idx;
        public string name;
        public string description;
        public List<Cost> cost_list;
        public List<StatParam> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string animation;
        public UI_NOTIFICATION_TYPE noti_type;
    }

    protected override int KeyOf(PotionData row) => row.idx;
}

/// <summary>How likely a potion reaches each level.</summary>
public sealed class PotionEnhanceTable : KeyedTable<int, PotionEnhanceTable.PotionEnhanceData>
{
    public sealed class PotionEnhanceData
    {
        public int target_level;
        public int success_ratio;
    }

    /// <summary>
    /// Keyed by the level aimed at and not by potion, so a different success_ratio for a single
    /// potion would need a wider key.
    /// </summary>
    protected override int KeyOf(PotionEnhanceData row) => row.target_level;
}

/// <summary>The player's dispatch levels.</summary>
public sealed class DispatchLevelTable : KeyedTable<int, DispatchLevelTable.DispatchLevelData>
{
    public sealed class DispatchLevelData
    {
        public int level;
        public int mission_group_idx;
        public int exp;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// One row per level, which ties that level to its mission group, exp and rewards.
    /// </summary>
    protected override int KeyOf(DispatchLevelData row) => row.level;
}

/// <summary>The pools of missions.</summary>
public sealed class DispatchMissionGroupTable : GroupedTable<int, int, DispatchMissionGroupTable.DispatchMissionGroupData>
{
    public sealed class DispatchMissionGroupData
    {
        public int idx;
        public int group_idx;
        public int mission_idx;
        public int ratio;
    }

    /// <summary>
    /// The key is the row's own idx and not mission_idx, so one mission can stand in several pools,
    /// each time with a ratio of its own.
    /// </summary>
    protected override int KeyOf(DispatchMissionGroupData row) => row.idx;

    /// <summary>
    /// Rows with an equal group_idx make up one pool: rows 11 and 12 that both have group_idx 3
    /// fall into group 3.
    /// </summary>
    protected override int GroupOf(DispatchMissionGroupData row) => row.group_idx;
}

/// <summary>The missions.</summary>
public sealed class DispatchMissionTable : KeyedTable<int, DispatchMissionTable.DispatchMissionData>
{
    public sealed class DispatchMissionData
    {
        public int idx;
        public int grade;
        public string name;
        public int name_idx;
        public List<Reward> reward_list;
        public EQUIP_TYPE hero_weapon_type;
        public int hero_grade;
        public int require_time;
        public int exp;
        public string banner_name;
    }

    protected override int KeyOf(DispatchMissionData row) => row.idx;
}

/// <summary>The dispatch slots.</summary>
public sealed class DispatchSlotTable : KeyedTable<int, DispatchSlotTable.DispatchSlotData>
{
    public sealed class DispatchSlotData
    {
        public int slot_index;
        public int lock_stage_idx;
    }

    /// <summary>
    /// The slot number is itself the key, so the rows have no separate idx.
    /// </summary>
    protected override int KeyOf(DispatchSlotData row) => row.slot_index;
}

/// <summary>The floors of the order base.</summary>
public sealed class OrderBaseTable : KeyedTable<int, OrderBaseTable.OrderBaseData>
{
    public sealed class OrderBaseData
    {
        public int idx;
        public string name;
        public int name_idx;
        public int lock_stage_idx;
        public int max_level;
        public int enhance_cost_weight;
        public int order;
        public int reward_interval;
        public int max_time;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string banner_name;
    }

    protected override int KeyOf(OrderBaseData row) => row.idx;
}

/// <summary>What each floor produces at each level.</summary>
public sealed class OrderBaseProductionTable : GroupedPairTable<int, int, int, OrderBaseProductionTable.OrderBaseProductionData>
{
    public sealed class OrderBaseProductionData
    {
        public int group_idx;
        public int level;
        public List<Reward> production_reward;
        public List<Reward> bonus_reward;
        public int bonus_ratio;
    }

    /// <summary>
    /// A level repeats on every floor, so only the pair is unique: level 5 of floor 2 is (2, 5),
    /// and level 5 of floor 3 is (3, 5).
    /// </summary>
    protected override (int, int) KeysOf(OrderBaseProductionData row) => (row.group_idx, row.level);

    /// <summary>
    /// The first half of the key serves as the group too, which puts all levels of one floor
    /// together.
    /// </summary>
    protected override int GroupOf(OrderBaseProductionData row) => row.group_idx;
}

/// <summary>Upgrade cost by level.</summary>
public sealed class OrderBaseEnhanceCostTable : KeyedTable<int, OrderBaseEnhanceCostTable.OrderBaseEnhanceCostData>
{
    public sealed class OrderBaseEnhanceCostData
    {
        public int level;
        public Cost cost;
    }

    /// <summary>
    /// Level is the whole key and no floor is named, so floors share these rows; what differs by
    /// floor, such as enhance_cost_weight and max_level, stands in OrderBaseData.
    /// </summary>
    protected override int KeyOf(OrderBaseEnhanceCostData row) => row.level;
}
