/*
 * Carries the requests for errands, inn floors, relics, teas and the mine minigame, and takes
 * their answers into the managers that keep them. Requests with an answer callback leave it to the
 * caller to hand the answer to the matching OnReceive method, while the others finish by
 * themselves. Rewards of errands and floors, and the errand level, go through AskOnce, so a double
 * press is sent once. Account data changes only inside Finish, thus only for a good answer; what
 * must also happen after a refusal stands outside it.
 */
namespace Quellmoor.Game;

/// <summary>The village: errands, the inn, relics and teas. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendDispatchMissionDispatch(int slotIndex, int heroIdx0, int heroIdx1, Action<NetDispatchMissionDispatch> callback) =>
        New<NetDispatchMissionDispatch>().Send(slotIndex, heroIdx0, heroIdx1, callback);

    public void SendDispatchMissionCancel(int slotIndex) =>
        New<NetDispatchMissionCancel>().Send(slotIndex, static ev => Finish(ev, () => ShowErrands(ev.dispatchSlotList)));

    /// <summary>
    /// The slot is the key: slots 1 and 2 can be claimed side by side, while a second press on slot
    /// 1 waits for the first answer.
    /// </summary>
    public void SendDispatchMissionReward(int slotIndex) => AskOnce<NetDispatchMissionReward>(
        slotIndex, callback => New<NetDispatchMissionReward>().Send(slotIndex, callback), static ev => Finish(ev, () =>
        {
            UserManager.Instance.Apply(ev);
            ShowErrands(ev.dispatchSlotList, ev.rewardList);
        }));

    /// <summary>
    /// The target level is no part of a key here, so asking for level 5 while level 4 is still out
    /// sends nothing.
    /// </summary>
    public void SendDispatchLevelEnhance(int targetLevel) => AskOnce<NetDispatchLevelEnhance>(
        callback => New<NetDispatchLevelEnhance>().Send(targetLevel, callback), static ev => Finish(ev, () =>
        {
            UserManager.Instance.Apply(ev);
            ShowErrands(ev.dispatchSlotList, ev.rewardList);
        }));

    /// <summary>
    /// Unlike ShowErrands, this neither refreshes the errands nor opens a reward list; it only
    /// stores the slots and refreshes the notification.
    /// </summary>
    public void OnReceiveDispatchMissionDispatch(NetDispatchMissionDispatch ev) => Finish(ev, () =>
    {
        ev.dispatchSlotList.ForEach(UserManager.Instance.ApplyDispatchData);
        NotificationManager.Instance.RefreshDispatch();
    });

    public void SendOrderBaseUnlock(int orderBaseIdx, Action<NetOrderBaseUnlock> callback) =>
        New<NetOrderBaseUnlock>().Send(orderBaseIdx, callback);

    /// <summary>Raises a floor of the inn. Refused or not, the levels that were pressed wait no longer.</summary>
    public void SendOrderBaseEnhanceLevel(int orderBaseIdx, int targetLevel) => New<NetOrderBaseEnhanceLevel>().Send(orderBaseIdx, targetLevel, ev =>
    {
        // Stands before Finish, which skips its action when the server refuses: inside it, a
        // refused request would leave the levels waiting.
        EnhanceManager.Instance.Remove(EnhanceManager.TYPE.ORDER_BASE, orderBaseIdx);
        Finish(ev, () =>
        {
            UserManager.Instance.Apply(ev);
            OrderBaseManager.Instance.ApplyOrderBaseDatas(ev.orderBaseList);
        });
        // Also outside Finish, because the removal above has happened in either case and the costs
        // and floors have to be drawn anew.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        UiUtil.RefreshOrderBase();
    });

    public void SendOrderBaseReceiveReward(int orderBaseIdx) => AskOnce<NetOrderBaseReceiveReward>(
        orderBaseIdx, callback => New<NetOrderBaseReceiveReward>().Send(orderBaseIdx, callback), static ev => Finish(ev, () =>
        {
            ShowRent(ev, ev.orderBaseList);
            NotificationManager.Instance.RefreshBase();
        }));

    public void OnReceiveOrderBaseUnlock(NetOrderBaseUnlock ev) => Finish(ev, () => OrderBaseManager.Instance.ApplyOrderBaseDatas(ev.orderBaseList));

    public void SendEnhanceRelic(int relicIdx, int targetLevel, Action<NetEnhanceRelic> callback) =>
        New<NetEnhanceRelic>().Send(relicIdx, targetLevel, callback);

    public void SendEnhanceRelicAll(Action<NetEnhanceRelicAll> callback) => New<NetEnhanceRelicAll>().Send(callback);

    public void SendRefundRelic(int relicIdx, Action<NetRefundRelic> callback) => New<NetRefundRelic>().Send(relicIdx, callback);

    public void SendRefundRelicAll(Action<NetRefundRelicAll> callback) => New<NetRefundRelicAll>().Send(callback);

    /// <summary>
    /// Only the first entry of bagList says which waiting levels to drop. An empty list drops none,
    /// and TakeRelics still runs.
    /// </summary>
    public void OnReceiveEnhanceRelic(NetEnhanceRelic ev) => Finish(ev, () =>
    {
        // Its price is in the answer: it must not be held back a second time.
        if (ev.bagList is [var relic, ..])
            EnhanceManager.Instance.Remove(EnhanceManager.TYPE.RELIC, relic.attr_idx);
        TakeRelics(ev.bagList);
    });

    public void OnReceiveEnhanceRelicAll(NetEnhanceRelicAll ev) => Finish(ev, () =>
    {
        TakeRelics(ev.bagList);
        // TakeRelics asks only for a refresh of BATTLE_POINT, so RELIC is added here.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.RELIC);
    });

    /// <summary>
    /// Goes by Apply and not by TakeRelics, which would report a refund to the missions as an
    /// ENHANCE_RELIC.
    /// </summary>
    public void OnReceiveRefundRelic(NetRefundRelic ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    public void OnReceiveRefundRelicAll(NetRefundRelicAll ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    public void SendEnhancePotion(int idx, int targetLevel, Action<NetEnhancePotion> callback) =>
        New<NetEnhancePotion>().Send(idx, targetLevel, callback);

    public void OnReceiveEnhancePotion(NetEnhancePotion ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        NotificationManager.Instance.RefreshPotion();
    });

    /// <param name="answered">Hears of every answer, good or not.</param>
    public void SendMineMinigameData(MineMinigameData report, Action answered)
    {
        // RawData must hold at least five entries. They are sent by position, so their order has
        // to stay the same in both requests.
        var words = report.RawData;
        // Each report sends just one request. With an item it is the reward claim, which carries
        // the same five words and pickaxe delta as a plain save, plus the item and its place.
        if (report.Item is { } item)
        {
            New<NetReceiveMineMinigameReward>().Send(
                (int)item, report.Floor, report.Column, words[0], words[1], words[2], words[3], words[4], report.PickaxeDelta, Take);
        }
        else
        {
            New<NetSaveMineMinigameData>().Send(
                words[0], words[1], words[2], words[3], words[4], report.PickaxeDelta, Take);
        }

        // Takes the base type NetAnswer, so that it fits the callbacks of both requests. The
        // account is brought up to date before answered runs, and the relics are refreshed last,
        // after a refusal too.
        void Take(NetAnswer ev)
        {
            Finish(ev, () => UserManager.Instance.Apply(ev));
            answered();
            UiUtil.RefreshRelics();
        }
    }

    /// <summary>
    /// The constraint gives access to rewardList whatever the answer's own type is; the floors are
    /// no part of what it promises and come separately.
    /// </summary>
    private static void ShowRent<T>(NetGains<T> ev, List<NetOrderBaseData> floors) where T : NetGains<T>
    {
        UserManager.Instance.Apply(ev);
        OrderBaseManager.Instance.ApplyOrderBaseDatas(floors);
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshOrderBase();
    }

    /// <summary>Takes in the relics, which count at once, also when their window is closed already.</summary>
    private static void TakeRelics(List<NetBagData> relics)
    {
        // The bag goes first: ApplyRelicStats gets no list, so the new relics must be stored
        // before it reckons. The mission event is reported once per answer, so raising 12 relics
        // together counts like raising one.
        UserManager.Instance.ApplyBagDatas(relics);
        UserManager.Instance.StatData.ApplyRelicStats();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.ENHANCE_RELIC, 0, 1);
    }

    private static void ShowErrands(List<NetDispatchSlotData> slots, List<NetRewardInfo>? rewards = null)
    {
        // The slots are stored before the refresh, so that it finds the new ones. A cancelled
        // errand brings no rewards, and OpenRewardList then gets null.
        slots.ForEach(UserManager.Instance.ApplyDispatchData);
        UiUtil.RefreshErrands();
        UiUtil.OpenRewardList(rewards);
        NotificationManager.Instance.RefreshDispatch();
    }
}
