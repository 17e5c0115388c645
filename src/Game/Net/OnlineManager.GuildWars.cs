/*
 * Talks to the server about the guild war: base data, matches, players, ranks, participation,
 * teams and battle results. The answers handled here end up in GuildWarHandler, from which notices
 * and screens are refreshed. IsGuildWarRefused is the shared gate of three handlers, which return
 * at once when it says true, as the refusal has then been logged. The base data handler checks the
 * result itself, because there a missing entry is a normal answer. RankData has to be loaded
 * before a participation state can be stored in it.
 */
namespace Quellmoor.Game;

/// <summary>The war of guilds.</summary>
public sealed partial class OnlineManager
{
    /// <summary>
    /// A caller who gives a callback has to pass the answer to OnReceiveGuildWarGetBaseData for the
    /// rank data to be set.
    /// </summary>
    public static void SendGuildWarGetBaseData(Action<NetGuildWarGetBaseData>? callback = null) =>
        New<NetGuildWarGetBaseData>().Send(callback ?? Instance.OnReceiveGuildWarGetBaseData);

    public static void SendGuildWarGetMatchData(long matchSerialCode, Action<NetGuildWarGetMatchData> callback) =>
        New<NetGuildWarGetMatchData>().Send(matchSerialCode, callback);

    public static void SendGuildWarGetPlayerData(
        long matchSerialCode, long targetGuildId, List<long> pidList, Action<NetGuildWarGetPlayerData> callback) =>
        New<NetGuildWarGetPlayerData>().Send(matchSerialCode, targetGuildId, pidList, callback);

    public static void SendGuildWarGetRankList(int page, int countPerPage, Action<NetGuildWarGetRankList> callback) =>
        New<NetGuildWarGetRankList>().Send(page, countPerPage, callback);

    public static void SendGuildWarUpdateParticipationState(int state) =>
        New<NetGuildWarUpdateParticipationState>().Send(state, Instance.OnReceiveGuildWarUpdateParticipationState);

    public static void SendGuildWarUpdatePlayerSnapshotData(
        long matchSerialCode, string battlePoint, Action<NetGuildWarUpdatePlayerSnapshotData> callback) =>
        New<NetGuildWarUpdatePlayerSnapshotData>().Send(matchSerialCode, battlePoint, callback);

    /// <summary>Arranges the teams. The answer names the players only: where they were sent is kept until then.</summary>
    public static void SendGuildWarUpdateFormationData(
        long matchSerialCode, List<long> pidList, List<int> battleOrderList, List<int> battleFormationList) =>
        New<NetGuildWarUpdateFormationData>().Send(
            matchSerialCode, pidList, battleOrderList, battleFormationList,
            ev => OnReceiveGuildWarUpdateFormationData(ev, battleOrderList, battleFormationList));

    /// <summary>The callback passes the answer on to <see cref="OnReceiveGuildWarReportBattleResult"/>.</summary>
    public static void SendGuildWarReportBattleResult(
        long matchSerialCode, int battleResult1, int battleResult2, int battleResult3, int battleResult4, int battleResult5,
        Action<NetGuildWarReportBattleResult> callback) =>
        New<NetGuildWarReportBattleResult>().Send(
            matchSerialCode, battleResult1, battleResult2, battleResult3, battleResult4, battleResult5, callback);

    /// <summary>Whether the war refuses it. The player hears it when it is in another phase.</summary>
    public static bool IsGuildWarRefused(int resultCode)
    {
        // OK is the only code that gives false. Any other code is logged below, so callers need
        // not log it again.
        if (resultCode == (int)RESULT_CODE.OK)
            return false;
        if (resultCode == (int)RESULT_CODE.ERR_NOT_ON_SCHEDULE)
            UiUtil.SetSimpleMessage(StringId.NOT_NOW);
        LogWarning(resultCode);
        return true;
    }

    public void OnReceiveGuildWarGetBaseData(NetGuildWarGetBaseData ev)
    {
        (GuildWarHandler.RankData, GuildWarHandler.Rank) = ev.IsOk ? (ev.guildWarRank, ev.rank) : (null, 0);
        // A missing entry is not logged. As on any refusal, the line above has then set RankData
        // to null and Rank to 0, so an old rank does not linger.
        if (!ev.IsOk && ev.resultCode != (int)RESULT_CODE.ERR_NOT_EXIST)
            LogWarning(ev.resultCode);
        // Refreshed after a refusal too, since the cleared data can change the notice; the refresh
        // event is raised only for new data.
        GuildWarHandler.RefreshNotification();
        if (ev.IsOk)
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>Notes that the player's battles count now.</summary>
    public void OnReceiveGuildWarReportBattleResult(NetGuildWarReportBattleResult ev)
    {
        // Stands before the gate, which would only log this code. A late battle gets its own
        // message here and then still ends at the refusal below.
        if (ev.resultCode == (int)RESULT_CODE.ERR_TIME_EXPIRED)
            UiUtil.TellLateBattle();
        if (IsGuildWarRefused(ev.resultCode))
            return;
        // Marked at once, so the player's entry is right while the match data requested below is
        // still on its way.
        if (GuildWarHandler.FindWarPlayer(UserManager.Instance.Pid, isMyGuild: true) is { } me)
            me.result_flag = 1;
        GuildWarHandler.RequestMatchData();
    }

    private void OnReceiveGuildWarUpdateParticipationState(NetGuildWarUpdateParticipationState ev)
    {
        if (IsGuildWarRefused(ev.resultCode))
            return;
        // Without rank data there is nothing to write the state into, so the base data is loaded
        // instead, and its handler does the refreshing that is skipped here.
        if (GuildWarHandler.RankData is not { } rank)
        {
            SendGuildWarGetBaseData();
            return;
        }
        rank.state = ev.state;
        GuildWarHandler.RefreshNotification();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    private static void OnReceiveGuildWarUpdateFormationData(
        NetGuildWarUpdateFormationData ev, List<int> battleOrderList, List<int> battleFormationList)
    {
        if (IsGuildWarRefused(ev.resultCode))
            return;
        // The players come from the answer, the orders and formations from the request. The
        // waiting callback holds the caller's own two lists, so the caller must not change them
        // before the answer is in.
        GuildWarFormation.Place(GuildWarHandler.MyWarPlayers.Values, ev.pidList, battleOrderList, battleFormationList);
        UiUtil.RefreshGuildWarTeams();
    }
}
