/*
 * Declares the rows for world boss grades and the rewards for joining, ranking and scoring. The
 * first three tables are keyed by a grade or rank number, while WorldBossRewardTable is keyed by
 * idx and grouped by stage group.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WorldBossGradeTable : KeyedTable<int, WorldBossGradeTable.WorldBossGradeData>
{
    public sealed class WorldBossGradeData
    {
        public int grade;
        public int grade_bonus_percent;
    }

    protected override int KeyOf(WorldBossGradeData row) => row.grade;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WorldBossJoinRewardTable : KeyedTable<int, WorldBossJoinRewardTable.WorldBossJoinRewardData>
{
    public sealed class WorldBossJoinRewardData
    {
        public int grade;
        public List<Reward> reward_list;
        /// <summary>
        /// A score held as text must be parsed before it is compared, since as text "9" sorts after
        /// "10".
        /// </summary>
        public string require_score;
        public string grade_text;
    }

    protected override int KeyOf(WorldBossJoinRewardData row) => row.grade;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WorldBossRankRewardTable : KeyedTable<int, WorldBossRankRewardTable.WorldBossRankRewardData>
{
    public sealed class WorldBossRankRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The key is a single rank and the row has no upper or lower bound, so it does not describe a
    /// span of ranks by itself.
    /// </summary>
    protected override int KeyOf(WorldBossRankRewardData row) => row.rank;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WorldBossRewardTable : GroupedTable<int, int, WorldBossRewardTable.WorldBossRewardData>
{
    public sealed class WorldBossRewardData
    {
        public int idx;
        public int stage_group_idx;
        public string require_battle_point;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(WorldBossRewardData row) => row.idx;

    /// <summary>
    /// Rows with the same stage_group_idx form one group, so the reward steps of a stage group can
    /// be taken together while idx still finds a single one.
    /// </summary>
    protected override int GroupOf(WorldBossRewardData row) => row.stage_group_idx;
}
