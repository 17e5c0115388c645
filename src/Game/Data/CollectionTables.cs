namespace Quellmoor.Game;

/// <summary>What a collection counts.</summary>
public enum COLLECTION_TARGET_TYPE
{
    LEVEL, RANK,
}

/// <summary>The collection window of a bag type lists the rows of that bag type in asset order.</summary>
public sealed class CollectionTable : KeyedTable<int, CollectionTable.CollectionData>
{
    public sealed class CollectionData
    {
        public int idx;
        public BAG_TYPE bag_type;
        public COLLECTION_TARGET_TYPE target;
        public EQUIP_TYPE equip_slot;
        public int tab_index;
        public int name;
        public int description;
        public int description_stat;
    }

    protected override int KeyOf(CollectionData row) => row.idx;
}

/// <summary>What belongs to each collection.</summary>
public sealed class CollectionSetTable : GroupedTable<int, int, CollectionSetTable.CollectionSetData>
{
    public sealed class CollectionSetData
    {
        public int idx;
        public int collection_idx;
        public int target_idx;
    }

    protected override int KeyOf(CollectionSetData row) => row.idx;

    protected override int GroupOf(CollectionSetData row) => row.collection_idx;
}

/// <summary>What each level of a collection asks for and gives.</summary>
public sealed class CollectionLevelTable : PairKeyedTable<int, int, CollectionLevelTable.CollectionLevelData>
{
    public sealed class CollectionLevelData
    {
        public int idx;
        public int level;
        public int target_value;
        public List<Reward> reward_list;
        public List<Stat> stat_list;
    }

    protected override (int, int) KeysOf(CollectionLevelData row) => (row.idx, row.level);
}

/// <summary>Card idx values are 10000 or more: a monster card reward index below 10000 stands for a group.</summary>
public sealed class MonsterCardTable : GroupedTable<int, int, MonsterCardTable.MonsterCardData>
{
    public sealed class MonsterCardData
    {
        public int idx;
        public int group_idx;
        public string name;
        public int actor_idx;
        public int max_level;
        public List<StatParam> stat_list;
        public Reward sell_reward;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(MonsterCardData row) => row.idx;

    protected override int GroupOf(MonsterCardData row) => row.group_idx;
}

/// <summary>Shared by all cards.</summary>
public sealed class MonsterCardLevelCostTable : KeyedTable<int, MonsterCardLevelCostTable.MonsterCardLevelCostData>
{
    public sealed class MonsterCardLevelCostData
    {
        public int target_level;
        public int cost_amount;
    }

    protected override int KeyOf(MonsterCardLevelCostData row) => row.target_level;
}

/// <summary>The card window pages through the groups in asset order.</summary>
public sealed class MonsterCardGroupTable : KeyedTable<int, MonsterCardGroupTable.MonsterCardGroupData>
{
    public sealed class MonsterCardGroupData
    {
        public int group_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(MonsterCardGroupData row) => row.group_idx;
}

/// <summary>Within a group the rows run in sequence order; position P is the reward step P.</summary>
public sealed class MonsterCardGroupRewardTable : GroupedPairTable<int, int, int, MonsterCardGroupRewardTable.MonsterCardGroupRewardData>
{
    public sealed class MonsterCardGroupRewardData
    {
        public int group_idx;
        public int sequence;
        public int require_level;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(MonsterCardGroupRewardData row) => (row.group_idx, row.sequence);

    protected override int GroupOf(MonsterCardGroupRewardData row) => row.group_idx;
}
