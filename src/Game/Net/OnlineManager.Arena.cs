/*
 * Asks the server for arena rankings, targets and history, and reports how a battle ended. The
 * three list requests take the callback of whoever asks, while the player's own ranking and a
 * battle result come back to private handlers here. Those two handlers write the player's
 * ArenaInfo into UserManager's ContentsInfo. A battle result also needs the win flag kept on this
 * object from sending until the answer.
 */
namespace Quellmoor.Game;

/// <summary>Battles against the teams of other players.</summary>
public sealed partial class OnlineManager
{
    /// <summary>The answer to a result does not say who won.</summary>
    private int _latestBattleWinFlag;

    // Callbacks pass the answers to these requests on to the handlers of the same names.

    public void SendGetArenaRankList(int page, int countPerPage, Action<NetGetArenaRankList> callback) =>
        New<NetGetArenaRankList>().Send(page, countPerPage, callback);

    public void SendGetArenaTargetList(Action<NetGetArenaTargetList> callback) => New<NetGetArenaTargetList>().Send(callback);

    public void SendGetArenaHistoryList(Action<NetGetArenaHistoryList> callback) => New<NetGetArenaHistoryList>().Send(callback);

    public void OnReceiveGetArenaRankList(NetGetArenaRankList ev) { }

    public void OnReceiveGetArenaTargetList(NetGetArenaTargetList ev) => Finish(ev);

    public void OnReceiveGetArenaHistoryList(NetGetArenaHistoryList ev) => Finish(ev);

    public void SendGetMyArenaRankingAndScore() => New<NetGetMyArenaRankingAndScore>().Send(OnReceiveGetMyArenaRankingAndScore);

    public void SendSubmitArenaBattleResult(long targetPid, int winFlag, int arenaBattleCount, string myBattlePoint)
    {
        // Stored before the request goes out, because the handler of the answer reads it to tell a
        // win from a loss.
        _latestBattleWinFlag = winFlag;
        New<NetSubmitArenaBattleResult>().Send(targetPid, winFlag, arenaBattleCount, myBattlePoint, OnReceiveSubmitArenaBattleResult);
    }

    private void OnReceiveGetMyArenaRankingAndScore(NetGetMyArenaRankingAndScore ev)
    {
        if (ev.IsOk)
        {
            // Without a snapshot in the answer the field is null, and ToBigInteger is called on
            // null.
            var power = (ev.playerSnapshot?.battle_point).ToBigInteger();
            UserManager.Instance.ContentsInfo.Arena = new ArenaInfo(ev.ranking, ev.score, power, Clock.UtcNow);
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.RANK);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
    }

    private void OnReceiveSubmitArenaBattleResult(NetSubmitArenaBattleResult ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            // Taken before Apply and before the new ArenaInfo is stored, since the gain is the new
            // score minus this one: 1200 before and 1215 in the answer show as 15.
            var before = user.ContentsInfo.ArenaNotUpdate;
            EntityArenaWorld.ShowResult(ev, ev.arenaRankData.score - before.score, isWon: _latestBattleWinFlag != 0);
            user.Apply(ev);
            // Only rank, score and time are replaced; the copy keeps everything else from before,
            // as this handler takes no new power.
            user.ContentsInfo.Arena = before with { rank = ev.updatedRanking, score = ev.arenaRankData.score, timeUpdated = Clock.UtcNow };
        }
        else
        {
            LogWarning(ev.resultCode);
            RecoverStage();
        }
    }
}
