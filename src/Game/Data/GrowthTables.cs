namespace Quellmoor.Game;

/// <summary>With what a stat is raised.</summary>
public enum STAT_ENHANCE_TYPE
{
    NONE, NORMAL, STAT_POINT, MAX,
}

/// <summary>How much experience each level of the player takes, and what it brings.</summary>
public sealed class PlayerLevelTable : KeyedTable<int, PlayerLevelTable.PlayerLevelData>
{
    public sealed class PlayerLevelData
    {
        public int level;
        public Cost max_exp;
        public List<Reward> reward;
    }

    protected override int KeyOf(PlayerLevelData row) => row.level;
}

/// <summary>
/// Rows run in grade order from grade 1; the grade window shows the rows from the second on, the row of grade G in its entry G − 2.
/// </summary>
public sealed class PlayerGradeTable : KeyedTable<int, PlayerGradeTable.PlayerGradeData>
{
    public sealed class PlayerGradeData
    {
        public int grade;
        public int clear_stage_idx;
        public int lock_stage_idx;
        public string name;
        public List<StatParam> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string text_name;
        public string icon_name;
    }

    protected override int KeyOf(PlayerGradeData row) => row.grade;
}

/// <summary>What each level of a stat costs; stats of one cost_group share their prices.</summary>
public sealed class StatEnhanceCostTable : PairKeyedTable<int, int, StatEnhanceCostTable.StatEnhanceCostData>
{
    public sealed class StatEnhanceCostData
    {
        public int group;
        public int level;
        public List<Cost> cost_list;
        public List<Cost> option_1_cost_list;
        public int option_1_level_value;
        public List<Cost> option_2_cost_list;
        public int option_2_level_value;
    }

    protected override (int, int) KeysOf(StatEnhanceCostData row) => (row.group, row.level);
}

/// <summary>
/// Three growth tracks bought with stat points; the account keeps each track's level as a mastery record of type GROWTH whose
/// attr_idx is the group.
/// </summary>
public sealed class StatGrowthTable : GroupedPairTable<int, int, int, StatGrowthTable.StatGrowthData>
{
    public sealed class StatGrowthData
    {
        public int group_idx;
        public int level;
        public int order;
        public List<Stat> stat_list;
        public List<Cost> cost_list;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override (int, int) KeysOf(StatGrowthData row) => (row.group_idx, row.level);

    protected override int GroupOf(StatGrowthData row) => row.group_idx;
}

/// <summary>The training rank runs from 1 to 30.</summary>
public sealed class TrainingRankTable : KeyedTable<int, TrainingRankTable.TrainingRankData>
{
    public sealed class TrainingRankData
    {
        public int rank;
        public int max_level;
        public List<StatParam> stat_list;
        public List<int> costume_index;
    }

    protected override int KeyOf(TrainingRankData row) => row.rank;
}

/// <summary>
/// One row per training stat; the account keeps its level as a mastery record of type TRAINING whose attr_idx is the row's idx.
/// </summary>
public sealed class TrainingStatTable : KeyedTable<int, TrainingStatTable.TrainingStatData>
{
    public sealed class TrainingStatData
    {
        public int idx;
        public Cost enhance_cost;
        public STAT_CATEGORY_TYPE weapon_type;
        public int open_rank;
        public int max_rank;
        public int max_enhance_level;
        public List<StatParam> rank_1_stats;
        public List<StatParam> rank_2_stats;
        public List<StatParam> rank_3_stats;
        public List<StatParam> rank_4_stats;
        public List<StatParam> rank_5_stats;
        public List<StatParam> rank_6_stats;
        public List<StatParam> rank_7_stats;
        public List<StatParam> rank_8_stats;
        public List<StatParam> rank_9_stats;
        public List<StatParam> rank_10_stats;
        public List<StatParam> rank_11_stats;
        public List<StatParam> rank_12_stats;
        public List<StatParam> rank_13_stats;
        public List<StatParam> rank_14_stats;
        public List<StatParam> rank_15_stats;
        public List<StatParam> rank_16_stats;
        public List<StatParam> rank_17_stats;
        public List<StatParam> rank_18_stats;
        public List<StatParam> rank_19_stats;
        public List<StatParam> rank_20_stats;
        public List<StatParam> rank_21_stats;
        public List<StatParam> rank_22_stats;
        public List<StatParam> rank_23_stats;
        public List<StatParam> rank_24_stats;
        public List<StatParam> rank_25_stats;
        public List<StatParam> rank_26_stats;
        public List<StatParam> rank_27_stats;
        public List<StatParam> rank_28_stats;
        public List<StatParam> rank_29_stats;
        public List<StatParam> rank_30_stats;
    }

    protected override int KeyOf(TrainingStatData row) => row.idx;
}

/// <summary>
/// One row per stat that the player enhances with a currency; the account keeps its level as a mastery record of type STAT whose
/// attr_idx is the row's idx.
/// </summary>
public sealed class StatEnhanceTable : KeyedTable<int, StatEnhanceTable.StatEnhanceData>
{
    public sealed class StatEnhanceData
    {
        public int idx;
        public List<StatParam> stats;
        public STAT_ENHANCE_TYPE enhance_type;
        public int cost_group;
        public int max_level;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public int name_idx;
        public string name;
        public int description_idx;
        public string description;
        public int order;
    }

    protected override int KeyOf(StatEnhanceData row) => row.idx;
}
