/*
 * Sends the requests of the co-op dungeons and takes in their answers: entering, reporting a
 * score, and reading the ranks of players and servers. Each request is a packet from New whose
 * Send gets the arguments and the handler for the answer. Entering and asking for the own server
 * rank name a private handler here, while the other requests take a callback from the caller. The
 * rank handlers go through Finish; entering and clearing branch on the result themselves.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Dungeons whose boss many fight at once.</summary>
public sealed partial class OnlineManager
{
    public void SendEnterCoopDungeon(int coopDungeonIdx)
    {
        // Set before sending, because the answer handler gives Enter only the player list and not
        // the index. A refused entry does not reset it.
        EntityCoopWorld.CoopDungeonIdx = coopDungeonIdx;
        New<NetEnterCoopDungeon>().Send(coopDungeonIdx, OnReceiveEnterCoopDungeon);
    }

    /// <summary>The callback passes the answer on to <see cref="OnReceiveClearCoopDungeon"/>.</summary>
    public void SendClearCoopDungeon(int coopDungeonIdx, BigInteger score, Action<NetClearCoopDungeon> callback) =>
        New<NetClearCoopDungeon>().Send(coopDungeonIdx, score.ToString(CultureInfo.InvariantCulture), callback);

    // Callbacks pass the answers to these requests on to the handlers of the same names.

    public void SendGetMyCoopRank(int coopDungeonIdx, Action<NetGetMyCoopRank> callback) => New<NetGetMyCoopRank>().Send(coopDungeonIdx, callback);

    public void SendGetMyCoopServerRank(int coopDungeonIdx) => New<NetGetMyCoopServerRank>().Send(coopDungeonIdx, OnReceiveGetMyCoopServerRank);

    public void SendGetCoopRankList(int coopDungeonIdx, int page, int countPerPage, Action<NetGetCoopRankList> callback) =>
        New<NetGetCoopRankList>().Send(coopDungeonIdx, page, countPerPage, callback);

    public void SendGetCoopServerRankList(int coopDungeonIdx, int page, int countPerPage, Action<NetGetCoopServerRankList> callback) =>
        New<NetGetCoopServerRankList>().Send(coopDungeonIdx, page, countPerPage, callback);

    public void OnReceiveGetMyCoopRank(NetGetMyCoopRank ev) => Finish(ev, () => UserManager.Instance.ApplyCoopRankInfoData(ev.rankInfo));

    /// <summary>
    /// Finish gets no action here, so the ranks are not stored; a caller who wants them reads the
    /// answer in the callback.
    /// </summary>
    public void OnReceiveGetCoopRankList(NetGetCoopRankList ev) => Finish(ev);

    public void OnReceiveGetCoopServerRankList(NetGetCoopServerRankList ev) => Finish(ev);

    public void OnReceiveClearCoopDungeon(NetClearCoopDungeon ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            Log.Info($"Rank: {ev.updatedRank}, Total score: {ev.updatedScore}");
            // The rank and score shown are those of the answer, not the score that was sent. The
            // score went out as culture-invariant text and is turned back into a BigInteger here.
            EntityCoopWorld.ShowResult(ev.updatedRank, ev.updatedScore.ToBigInteger());
        }
        else
        {
            LogWarning(ev.resultCode);
            // ShowResult is not reached on a refusal, so the stage is recovered here instead.
            RecoverStage();
        }
    }

    private void OnReceiveGetMyCoopServerRank(NetGetMyCoopServerRank ev) =>
        Finish(ev, () => UserManager.Instance.ApplyCoopServerRankInfoData(ev.serverRankInfo));

    private void OnReceiveEnterCoopDungeon(NetEnterCoopDungeon ev)
    {
        // A dungeon that is off schedule is told to the player and not logged; any other refusal
        // is only logged.
        if (ev.IsOk)
            EntityCoopWorld.Enter(ev.gamePlayerInfoList);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_ON_SCHEDULE)
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        else
            LogWarning(ev.resultCode);
    }
}
