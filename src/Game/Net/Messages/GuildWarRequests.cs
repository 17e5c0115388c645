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

    /// <summary>Makes the battles the same for every member who watches them.</summary>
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

    /// <summary>How many saw that side win that battle; both count from 0.</summary>
    public ref int GetWins(int battle, int side)
    {
        switch (battle * GUILD_WAR.CAMP_NUM + side)
        {
            case 0: return ref battle_1_win_1;
            case 1: return ref battle_1_win_2;
            case 2: return ref battle_2_win_1;
            case 3: return ref battle_2_win_2;
            case 4: return ref battle_3_win_1;
            case 5: return ref battle_3_win_2;
            case 6: return ref battle_4_win_1;
            case 7: return ref battle_4_win_2;
            case 8: return ref battle_5_win_1;
            default: return ref battle_5_win_2;
        }
    }
}

/// <summary>A guild's place among all that fought in the last wars.</summary>
public sealed class NetGuildWarRankInfo
{
    public long guild_id;
    public int score;
    public int rank;
}

/// <summary>How the player's guild stands in the war.</summary>
public sealed class NetGuildWarGetBaseData : NetRequest<NetGuildWarGetBaseData>
{
    public NetGuildWarRankData? guildWarRank;
    public int rank;

    public void Send(Action<NetGuildWarGetBaseData> callback) => Send("guildWarGetBaseData", callback);
}

/// <summary>A match with both guilds, in the order of its sides, and who fights for them.</summary>
public sealed class NetGuildWarGetMatchData : NetRequest<NetGuildWarGetMatchData>
{
    public NetGuildWarMatchData? guildWarMatch;
    public List<NetGuildData> guildList;
    public List<long> pidList1;
    public List<long> pidList2;

    public void Send(long in_matchSerialCode, Action<NetGuildWarGetMatchData> callback) =>
        Send("guildWarGetMatchData", callback, ("matchSerialCode", in_matchSerialCode));
}

/// <summary>The teams of some who fight for one of the guilds.</summary>
public sealed class NetGuildWarGetPlayerData : NetRequest<NetGuildWarGetPlayerData>
{
    public List<NetGuildWarPlayerData> guildWarPlayerList;
    public List<NetPlayerOverviewData> playerOverviewList;

    public void Send(long in_matchSerialCode, long in_targetGuildId, List<long> in_pidList, Action<NetGuildWarGetPlayerData> callback) =>
        Send("guildWarGetPlayerData", callback,
            ("matchSerialCode", in_matchSerialCode), ("targetGuildId", in_targetGuildId), ("pidList", ToArray(in_pidList)));
}

/// <summary>A page of the ranking, which begins with 1.</summary>
public sealed class NetGuildWarGetRankList : NetRequest<NetGuildWarGetRankList>
{
    public List<NetGuildWarRankInfo> guildWarRankInfoList;
    public List<NetGuildData> guildList;
    public int page;
    public int maxPage;

    public void Send(int in_page, int in_countPerPage, Action<NetGuildWarGetRankList> callback) =>
        Send("guildWarGetRankList", callback, ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>Enters the guild with 1.</summary>
public sealed class NetGuildWarUpdateParticipationState : NetRequest<NetGuildWarUpdateParticipationState>
{
    public int state;

    public void Send(int in_state, Action<NetGuildWarUpdateParticipationState> callback) =>
        Send("guildWarUpdateParticipationState", callback, ("state", in_state));
}

/// <summary>Sends the player's team as it is now.</summary>
public sealed class NetGuildWarUpdatePlayerSnapshotData : NetRequest<NetGuildWarUpdatePlayerSnapshotData>
{
    public void Send(long in_matchSerialCode, string in_battlePoint, Action<NetGuildWarUpdatePlayerSnapshotData> callback) =>
        Send("guildWarUpdatePlayerSnapshotData", callback, ("matchSerialCode", in_matchSerialCode), ("battlePoint", in_battlePoint));
}

/// <summary>
/// Gives each of the players a battle and a place there; −1 and −1 take it out. Whoever held such a place has none afterwards.
/// </summary>
public sealed class NetGuildWarUpdateFormationData : NetRequest<NetGuildWarUpdateFormationData>
{
    /// <summary>The members who were sent, the first one first.</summary>
    public List<long> pidList;

    public void Send(
        long in_matchSerialCode, List<long> in_pidList, List<int> in_battleOrderList, List<int> in_battleFormationList,
        Action<NetGuildWarUpdateFormationData> callback) =>
        Send("guildWarUpdateFormationData", callback,
            ("matchSerialCode", in_matchSerialCode), ("pidList", ToArray(in_pidList)), ("battleOrderList", ToArray(in_battleOrderList)),
            ("battleFormationList", ToArray(in_battleFormationList)));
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
