/*
 * Reports progress on event quests and claims their rewards, singly, all at once, or for the
 * completed event. Handlers update the event or quest first, then apply the goods, then call
 * ShowGameEvent. A progress report deals with its own answer, while the claims leave it to the
 * caller's callback.
 */
namespace Quellmoor.Game;

/// <summary>Events with quests for each day.</summary>
public sealed partial class OnlineManager
{
    public void SendReceiveGameEventCompleteReward(int eventIdx, Action<NetReceiveGameEventCompleteReward> callback) =>
        New<NetReceiveGameEventCompleteReward>().Send(eventIdx, callback);

    public void OnReceiveGameEventCompleteReward(NetReceiveGameEventCompleteReward ev) => Finish(ev, () =>
    {
        UserManager.Instance.UpdateGameEvent(ev.updatedGameEvent);
        UserManager.Instance.Apply(ev);
        ShowGameEvent(ev.rewardList);
        UiUtil.RefreshGameEvents();
    });

    public void SendUpdateGameEventQuest(int questIdx, int subIdx, long progressCount) =>
        New<NetUpdateGameEventQuest>().Send(questIdx, subIdx, progressCount, static ev => Finish(ev, () =>
        {
            UserManager.Instance.UpdateGameEventQuest(ev.updatedGameEventQuest);
            // Progress alone brings no reward, so the list is empty; the call is still needed to
            // refresh the event notice.
            ShowGameEvent([]);
        }));

    /// <summary>
    /// The quest and sub index together are the key for AskOnce. The request must carry the
    /// callback that AskOnce hands in, not the caller's own, or AskOnce would not hear the answer.
    /// </summary>
    public void SendRewardGameEventQuest(int questIdx, int subIdx, Action<NetRewardGameEventQuest> callback) =>
        AskOnce((questIdx, subIdx), heard => New<NetRewardGameEventQuest>().Send(questIdx, subIdx, heard), callback);

    public void OnReceiveRewardGameEventQuest(NetRewardGameEventQuest ev) => Finish(ev, () =>
    {
        UserManager.Instance.UpdateGameEventQuest(ev.updatedGameEventQuest);
        UserManager.Instance.Apply(ev);
        ShowGameEvent(ev.rewardList);
    });

    public void SendRewardGameEventQuestAll(int gameEventIdx, int gameEventRewardIdx, Action<NetRewardGameEventQuestAll> callback) =>
        New<NetRewardGameEventQuestAll>().Send(gameEventIdx, gameEventRewardIdx, callback);

    public void OnReceiveRewardGameEventQuestAll(NetRewardGameEventQuestAll ev) => Finish(ev, () =>
    {
        UserManager.Instance.UpdateGameEventQuests(ev.gameEventQuestList);
        UserManager.Instance.Apply(ev);
        ShowGameEvent(ev.rewardList);
    });

    private static void ShowGameEvent(List<NetRewardInfo> rewards)
    {
        QuestManager.Instance.RefreshGameEventNotification();
        ShowQuests(rewards);
    }
}
