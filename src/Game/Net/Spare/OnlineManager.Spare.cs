/*
 * Sends operations to the server and deals with some of their answers. A send method creates its
 * message with New, or through Notify where no answer is taken, and calls Send on it with the
 * arguments. The answer then goes to the caller's callback, is ignored, or passes through Finish,
 * often with an action that stores what the server returned in UserManager. Quest progress goes
 * through ShowProgress as well, so that the list of quests is refreshed. The On methods take an
 * answer or a message that has come in, and some of them merely log it.
 */
namespace Quellmoor.Game;

/// <summary>Operations that no window needs, hence internal: the small server does not answer them. Who gives a callback takes the answer.</summary>
public sealed partial class OnlineManager
{
    internal void SendStartRoomGame() => Notify<NetStartRoomGame>(static notify => notify.Send());

    internal void SendRoomChat(string message) => Notify<NetRoomChat>(notify => notify.Send(message));

    /// <summary>
    /// Won goes out as 1 and lost as 0. The lambda captures the manager, not the seed, so the seed
    /// sent is whatever _raidRandomSeed holds when the lambda runs.
    /// </summary>
    internal void SendResultRaid(bool isWon) => Notify<NetFinishRaid>(notify => notify.Send(_raidRandomSeed, isWon ? 1 : 0));

    /// <summary>
    /// The answer is dropped, so calling this changes nothing on this side by itself.
    /// </summary>
    internal void SendGetWorldList() => New<NetGetWorldList>().Send(static _ => { });

    internal void SendUpdatePlayerShape() => New<NetUpdatePlayerShape>().Send(OnUpdatePlayerShape);

    /// <summary>Takes back the whole stat: the level is not sent.</summary>
    internal void SendRevertStat(int in_statRevertIdx, int in_targetLevel, Action<NetRevertStat> callback) =>
        New<NetRevertStat>().Send(in_statRevertIdx, callback);

    internal void SendReceiveHeroGachaBonusReward(int rewardCount, Action<NetReceiveHeroGachaBonusReward> callback) =>
        New<NetReceiveHeroGachaBonusReward>().Send(rewardCount, callback);

    internal void SendChangePlayerGrade(int targetGrade, Action<NetChangePlayerGrade> callback) => New<NetChangePlayerGrade>().Send(targetGrade, callback);

    internal void SendGetPlayerOverviewByName(string targetName, Action<NetGetPlayerOverviewByName> callback) =>
        New<NetGetPlayerOverviewByName>().Send(targetName, 0, 1, callback);

    internal void SendGetNotificiation() => New<NetGetNotifications>().Send(static _ => { });

    internal void SendRewardAds(int idx, Action<NetRewardAds> callback) => New<NetRewardAds>().Send(idx, callback);

    internal void SendGetIdleRewardInfo(Action<NetGetIdleRewardInfo> callback) => New<NetGetIdleRewardInfo>().Send(callback);

    internal void SendReceiveIdleReward(Action<NetReceiveIdleReward> callback) => New<NetReceiveIdleReward>().Send(callback);

    /// <summary>
    /// The type travels as its number, so the enum's values must match what the server expects.
    /// </summary>
    internal void SendReceiveIdleRewardPack(IDLE_REWARD_PACK_TYPE type, Action<NetReceiveIdleRewardPack> callback) =>
        New<NetReceiveIdleRewardPack>().Send((int)type, callback);

    /// <summary>
    /// The message takes an int, so count has to stay within that range. What is stored afterwards
    /// is the pass from the answer, not the count passed in.
    /// </summary>
    internal void SendUpdateBattlePass(int passId, long count) => New<NetUpdateBattlePass>().Send(
        passId, (int)count, static ev => Finish(ev, () => UserManager.Instance.ApplyBattlePass(ev.battlePassInfo)));

    internal void SendGetChallengeList(Action<NetGetChallengeList> callback) => New<NetGetChallengeList>().Send(callback);

    internal void SendGetChallengeQuestList(int challengeIdx, Action<NetGetChallengeQuestList> callback) =>
        New<NetGetChallengeQuestList>().Send(challengeIdx, callback);

    internal void SendStartChallenge(int challengeIdx, Action<NetStartChallenge> callback) => New<NetStartChallenge>().Send(challengeIdx, callback);

    internal void SendUpdateChallengeQuestList(List<int> challengeQuestIdxList, long progressCount, Action<NetUpdateChallengeQuestList> callback) =>
        New<NetUpdateChallengeQuestList>().Send(challengeQuestIdxList, progressCount, callback);

    internal void SendRewardChallenge(int challengeIdx, int stepCount, Action<NetRewardChallenge> callback) =>
        New<NetRewardChallenge>().Send(challengeIdx, stepCount, callback);

    internal void SendRewardChallengeQuest(int challengeQuestIdx, Action<NetRewardChallengeQuest> callback) =>
        New<NetRewardChallengeQuest>().Send(challengeQuestIdx, callback);

    internal void SendGetDailyChallenge(Action<NetGetDailyChallenge> callback) => New<NetGetDailyChallenge>().Send(callback);

    internal void SendRewardDailyChallenge(int step, Action<NetRewardDailyChallenge> callback) => New<NetRewardDailyChallenge>().Send(step, callback);

