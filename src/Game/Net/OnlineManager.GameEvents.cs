/*
 * Reports progress and claims rewards for events with daily quests, handling each answer in the
 * method that sent the request. An answer first updates the event or its quests, and
 * ApplyGameEvent then stores bags and properties, refreshes the notice and shows the rewards.
 */
namespace Quellmoor.Game;

/// <summary>Events with quests for each day.</summary>
public sealed partial class OnlineManager
{
    public void SendReceiveGameEventCompleteReward(int eventIdx) => New<NetReceiveGameEventCompleteReward>().Send(eventIdx, static ev => Finish(ev, () =>
    {
        UserManager.Instance.UpdateGameEvent(ev.updatedGameEvent);
        ApplyGameEvent(ev.bagList, ev.updatedPlayerProperties, ev.rewardList);
        // Comes last, so that an open window is set up again from the stored event. When it is not
        // open the lookup gives null and nothing happens.
        UIManager.Instance.FindOpenedWindow<UiGameEventPopupWindow>()?.Initialize();
    }));

    public void SendUpdateGameEventQuest(int questIdx, int subIdx, long progressCount) =>
        New<NetUpdateGameEventQuest>().Send(questIdx, subIdx, progressCount, static ev => Finish(ev, () =>
        {
            UserManager.Instance.UpdateGameEventQuest(ev.updatedGameEventQuest);
            // Progress alone brings no goods, so the lists are empty and the call serves the
            // notice and the quest display.
            ApplyGameEvent([], [], []);
        }));

    public void SendRewardGameEventQuest(int questIdx, int subIdx) => New<NetRewardGameEventQuest>().Send(questIdx, subIdx, static ev => Finish(ev, () =>
    {
        UserManager.Instance.UpdateGameEventQuest(ev.updatedGameEventQuest);
        ApplyGameEvent(ev.bagList, ev.updatedPlayerProperties, ev.rewardList);
    }));

    public void SendRewardGameEventQuestAll(int gameEventIdx, int gameEventRewardIdx) =>
        New<NetRewardGameEventQuestAll>().Send(gameEventIdx, gameEventRewardIdx, static ev => Finish(ev, () =>
        {
            UserManager.Instance.UpdateGameEventQuests(ev.gameEventQuestList);
            ApplyGameEvent(ev.bagList, ev.updatedPlayerProperties, ev.rewardList);
        }));

    private static void ApplyGameEvent(List<NetBagData> bags, List<NetIntStringPairInfo> properties, List<NetRewardInfo> rewards)
    {
        Apply(bags, properties);
        QuestManager.Instance.RefreshGameEventNotification();
        ShowQuests(rewards);
    }
}
