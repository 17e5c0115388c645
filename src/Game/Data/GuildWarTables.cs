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
