namespace Quellmoor.Game;

/// <summary>A guild in the war of guilds; without a match its code is 0.</summary>
public sealed class NetGuildWarRankData : NetData
{
    public long guild_id;
    public int score;

    /// <summary>Not 0 once it takes part.</summary>
    public int state;

    public long match_serial_code;
    public int valid;
}

/// <summary>Two guilds and their five battles: how many members saw each side win.</summary>
public sealed class NetGuildWarMatchData : NetData
{
    public long serial_code;
    public long guild_id_1;
    public long guild_id_2;
    public int day;

    /// <summary>With it every member sees the same battles.</summary>
    public int seed;

    public int score_1;
    public int score_2;
    public int battle_1_win_1;
    public int battle_1_win_2;
    public int battle_2_win_1;
    public int battle_2_win_2;
    public int battle_3_win_1;
    public int battle_3_win_2;
    public int battle_4_win_1;
    public int battle_4_win_2;
    public int battle_5_win_1;
    public int battle_5_win_2;
}

/// <summary>Which side won each of the five battles: 1, 2, or 0 for neither.</summary>
public sealed class NetGuildWarReportBattleResult : NetRequest<NetGuildWarReportBattleResult>
{
    public void Send(
        long in_matchSerialCode, int in_battleResult1, int in_battleResult2, int in_battleResult3, int in_battleResult4,
        int in_battleResult5, Action<NetGuildWarReportBattleResult> callback) =>
        Send("guildWarReportBattleResult", callback,
            ("matchSerialCode", in_matchSerialCode), ("battleResult1", in_battleResult1), ("battleResult2", in_battleResult2),
            ("battleResult3", in_battleResult3), ("battleResult4", in_battleResult4), ("battleResult5", in_battleResult5));
}