    /// <summary>
    /// Progress is not counted up locally: the quests in the answer are applied, so the server's
    /// state decides. Finish gets the outer action, and ShowProgress inside it applies the list
    /// before asking for the refresh.
    /// </summary>
    internal void SendUpdateMainQuest(int groupId, int sequence, long step) => New<NetUpdateMainQuest>().Send(
        groupId, sequence, step, static ev => Finish(ev, () => ShowProgress(() => UserManager.Instance.ApplyQuestDatas(ev.questList))));

    /// <summary>
    /// The answer brings back a single quest, which is stored as the server has it, whatever
    /// progressCount was sent.
    /// </summary>
    internal void SendUpdateDailyQuest(int slotIdx, long progressCount) => New<NetUpdateDailyQuest>().Send(
        slotIdx, progressCount, static ev => Finish(ev, () => ShowProgress(() => UserManager.Instance.SetDailyQuestData(ev.dailyQuest))));

    /// <summary>
    /// Works as for the daily quest, but stores the answer's weeklyQuest through its own setter.
    /// </summary>
    internal void SendUpdateWeeklyQuest(int slotIdx, long progressCount) => New<NetUpdateWeeklyQuest>().Send(
        slotIdx, progressCount, static ev => Finish(ev, () => ShowProgress(() => UserManager.Instance.SetWeeklyQuestData(ev.weeklyQuest))));

    /// <summary>
    /// The answer is ignored, so a reward it may bring is not entered in UserManager here.
    /// </summary>
    internal void SendReceivePurchaseEventReward(int step) => New<NetReceivePurchaseEventReward>().Send(step, static _ => { });

    internal void SendGetDailyPurchaseInfo(Action<NetGetDailyPurchaseInfo> callback) => New<NetGetDailyPurchaseInfo>().Send(callback);

    internal void SendReceiveDailyPurchaseReward(int step, Action<NetReceiveDailyPurchaseReward> callback) =>
        New<NetReceiveDailyPurchaseReward>().Send(step, callback);

    /// <summary>Whispers something to a player. Who is not here hears nothing.</summary>
    internal void SendWhisperChat(long targetPid, string text)
    {
        // The sender's portrait, border and title go along with the text and are read from the
        // player data at this moment. Before that data is there, nothing is sent and no message is
        // shown.
        if (UserManager.Instance.PlayerData is { } player)
            New<NetWhisperChat>().Send(targetPid, player.portrait_idx, text, player.border_idx, player.title_idx, static ev =>
            {
                // This answer does not pass through Finish, so a result code other than this one
                // brings no message here.
                if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_ONLINE)
                    UiUtil.SetSimpleMessage(StringId.PLAYER_OFFLINE);
            });
    }

    /// <summary>
    /// The text is logged as it came; no window or stored state is touched.
    /// </summary>
    internal void OnRoomChat(long pid, string message) => Log.Info($"roomChat {pid}: {message}");

    /// <summary>Notes that the room has another password, which the log never sees.</summary>
    internal void OnRoomPasswordChange(string password) => Log.Info("roomPasswordChange");

    /// <summary>
    /// Nothing of the update is kept; the log gets just the player's pid.
    /// </summary>
    internal void OnWorldPlayerUpdate(NetGamePlayerInfo playerData) => Log.Info($"W.PlayerUpdate : {playerData.pid}");

    /// <summary>
    /// Finish gets no action here, so nothing from the answer is stored by this method.
    /// </summary>
    internal void OnReceiveReceiveHeroGachaBonusReward(NetReceiveHeroGachaBonusReward ev) => Finish(ev);

    private static void OnUpdatePlayerShape(NetUpdatePlayerShape ev) => Finish(ev);

    /// <summary>Takes in progress, and shows it in the list of quests.</summary>
    private static void ShowProgress(Action apply)
    {
        // The data must be in place before the event is set, or whoever reacts to it could draw
        // the old progress. If apply throws, no refresh is asked for.
        apply();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.QUEST);
    }

    /// <summary>
    /// Takes the grade from the answer rather than the one asked for. Without player data the
    /// assignment is skipped and nothing throws.
    /// </summary>
    public void OnReceiveChangePlayerGrade(NetChangePlayerGrade ev) => Finish(ev, () => UserManager.Instance.PlayerData?.selected_grade = ev.selectedGrade);

    /// <summary>
    /// Hands UserManager the whole answer and leaves it to pick out what changed.
    /// </summary>
    public void OnReceiveRewardAds(NetRewardAds ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    /// <summary>
    /// The purchase is finished with the product index from the answer, not with the tableId that
    /// was sent.
    /// </summary>
    internal void SendBuyShopProduct(int tableId, int costIndex) =>
        New<NetBuyShopProduct>().Send(tableId, costIndex, static ev => FinishBuying(ev, ev.shopProductIdx, 1));

    /// <summary>
    /// ShowRent gets the answer together with its list, and runs as the action given to Finish.
    /// </summary>
    internal void SendOrderBaseReceiveRewardAll() => New<NetOrderBaseReceiveRewardAll>().Send(
        static ev => Finish(ev, () => ShowRent(ev, ev.orderBaseList)));

    /// <summary>
    /// Ends the connection and does no more: player data in UserManager is not cleared here.
    /// </summary>
    public void LogOut() => NetManager.Instance.Disconnect();
}
