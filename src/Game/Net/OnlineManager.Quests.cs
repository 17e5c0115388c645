/*
 * Loads the player's quests and claims their rewards. OnReceiveQuestList fills UserManager with
 * the whole state and then initializes QuestManager. Reward requests go out through AskOnce, and
 * their answers pass through the Apply method of their kind (main, daily, weekly or event) into
 * ApplyQuests, which takes in the gains, stores the quests, refreshes that part of QuestManager
 * and shows the rewards.
 */
namespace Quellmoor.Game;

/// <summary>Quests and missions, and what they bring.</summary>
public sealed partial class OnlineManager
{
    public void SendGetQuestList() => New<NetGetQuestList>().Send(OnReceiveQuestList);

    /// <summary>
    /// The key is the pair, so that (3, 1) and (3, 2) differ although they share a group. Answers
    /// for main quests end in FinishQuietly, those for the other kinds in Finish.
    /// </summary>
    public void SendRewardMainQuest(int groupIdx, int sequence) => AskOnce<NetRewardMainQuest>(
        (groupIdx, sequence), callback => New<NetRewardMainQuest>().Send(groupIdx, sequence, callback),
        static ev => FinishQuietly(ev, () => ApplyMainQuests(ev, ev.questList)));

    public void SendRewardMainQuestAll() => AskOnce<NetRewardMainQuestAll>(
        static callback => New<NetRewardMainQuestAll>().Send(callback),
        static ev => FinishQuietly(ev, () => ApplyMainQuests(ev, ev.questList)));

    public void SendRewardDailyQuest(int reward_step) => AskOnce<NetRewardDailyQuest>(
        reward_step, callback => New<NetRewardDailyQuest>().Send(reward_step, callback),
        static ev => Finish(ev, () => ApplyDailyQuests(ev, ev.dailyQuest)));

    public void SendRewardDailyQuestAll() => AskOnce<NetRewardDailyQuestAll>(
        static callback => New<NetRewardDailyQuestAll>().Send(callback),
        static ev => Finish(ev, () => ApplyDailyQuests(ev, ev.dailyQuest)));

    public void SendRewardWeeklyQuest(int reward_step) => AskOnce<NetRewardWeeklyQuest>(
        reward_step, callback => New<NetRewardWeeklyQuest>().Send(reward_step, callback),
        static ev => Finish(ev, () => ApplyWeeklyQuests(ev, ev.weeklyQuest)));

    public void SendRewardWeeklyQuestAll() => AskOnce<NetRewardWeeklyQuestAll>(
        static callback => New<NetRewardWeeklyQuestAll>().Send(callback),
        static ev => Finish(ev, () => ApplyWeeklyQuests(ev, ev.weeklyQuest)));

    public void SendRewardEventQuest(int slotIdx) => AskOnce<NetRewardEventQuest>(
        slotIdx, callback => New<NetRewardEventQuest>().Send(slotIdx, callback),
        static ev => Finish(ev, () => ApplyEventQuests(ev, ev.eventQuest)));

    public void SendRewardEventQuestAll() => AskOnce<NetRewardEventQuestAll>(
        static callback => New<NetRewardEventQuestAll>().Send(callback),
        static ev => Finish(ev, () => ApplyEventQuests(ev, ev.eventQuest)));

    /// <summary>
    /// A failed answer is dropped without a message and leaves the quests as they were.
    /// </summary>
    private void OnReceiveQuestList(NetGetQuestList ev)
    {
        if (!ev.IsOk)
            return;
        var user = UserManager.Instance;
        user.SetQuestDatas(ev.questList);
        user.SetQuestRepeatDatas(ev.questRepeatList);
        user.SetDailyQuestData(ev.dailyQuest);
        user.SetWeeklyQuestData(ev.weeklyQuest);
        user.SetGameEventList(ev.gameEventList);
        user.SetGameEventQuestList(ev.gameEventQuestList);
        user.SetPlayHistoryData(ev.playHistoryList);
        user.SetEventQuestData(ev.eventQuest);
        // Must stay behind the setters, so that QuestManager starts with the data of this answer
        // and not with older data.
        QuestManager.Instance.Initialize();
    }

    /// <summary>
    /// The quests come as an argument of their own beside the gains, which lets the answers for one
    /// reward and for all of them share this method. Main quests go through ApplyQuestDatas,
    /// whereas the full list goes through SetQuestDatas.
    /// </summary>
    private static void ApplyMainQuests<T>(NetGains<T> ev, List<NetQuestData> quests) where T : NetGains<T> =>
        ApplyQuests(ev, () => UserManager.Instance.ApplyQuestDatas(quests), QuestManager.Instance.RefreshMain);

    /// <summary>
    /// Stores the daily quests with the same setter that the full list uses, so the object in the
    /// answer takes the place of the one before.
    /// </summary>
    private static void ApplyDailyQuests<T>(NetGains<T> ev, NetDailyQuestData quests) where T : NetGains<T> =>
        ApplyQuests(ev, () => UserManager.Instance.SetDailyQuestData(quests), QuestManager.Instance.RefreshDaily);

    private static void ApplyWeeklyQuests<T>(NetGains<T> ev, NetWeeklyQuestData quests) where T : NetGains<T> =>
        ApplyQuests(ev, () => UserManager.Instance.SetWeeklyQuestData(quests), QuestManager.Instance.RefreshWeekly);

    private static void ApplyEventQuests<T>(NetGains<T> ev, NetEventQuestData quests) where T : NetGains<T> =>
        ApplyQuests(ev, () => UserManager.Instance.SetEventQuestData(quests), QuestManager.Instance.RefreshEvent);

    /// <summary>
    /// Storing is handed over as an action so that it runs here, after the gains and before the
    /// refresh. Refreshing first would work on the quests from before the reward.
    /// </summary>
    private static void ApplyQuests<T>(NetGains<T> ev, Action setQuests, Action refresh) where T : NetGains<T>
    {
        UserManager.Instance.Apply(ev);
        setQuests();
        refresh();
        ShowQuests(ev.rewardList);
    }

    /// <summary>Windows that show quests look again.</summary>
    private static void ShowQuests(List<NetRewardInfo> rewards)
    {
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.QUEST);
        UiUtil.OpenRewardList(rewards);
    }
}
