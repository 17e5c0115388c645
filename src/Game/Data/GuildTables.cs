namespace Quellmoor.Game;

/// <summary>Guild levels by experience.</summary>
public sealed class GuildLevelTable : KeyedTable<int, GuildLevelTable.GuildLevelData>
{
    public sealed class GuildLevelData
    {
        public int level;
        public string max_exp;
    }

    protected override int KeyOf(GuildLevelData row) => row.level;
}

/// <summary>The marks a guild can choose.</summary>
public sealed class GuildMarkTable : KeyedTable<int, GuildMarkTable.GuildMarkData>
{
    public sealed class GuildMarkData
    {
        public int idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(GuildMarkData row) => row.idx;
}

/// <summary>Which boss the guild fights on which day of the week.</summary>
public sealed class GuildBossScheduleTable : KeyedTable<int, GuildBossScheduleTable.GuildBossScheduleData>
{
    public sealed class GuildBossScheduleData
    {
        public int idx;
        public int week_day;
        public int stage_group_idx;
        public int stage_idx;
        public int ticket_group_idx;
    }

    protected override int KeyOf(GuildBossScheduleData row) => row.idx;
}

/// <summary>Score steps of the guild boss.</summary>
public sealed class GuildBossRewardTable : GroupedTable<int, int, GuildBossRewardTable.GuildBossRewardData>
{
    public sealed class GuildBossRewardData
    {
        public int idx;
        public int stage_group_idx;
        public string require_battle_point;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(GuildBossRewardData row) => row.idx;

    protected override int GroupOf(GuildBossRewardData row) => row.stage_group_idx;
}

/// <summary>Participation grades of a guild boss battle and their rewards.</summary>
public sealed class GuildBossJoinRewardTable : KeyedTable<int, GuildBossJoinRewardTable.GuildBossJoinRewardData>
{
    public sealed class GuildBossJoinRewardData
    {
        public int grade;
        public List<Reward> reward_list;
        public string require_score;
        public string grade_text;
    }

    protected override int KeyOf(GuildBossJoinRewardData row) => row.grade;
}

/// <summary>Rewards by the guild's place among guilds in the guild boss.</summary>
public sealed class GuildBossRankRewardTable : KeyedTable<int, GuildBossRankRewardTable.GuildBossRankRewardData>
{
    public sealed class GuildBossRankRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(GuildBossRankRewardData row) => row.rank;
}
