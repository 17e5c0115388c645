namespace Quellmoor.Game;

/// <summary>A guild; with the number 0 it is none.</summary>
public sealed class NetGuildData : NetData
{
    public long guild_id;
    public string name = "";
    public int mark;
    public DateTime reg_date;
    public int type;
    public int state;
    public int guilddb_idx;
    public int logdb_idx;
    public long master_pid;
    public string master_name = "";
    public DateTime master_last_play_date;
    public string greet_message = "";
    public int member_num;
    public int member_max;
    public int join_type;
    public int rand_key;
    public string score_guild_boss = "";
    public string total_atk = "";
    public int exp;
}

/// <summary>A guild's place among all guilds; below 1 it has none.</summary>
public sealed class NetGuildRankInfo
{
    public long guild_id;
    public string score = "";
    public int rank;
}

/// <summary>How a member fought today against the boss of its guild.</summary>
public sealed class NetGuildBossRecordData : NetData
{
    public long pid;
    public int stage_group_idx;
    public DateTime last_join_date;
    public DateTime join_reward_date;
    public string high_score = "";
    public int last_clear_stage;
}
