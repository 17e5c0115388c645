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

/// <summary>The rows of potion enhance.</summary>
public sealed class PotionEnhanceTable : KeyedTable<int, PotionEnhanceTable.PotionEnhanceData>
{
    public sealed class PotionEnhanceData
    {
        public int target_level;
        public int success_ratio;
    }

    protected override int KeyOf(PotionEnhanceData row) => row.target_level;
}
