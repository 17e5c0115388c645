namespace Quellmoor.Game;

/// <summary>Raids played in rooms.</summary>
public sealed class RaidTable : KeyedTable<int, RaidTable.RaidData>
{
    public sealed class RaidData
    {
        public int idx;
        public int required_level;
        public List<Reward> limited_reward_list;
        public List<Reward> reward_list;
        public string bg_name;
        public string name;
        public int name_idx;
        public int limit_time_sec;
        public STAGE_TYPE stage_type;
        public string bgm;
        public string start_date;
        public string end_date;
    }

    protected override int KeyOf(RaidData row) => row.idx;
}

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

    protected override int GroupOf(WorldBossRewardData row) => row.stage_group_idx;
}
