namespace Quellmoor.Game;

/// <summary>The phases of a guild war.</summary>
public enum GUILD_WAR_SCHEDULE_TYPE
{
    NONE, BEGIN, MATCH, DATA1, DATA2, READY, FIGHT, SCORE,
}

/// <summary>What brings points in a guild war.</summary>
public enum GUILD_WAR_SCORE_TYPE
{
    WIN = 1, LOSE, DRAW, BYE, WIN_BATTLE, LOSE_BATTLE, DRAW_BATTLE,
}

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

/// <summary>The weekly phases of the guild war.</summary>
public sealed class GuildWarScheduleTable : KeyedTable<int, GuildWarScheduleTable.GuildWarScheduleData>
{
    public sealed class GuildWarScheduleData
    {
        public int idx;
        public int weekday;
        public int hours;
        public int minutes;
        public GUILD_WAR_SCHEDULE_TYPE schedule_type;
    }

    protected override int KeyOf(GuildWarScheduleData row) => row.idx;
}

/// <summary>Points of the guild war.</summary>
public sealed class GuildWarScoreTable : KeyedTable<GUILD_WAR_SCORE_TYPE, GuildWarScoreTable.GuildWarScoreData>
{
    public sealed class GuildWarScoreData
    {
        public GUILD_WAR_SCORE_TYPE type;
        public int score;
    }

    protected override GUILD_WAR_SCORE_TYPE KeyOf(GuildWarScoreData row) => row.type;
}

/// <summary>Guild war rewards by rank bracket.</summary>
public sealed class GuildWarRankRewardTable : KeyedTable<int, GuildWarRankRewardTable.GuildWarRankRewardData>
{
    public sealed class GuildWarRankRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(GuildWarRankRewardData row) => row.rank;
}

/// <summary>What an arena battle costs.</summary>
public sealed class ArenaBattleCostTable : KeyedTable<int, ArenaBattleCostTable.ArenaBattleCostData>
{
    public sealed class ArenaBattleCostData
    {
        public int idx;
        public List<Cost> cost_list;
    }

    protected override int KeyOf(ArenaBattleCostData row) => row.idx;
}

/// <summary>Arena rewards of a day by rank.</summary>
public sealed class ArenaDailyRewardTable : KeyedTable<int, ArenaDailyRewardTable.ArenaDailyRewardData>
{
    public sealed class ArenaDailyRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(ArenaDailyRewardData row) => row.rank;
}

/// <summary>Arena rewards of a season by rank.</summary>
public sealed class ArenaSeasonRewardTable : KeyedTable<int, ArenaSeasonRewardTable.ArenaSeasonRewardData>
{
    public sealed class ArenaSeasonRewardData
    {
        public int rank;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(ArenaSeasonRewardData row) => row.rank;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class GuildBossGradeTable : KeyedTable<int, GuildBossGradeTable.GuildBossGradeData>
{
    public sealed class GuildBossGradeData
    {
        public int grade;
        public int grade_bonus_percent;
    }

    protected override int KeyOf(GuildBossGradeData row) => row.grade;
}
