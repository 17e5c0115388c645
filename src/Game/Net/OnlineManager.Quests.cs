namespace Quellmoor.Game;

/// <summary>Quests and missions, and what they bring.</summary>
public sealed partial class OnlineManager
{
    public void SendGetQuestList() => New<NetGetQuestList>().Send(OnReceiveQuestList);

    public void SendRewardMainQuest(int groupIdx, int sequence) => New<NetRewardMainQuest>().Send(
        groupIdx, sequence, ev => Finish(ev, () => ApplyMainQuests(ev.questList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardMainQuestAll() => New<NetRewardMainQuestAll>().Send(
        ev => Finish(ev, () => ApplyMainQuests(ev.questList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardDailyQuest(int reward_step) => New<NetRewardDailyQuest>().Send(reward_step, ev => Finish(ev, () =>
        ApplyDailyQuests(ev.dailyQuest, ev.playHistoryList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardDailyQuestAll() => New<NetRewardDailyQuestAll>().Send(ev => Finish(ev, () =>
        ApplyDailyQuests(ev.dailyQuest, ev.playHistoryList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardWeeklyQuest(int reward_step) => New<NetRewardWeeklyQuest>().Send(reward_step, ev => Finish(ev, () =>
        ApplyWeeklyQuests(ev.weeklyQuest, ev.playHistoryList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardWeeklyQuestAll() => New<NetRewardWeeklyQuestAll>().Send(ev => Finish(ev, () =>
        ApplyWeeklyQuests(ev.weeklyQuest, ev.playHistoryList, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardEventQuest(int slotIdx) => New<NetRewardEventQuest>().Send(
        slotIdx, ev => Finish(ev, () => ApplyEventQuests(ev.eventQuest, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendRewardEventQuestAll() => New<NetRewardEventQuestAll>().Send(
        ev => Finish(ev, () => ApplyEventQuests(ev.eventQuest, ev.bagList, ev.updatedPlayerProperties, ev.rewardList)));

    public void SendSetTutorialStep(int idx, int step) => New<NetSetTutorialStep>().Send(
        idx, step, static ev => Finish(ev, () => UserManager.Instance.ApplyTutorialStep(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    public void SendSetTutorialInfinityStep(int idx, int repeat, int step) => New<NetSetTutorialInfinityStep>().Send(
        idx, repeat, step, static ev => Finish(ev, () => UserManager.Instance.ApplyTutorialStep(ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    public void SendRewardTutorial(int idx) => New<NetRewardTutorial>().Send(idx, ev => Finish(ev, () =>
    {
        UserManager.Instance.ApplyMasteries(ev.masteryList);
        GoToMission(ev.bagList, ev.updatedPlayerProperties, ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat);
    }));

    public void SendRewardTutorialInfinity(int idx, int repeat) => New<NetRewardTutorialInfinity>().Send(idx, repeat, ev => Finish(ev, () =>
        GoToMission(ev.bagList, ev.updatedPlayerProperties, ev.tutorial_idx, ev.tutorial_step, ev.tutorial_repeat)));

    public void SendReceiveTutorialCountReward(int rewardStep) => New<NetReceiveTutorialCountReward>().Send(rewardStep, ev => Finish(ev, () =>
    {
        Apply(ev.bagList, ev.updatedPlayerProperties);
        UserManager.Instance.ApplyProgressiveRewardDatas(ev.progressiveRewardList);
        UiUtil.OpenRewardList(ev.rewardList);
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
    }));

    public void SendStartGuide(int guideIdx, Action<NetStartGuide> callback) => New<NetStartGuide>().Send(guideIdx, callback);

    /// <summary>A guide that the server knows already is no failure.</summary>
    public void OnReceiveStartGuide(NetStartGuide ev)
    {
        if (ev.resultCode != (int)RESULT_CODE.ERR_FULL)
            Finish(ev, () => Apply(ev.bagList, ev.updatedPlayerProperties));
    }

    private void OnReceiveQuestList(NetGetQuestList ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            user.SetQuestDatas(ev.questList);
            user.SetDailyQuestData(ev.dailyQuest);
            user.SetWeeklyQuestData(ev.weeklyQuest);
            user.SetGameEventList(ev.gameEventList);
            user.SetGameEventQuestList(ev.gameEventQuestList);
            user.SetPlayHistoryData(ev.playHistoryList);
            user.SetEventQuestData(ev.eventQuest);
            QuestManager.Instance.Initialize();
        }
    }

    private static void ApplyMainQuests(
        List<NetQuestData> quests, List<NetBagData> bags, List<NetIntStringPairInfo> properties, List<NetRewardInfo> rewards)
    {
        Apply(bags, properties);
        UserManager.Instance.ApplyQuestDatas(quests);
        QuestManager.Instance.RefreshMain();
        ShowQuests(rewards);
    }

    private static void ApplyDailyQuests(
        NetDailyQuestData quests, List<NetPlayHistoryData> history, List<NetBagData> bags, List<NetIntStringPairInfo> properties,
        List<NetRewardInfo> rewards)
    {
        Apply(bags, properties);
        UserManager.Instance.SetDailyQuestData(quests);
        UserManager.Instance.ApplyPlayHistoryDatas(history);
        QuestManager.Instance.RefreshDaily();
        ShowQuests(rewards);
    }

    private static void ApplyWeeklyQuests(
        NetWeeklyQuestData quests, List<NetPlayHistoryData> history, List<NetBagData> bags, List<NetIntStringPairInfo> properties,
        List<NetRewardInfo> rewards)
    {
        Apply(bags, properties);
        UserManager.Instance.SetWeeklyQuestData(quests);
        UserManager.Instance.ApplyPlayHistoryDatas(history);
        QuestManager.Instance.RefreshWeekly();
        ShowQuests(rewards);
    }

    private static void ApplyEventQuests(
        NetEventQuestData quests, List<NetBagData> bags, List<NetIntStringPairInfo> properties, List<NetRewardInfo> rewards)
    {
        Apply(bags, properties);
        UserManager.Instance.SetEventQuestData(quests);
        QuestManager.Instance.RefreshEvent();
        ShowQuests(rewards);
    }

    /// <summary>Windows that show quests look again.</summary>
    private static void ShowQuests(List<NetRewardInfo> rewards)
    {
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.QUEST);
        UiUtil.OpenRewardList(rewards);
    }

    private static void GoToMission(List<NetBagData> bags, List<NetIntStringPairInfo> properties, int idx, int step, int repeat)
    {
        Apply(bags, properties);
        UserManager.Instance.ApplyTutorialStep(idx, step, repeat);
        TutorialManager.Instance.SetTutorial(idx, step, repeat);
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
    }
}
