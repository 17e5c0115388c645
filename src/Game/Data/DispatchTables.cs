/*
 * Defines the rows and keys for three features: dispatch missions, the order base and the mine.
 * The tables hold no references to one another; they are joined by plain numbers that a caller
 * carries from one lookup to the next. For dispatch, a level gives a mission group, whose rows
 * give mission numbers. For the mine, a depth gives a map group, whose rows give map numbers,
 * while tiles carry a reward_idx that selects a group of rewards. The classes only pick keys and
 * groups from a row, and their generic bases do the rest.
 */
namespace Quellmoor.Game;

/// <summary>The player's dispatch levels.</summary>
public sealed class DispatchLevelTable : KeyedTable<int, DispatchLevelTable.DispatchLevelData>
{
    public sealed class DispatchLevelData
    {
        public int level;
        /// <summary>
        /// Matches group_idx in DispatchMissionGroupData, not its idx, so it selects a whole pool
        /// instead of a single row.
        /// </summary>
        public int mission_group_idx;
        public int exp;
        public List<Reward> reward_list;
    }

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

    protected override int KeyOf(DispatchMissionGroupData row) => row.idx;

    /// <summary>
    /// Grouping by group_idx lets one level reach several missions. Rows with idx 10 and 11 and
    /// group_idx 3 are both found under group 3, each with its own mission_idx and ratio.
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
        /// <summary>
        /// EQUIP_TYPE also covers armour and jewellery, though the name here speaks of weapons. Its
        /// zero value is DAGGER and it has no NONE, so a row that leaves this unset reads as
        /// DAGGER, not as "no requirement".
        /// </summary>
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
    /// The slot number itself is the key, so renumbering slots changes what every lookup by slot
    /// finds.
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
    /// The group leads the pair, so level 4 of group 2 is (2, 4). Both halves are int and the
    /// compiler won't notice if they are swapped.
    /// </summary>
    protected override (int, int) KeysOf(OrderBaseProductionData row) => (row.group_idx, row.level);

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
    /// The level alone is the key, so this table can't hold different costs for different floors;
    /// what differs by floor is enhance_cost_weight in OrderBaseData.
    /// </summary>
    protected override int KeyOf(OrderBaseEnhanceCostData row) => row.level;
}

/// <summary>Which pool of maps each depth uses.</summary>
public sealed class MineMapDepthTable : KeyedTable<int, MineMapDepthTable.MineMapDepthData>
{
    public sealed class MineMapDepthData
    {
        public int depth;
        public int group_idx;
    }

    /// <summary>
    /// One row per depth. Several depths may carry the same group_idx and so share a pool of maps.
    /// </summary>
    protected override int KeyOf(MineMapDepthData row) => row.depth;
}

/// <summary>Pools of maps.</summary>
public sealed class MineMapGroupTable : GroupedPairTable<int, int, int, MineMapGroupTable.MineMapGroupData>
{
    public sealed class MineMapGroupData
    {
        public int group_idx;
        public int order;
        public int map_idx;
        public int ratio;
    }

    /// <summary>
    /// The order only tells apart rows of one pool, so it may start again in the next: (1, 1) and
    /// (2, 1) are different keys. The same map_idx may also appear in more than one row.
    /// </summary>
    protected override (int, int) KeysOf(MineMapGroupData row) => (row.group_idx, row.order);

    protected override int GroupOf(MineMapGroupData row) => row.group_idx;
}

/// <summary>The maps.</summary>
public sealed class MineMapTable : PairKeyedTable<int, int, MineMapTable.MineMapData>
{
    public sealed class MineMapData
    {
        public int map_idx;
        public int floor;
        public string tile_info;
    }

    /// <summary>
    /// A map is spread over one row per floor, so map_idx alone doesn't identify a row. There is no
    /// GroupOf here, so the lookup this class defines needs both numbers.
    /// </summary>
    protected override (int, int) KeysOf(MineMapData row) => (row.map_idx, row.floor);
}

/// <summary>The kinds of tiles.</summary>
public sealed class MineTileTable : KeyedTable<int, MineTileTable.MineTileData>
{
    public sealed class MineTileData
    {
        public int tile_token;
        public int type;
        public int reward_idx;
        public int reward_count;
        public int is_real_reward;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(MineTileData row) => row.tile_token;
}

/// <summary>What reward tiles give.</summary>
public sealed class MineRewardTable : GroupedPairTable<int, int, int, MineRewardTable.MineRewardData>
{
    public sealed class MineRewardData
    {
        public int reward_idx;
        public int order;
        public int type;
        public int amount;
        public List<Reward> reward_list;
        public int ratio;
    }

    /// <summary>
    /// A tile's reward_idx names the group, and the order picks one row in it: (8, 1) and (8, 2)
    /// are two entries that a tile with reward_idx 8 can lead to.
    /// </summary>
    protected override (int, int) KeysOf(MineRewardData row) => (row.reward_idx, row.order);

    protected override int GroupOf(MineRewardData row) => row.reward_idx;
}
