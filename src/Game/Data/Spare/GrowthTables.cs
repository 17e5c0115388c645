/*
 * Declares the rows for mastery and stat enhancement and for level-up rewards. MasteryEnhanceTable
 * and StatEnhanceSpecialTable are keyed by idx, the first spreading its levels across the fields
 * of one row. LevelupRewardTable and MasteryEnhanceCostTable instead hold one row for each pair of
 * values and are keyed by tuples. Costs, stats and rewards are lists, so one level can carry
 * several of them.
 */
namespace Quellmoor.Game;

/// <summary>Steps of evolution.</summary>
public enum EVOLUTION_TYPE
{
    /// <summary>
    /// The numbers in the names are one ahead of the values: EVOLUTION_1 is 0, EVOLUTION_8 is 7 and
    /// MAX is 8. A cast from a step number that counts from 1 must subtract 1 first.
    /// </summary>
    EVOLUTION_1, EVOLUTION_2, EVOLUTION_3, EVOLUTION_4, EVOLUTION_5, EVOLUTION_6, EVOLUTION_7, EVOLUTION_8, MAX,
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class MasteryEnhanceTable : KeyedTable<int, MasteryEnhanceTable.MasteryEnhanceData>
{
    public sealed class MasteryEnhanceData
    {
        public int idx;
        /// <summary>
        /// One declaration creates a hundred separate fields of the same type, one for each level
        /// from 1 to 100, with none for level 0. They are not an array, so picking a level by
        /// number needs a switch or reflection, and a level 101 would need a new field.
        /// </summary>
        public List<Stat>
            level_1, level_2, level_3, level_4, level_5, level_6, level_7, level_8, level_9, level_10,
            level_11, level_12, level_13, level_14, level_15, level_16, level_17, level_18, level_19, level_20,
            level_21, level_22, level_23, level_24, level_25, level_26, level_27, level_28, level_29, level_30,
            level_31, level_32, level_33, level_34, level_35, level_36, level_37, level_38, level_39, level_40,
            level_41, level_42, level_43, level_44, level_45, level_46, level_47, level_48, level_49, level_50,
            level_51, level_52, level_53, level_54, level_55, level_56, level_57, level_58, level_59, level_60,
            level_61, level_62, level_63, level_64, level_65, level_66, level_67, level_68, level_69, level_70,
            level_71, level_72, level_73, level_74, level_75, level_76, level_77, level_78, level_79, level_80,
            level_81, level_82, level_83, level_84, level_85, level_86, level_87, level_88, level_89, level_90,
            level_91, level_92, level_93, level_94, level_95, level_96, level_97, level_98, level_99, level_100;
    }

    protected override int KeyOf(MasteryEnhanceData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class LevelupRewardTable : PairKeyedTable<int, JOB_TYPE, LevelupRewardTable.LevelupRewardData>
{
    public sealed class LevelupRewardData
    {
        public int level;
        public JOB_TYPE job;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The second half of the key is a JOB_TYPE, so the same level can have one row for each job.
    /// </summary>
    protected override (int, JOB_TYPE) KeysOf(LevelupRewardData row) => (row.level, row.job);
}

/// <summary>Kept as data: nothing asks for it.</summary>
public sealed class MasteryEnhanceCostTable : PairKeyedTable<int, int, MasteryEnhanceCostTable.MasteryEnhanceCostData>
{
    public sealed class MasteryEnhanceCostData
    {
        public int grade;
        public int level;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// The grade comes first and the level second. Both are ints, so the compiler would not notice
    /// if they were swapped.
    /// </summary>
    protected override (int, int) KeysOf(MasteryEnhanceCostData row) => (row.grade, row.level);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class StatEnhanceSpecialTable : KeyedTable<int, StatEnhanceSpecialTable.StatEnhanceSpecialData>
{
    public sealed class StatEnhanceSpecialData
    {
        public int idx;
        /// <summary>
        /// Only a column: rows are still found by idx, so finding those of one evolution step means
        /// going through the rows.
        /// </summary>
        public EVOLUTION_TYPE evolution_type;
        public List<Cost> cost_list;
        public int level;
        public int name_idx;
        public string name;
        public int description_idx;
        public string description;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(StatEnhanceSpecialData row) => row.idx;
}
