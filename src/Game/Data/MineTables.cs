/*
 * Lays out a mine as rows joined by numbers: a depth names a group, the group's rows name maps,
 * and a map's rows are told apart by floor. Tiles have rows of their own, whose reward_idx leads
 * to a group of rewards. The tables only supply keys, so following these links and reading
 * tile_info is left to the caller.
 */
namespace Quellmoor.Game;

/// <summary>Which pool of maps each depth uses.</summary>
public sealed class MineMapDepthTable : KeyedTable<int, MineMapDepthTable.MineMapDepthData>
{
    public sealed class MineMapDepthData
    {
        public int depth;
        public int group_idx;
    }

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
    /// The order tells apart the rows of one group, and the first part has to agree with GroupOf:
    /// (3, 1) and (3, 2) both belong to group 3.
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

    protected override (int, int) KeysOf(MineRewardData row) => (row.reward_idx, row.order);

    /// <summary>
    /// Gives only the first half of the key, so that one reward_idx can lead to several rows.
    /// </summary>
    protected override int GroupOf(MineRewardData row) => row.reward_idx;
}
