/*
 * Declares the rows for daily challenges, their stages, entry costs, buffs and debuffs, and for
 * the longer challenges and the maze. Tables with one key override KeyOf and return one int
 * column, which is not always an idx: the daily challenge uses stage_idx and its cost table uses
 * try_count. ChallengeRewardTable and MazeTable need two columns to tell rows apart, so they
 * derive from PairKeyedTable and return a tuple from KeysOf. Rewards and costs are held as Reward
 * and Cost values inside the rows.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyChallengeTable : KeyedTable<int, DailyChallengeTable.DailyChallengeData>
{
    public sealed class DailyChallengeData
    {
        public int stage_idx;
        public int actor_status;
        public List<Reward> reward_1;
        public List<Reward> reward_2;
        public List<Reward> reward_3;
    }

    /// <summary>
    /// The stage number is the key, so a row is looked up by stage and the table has no separate
    /// idx column.
    /// </summary>
    protected override int KeyOf(DailyChallengeData row) => row.stage_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyChallengeStageTable : KeyedTable<int, DailyChallengeStageTable.DailyChallengeStageData>
{
    public sealed class DailyChallengeStageData
    {
        public int idx;
        public string bg_name;
        public STAGE_TYPE stage_type;
        /// <summary>
        /// Monsters are plain ints here, while monster_group_list below holds MonsterGroupParam
        /// values and the bosses sit in three separate int fields.
        /// </summary>
        public List<int> monster_list;
        public int boss_1;
        public int boss_2;
        public int boss_3;
        public List<MonsterGroupParam> monster_group_list;
        /// <summary>
        /// Reward lists are numbered from 0 in this row, whereas DailyChallengeData starts at
        /// reward_1, so the two sets do not line up one for one.
        /// </summary>
        public List<Reward> reward_0;
        public List<Reward> reward_1;
        public List<Reward> reward_2;
        public List<Reward> reward_3;
        public string bgm_idx;
    }

    protected override int KeyOf(DailyChallengeStageData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyChallengeCostTable : KeyedTable<int, DailyChallengeCostTable.DailyChallengeCostData>
{
    public sealed class DailyChallengeCostData
    {
        public int try_count;
        public Cost enter_cost;
    }

    /// <summary>
    /// Rows are found by the number of tries, so a price that changes with the count needs one row
    /// for each count.
    /// </summary>
    protected override int KeyOf(DailyChallengeCostData row) => row.try_count;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyChallengeBuffTable : KeyedTable<int, DailyChallengeBuffTable.DailyChallengeBuffData>
{
    public sealed class DailyChallengeBuffData
    {
        public int idx;
        public string name;
        public string description;
    }

    protected override int KeyOf(DailyChallengeBuffData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyChallengeDebuffTable : KeyedTable<int, DailyChallengeDebuffTable.DailyChallengeDebuffData>
{
    public sealed class DailyChallengeDebuffData
    {
        public int idx;
        public string name;
        public string description;
    }

    protected override int KeyOf(DailyChallengeDebuffData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ChallengeTable : KeyedTable<int, ChallengeTable.ChallengeData>
{
    public sealed class ChallengeData
    {
        public int idx;
        public int name_idx;
        public int description_idx;
        /// <summary>
        /// Stored as an int, not a bool, so code that reads it has to compare it with a number.
        /// </summary>
        public int disabled;
        public int challengeable_days;
        public int rewardable_days;
    }

    protected override int KeyOf(ChallengeData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ChallengeRewardTable : PairKeyedTable<int, int, ChallengeRewardTable.ChallengeRewardData>
{
    public sealed class ChallengeRewardData
    {
        public int challenge_idx;
        public int reward_step;
        public int medal_require;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// Order matters in the tuple: the challenge comes first and the step second. Both are ints, so
    /// swapping them would still compile but would look up (2, 1) where (1, 2) was meant.
    /// </summary>
    protected override (int, int) KeysOf(ChallengeRewardData row) => (row.challenge_idx, row.reward_step);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class MazeTable : PairKeyedTable<int, int, MazeTable.MazeData>
{
    public sealed class MazeData
    {
        public int difficulty;
        public int floor;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The same floor number can occur under several difficulties, for example (1, 5) and (2, 5),
    /// because the two columns form the key together.
    /// </summary>
    protected override (int, int) KeysOf(MazeData row) => (row.difficulty, row.floor);
}
