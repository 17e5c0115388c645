/*
 * Asks the server for the rank boards and takes in the answers. Each request casts its RANK_TYPE
 * to int and hands the answer to a callback. Only SendGetAtkRank may go without one, as it does at
 * sign-in, and OnReceiveGetAtkRank then takes the answer. That handler is also the only one here
 * that writes to the account.
 */
namespace Quellmoor.Game;

/// <summary>The boards on which players are ranked.</summary>
public sealed partial class OnlineManager
{
    // Callbacks pass the answers to these requests on to the handlers of the same names.

    public void SendGetAtkRank(RANK_TYPE rankType, Action<NetGetAtkRank>? callback = null) =>
        New<NetGetAtkRank>().Send(UserManager.Instance.Pid, (int)rankType, callback ?? OnReceiveGetAtkRank);

    public void SendGetRankList(int groupIdx, int page, RANK_TYPE rankType, Action<NetGetRankList> callback) =>
        New<NetGetRankList>().Send(groupIdx, page, (int)rankType, callback);

    /// <summary>
    /// The rank type goes first here, but last in SendGetRankList. As it is sent as an int, swapped
    /// arguments to Send could still compile.
    /// </summary>
    public void SendGetRankList2(RANK_TYPE rankType, int groupIdx, int page, int countPerPage, Action<NetGetRankList2> callback) =>
        New<NetGetRankList2>().Send((int)rankType, groupIdx, page, countPerPage, callback);

    public void SendGetTopRankerNameList(RANK_TYPE rankType, int groupIdx, Action<NetGetTopRankerNameList> callback) =>
        New<NetGetTopRankerNameList>().Send((int)rankType, groupIdx, callback);

    public void OnReceiveGetAtkRank(NetGetAtkRank ev) => Finish(ev, () =>
    {
        var user = UserManager.Instance;
        user.ApplyRankInfo(ev.rankType, ev.rank, ev.score);
        user.ApplyPlayerOverViewData(ev.playerOverviewInfo);
        // Comes last, so that whoever reacts to it finds the new rank and score.
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.RANK);
    });

    public void OnReceiveGetRankList(NetGetRankList ev) => Finish(ev);

    public void OnReceiveGetRankList2(NetGetRankList2 ev) => Finish(ev);

    public void OnReceiveGetTopRankerNameList(NetGetTopRankerNameList ev) { }
}
