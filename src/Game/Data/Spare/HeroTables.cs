/*
 * Declares the rows for hero grades, class skill levels and slots, and the costs of acquiring,
 * enhancing and ranking up skills. Where one number settles the row, the table derives from
 * KeyedTable and returns that number, be it a grade, a rank or a skill_idx. Where the cost or
 * unlock also depends on a level or rank, the table derives from PairKeyedTable and KeysOf returns
 * both columns. The pairs are all of ints, so their order is held only by the code.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class HeroGradeTable : KeyedTable<int, HeroGradeTable.HeroGradeData>
{
    public sealed class HeroGradeData
    {
        public int grade;
        public Cost cost_piece_item;
    }

    protected override int KeyOf(HeroGradeData row) => row.grade;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ClassSkillLevelTable : KeyedTable<int, ClassSkillLevelTable.ClassSkillLevelData>
{
    public sealed class ClassSkillLevelData
    {
        public int rank;
        public List<int> skill_levels;
    }

    /// <summary>
    /// The rank is the key, and skill_levels holds several values for that one rank.
    /// </summary>
    protected override int KeyOf(ClassSkillLevelData row) => row.rank;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ClassSkillSlotTable : PairKeyedTable<int, int, ClassSkillSlotTable.ClassSkillSlotData>
{
    public sealed class ClassSkillSlotData
    {
        public int idx;
        public int level;
        public int unlock_rank;
        public int grade_rank;
    }

    /// <summary>
    /// Only idx and level form the key; unlock_rank and grade_rank are values read from the row
    /// once it is found.
    /// </summary>
    protected override (int, int) KeysOf(ClassSkillSlotData row) => (row.idx, row.level);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class SkillAcquireTable : KeyedTable<int, SkillAcquireTable.SkillAcquireData>
{
    public sealed class SkillAcquireData
    {
        public int skill_idx;
        public List<JOB_TYPE> require_job;
        public int require_level;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// One row covers a skill, with its jobs, level and costs together. SkillAcquireCostTable below
    /// splits its costs by rank and so needs a second key.
    /// </summary>
    protected override int KeyOf(SkillAcquireData row) => row.skill_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class SkillAcquireCostTable : PairKeyedTable<int, int, SkillAcquireCostTable.SkillAcquireCostData>
{
    public sealed class SkillAcquireCostData
    {
        public int skill_idx;
        public int rank;
        public List<Cost> cost_list;
    }

    protected override (int, int) KeysOf(SkillAcquireCostData row) => (row.skill_idx, row.rank);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class SkillEnhanceCostTable : PairKeyedTable<int, int, SkillEnhanceCostTable.SkillEnhanceCostData>
{
    public sealed class SkillEnhanceCostData
    {
        public int group;
        public int level;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// Despite its name, group is simply the first half of the pair. The table does not derive from
    /// a grouped base, so it offers no GroupOf.
    /// </summary>
    protected override (int, int) KeysOf(SkillEnhanceCostData row) => (row.group, row.level);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class SkillRankCostTable : PairKeyedTable<int, int, SkillRankCostTable.SkillRankCostData>
{
    public sealed class SkillRankCostData
    {
        public int skill_idx;
        public int rank;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// This has the same key and columns as SkillAcquireCostTable, but it is a separate row type,
    /// so rows of one cannot be passed as the other.
    /// </summary>
    protected override (int, int) KeysOf(SkillRankCostData row) => (row.skill_idx, row.rank);
}
