using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Packages: which are on sale for this player, and the way from the store's yes to the goods. A receipt is on the disk before the server
/// hears of it, and stays there until its own answer settles it, in this run or in a later one.
/// </summary>
public sealed partial class PurchaseManager : MonoSingleton<PurchaseManager>
{
    private const float PurchaseDelayTime = 5;
    private const float LongestWait = 10;
    private const float MessageSeconds = 2;

    private readonly Dictionary<int, PurchaseData> _purchaseDatas = [];
    private readonly HashSet<string> _underWay = [];

    public static APP_STORE_TYPE AppStoreType => APP_STORE_TYPE.GOOGLEPLAY;

    private static UserManager User => UserManager.Instance;

    public PurchaseData? FindPurchaseData(int idx) => _purchaseDatas.GetValueOrDefault(idx);

    /// <summary>How often the package with these goods was bought in its running period.</summary>
    public int GetPurchases(int purchaseRewardIdx) =>
        _purchaseDatas.Values.Where(package => package.PurchaseTable.purchase_reward_idx == purchaseRewardIdx).Sum(static package => package.BuyCount);

    /// <summary>The packages of a group, in their order. One whose sale has ended makes room for the next.</summary>
    public IEnumerable<PurchaseData> FindPurchaseGroup(int group) =>
        _purchaseDatas.Values.Where(package => package.PurchaseTable.group == group && !package.IsOver)
            .OrderBy(static package => package.PurchaseTable.group_order);

    /// <summary>A group shows the first of its packages that can be bought, else its last.</summary>
    public int GetActiveIndexInGroup(int group)
    {
        var packages = FindPurchaseGroup(group).ToList();
        return (packages.Find(static package => package.IsPurchasable) ?? packages.LastOrDefault())?.Index ?? 0;
    }

    /// <summary>What the shop shows, in its order. What was bought for good is gone; what comes again stays.</summary>
    public List<PurchaseData> FindEnabledPurchaseData() =>
    [
        .. _purchaseDatas.Values.Where(package => package.PurchaseTable is var row
            && row.purchase_type is not (PURCHASE_TYPE.BATTLE_PASS or PURCHASE_TYPE.NOT_USED)
            && (row.purchase_type != PURCHASE_TYPE.CHANCE_PACKAGE || User.PurchaseChanceDatas.Exists(chance => chance.attr_idx == row.idx))
            && (row.group < 1 || GetActiveIndexInGroup(row.group) == row.idx)
            && (row.stock_limit_type != TIME_TYPE.ONCE || package.IsPurchasable)
            && !package.IsOver)
            .OrderBy(static package => package.PurchaseTable.purchase_order),
    ];

    /// <summary>Takes in what was bought in the running period of each package, and makes the list of those on sale anew.</summary>
    public void RefreshPurchasedCount(List<NetIntPairInfo> countList)
    {
        var counts = countList.ToDictionary(static pair => pair.first, static pair => pair.second);
        _purchaseDatas.Clear();
        foreach (var row in TableManager.Instance.PurchaseShopTableData.Infos)
        {
            if (row.purchase_type != PURCHASE_TYPE.NOT_USED && (row.product_id.Length > 0 || row.free_reward_type != FREE_REWARD_TYPE.MAX))
                _purchaseDatas.Add(row.idx, new PurchaseData(row, counts.GetValueOrDefault(row.idx)));
        }
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE);
        NotificationManager.Instance.RefreshPurchase();
    }

    /// <summary>Goes to the store, which answers in every case.</summary>
    public void BuyProduct(int tableId)
    {
        if (FindPurchaseData(tableId) is not { } package)
            Log.Error($"PurchaseManager Unknown Products: {tableId}");
        else if (User.PurchaseReceipts.Exists(kept => kept.PurchaseId == tableId))
            UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
        else if (UiUtil.MainUiController?.GetWindow<UiStorePopupWindow>() is { } store)
            store.Show(package, receipt => OnStoreAnswer(tableId, receipt));
    }

    /// <summary>Redeems what an earlier run has left; called after each full load.</summary>
    public void Resume()
    {
        // What is known already may be more than a full disk has taken.
        if (User.PurchaseReceipts.Count == 0)
            User.LoadPurchaseReceipts();
        foreach (var kept in User.PurchaseReceipts)
            Redeem(kept, 0);
    }

    private void OnStoreAnswer(int tableId, string? receipt)
    {
        if (receipt is null)
            return;
        User.AddPurchaseReceipt(tableId, receipt);
        UiUtil.SetNetworkLoading(true);
        CoroutineManager.Instance.StartCoroutine(StopWaiting, LongestWait);
        Redeem(new PurchaseReceipt(tableId, receipt), PurchaseDelayTime);
    }

    private static void StopWaiting() => UiUtil.SetNetworkLoading(false);

    private void Redeem(PurchaseReceipt kept, float delay)
    {
        if (_underWay.Add(kept.Receipt))
            StartRoutine(ProcessRedeem(kept, delay));
    }

    /// <summary>Reports it, then asks what became of it until one of the answers settles it.</summary>
    private IEnumerator ProcessRedeem(PurchaseReceipt kept, float delay)
    {
        var isReported = false;
        while (User.PurchaseReceipts.Contains(kept))
        {
            if (delay > 0)
                yield return CoroutineManager.Waitforseconds(delay);
            delay = PurchaseDelayTime;
            if (isReported)
                OnlineManager.Instance.SendCheckReceipt(kept.PurchaseId, kept.Receipt, OnCheck);
            else
                OnlineManager.Instance.SendInappPurchase(kept.PurchaseId, kept.Receipt, OnReport);
            isReported = true;
            yield return null;
        }
        _underWay.Remove(kept.Receipt);

        void OnReport(NetInAppPurchase ev)
        {
            OnlineManager.Instance.OnReceiveInappPurchase(ev);
            var result = (RESULT_CODE)ev.resultCode;
            if (result == RESULT_CODE.OK)
                CompleteInappPurchase(kept);
            else if (result == RESULT_CODE.ERR_IAP_NOT_CONSUMED)
                isReported = false;
            else
                FailInappPurchase(kept, result);
        }

        void OnCheck(NetCheckReciept ev)
        {
            OnlineManager.Instance.OnReceieveCheckReceipt(ev);
            if (ev.resultCode == (int)RESULT_CODE.ERR_DUPLICATE)
                CompleteInappPurchase(kept);
            else if (ev.IsOk)
                isReported = false;
        }
    }

    /// <summary>Whether the purchase was still open. Two answers may settle it; the first one counts.</summary>
    private static bool Settle(PurchaseReceipt kept)
    {
        if (!User.RemovePurchaseReceipt(kept.Receipt))
            return false;
        StopWaiting();
        return true;
    }

    private void FailInappPurchase(PurchaseReceipt kept, RESULT_CODE result)
    {
        if (!Settle(kept))
            return;
        Log.Warning($"{nameof(FailInappPurchase)}() {result}");
        UiUtil.SetSimpleMessage(StringId.PAYMENT_UNCONFIRMED);
    }

    /// <summary>Does what a package brings at once; its goods come by mail.</summary>
    private void CompleteInappPurchase(PurchaseReceipt kept)
    {
        if (!Settle(kept))
            return;
        if (FindPurchaseData(kept.PurchaseId) is { } package)
            package.BuyCount++;
        User.PurchaseChanceDatas.RemoveAll(chance => chance.attr_idx == kept.PurchaseId);
        PostRemoveChance();
        if (UIManager.Instance.FindOpenedWindow<UiShopPackagePopupWindow>() is { } popup)
            popup.Refresh();
        if (TableManager.Instance.PurchaseShopTableData.FindData(kept.PurchaseId) is { } row
            && TableManager.Instance.PurchaseRewardTableData.FindData(row.purchase_reward_idx) is { } contents)
            ApplyContents(contents);
        else
            Log.Warning($"Wrong purchase_reward_idx: {kept.PurchaseId}");
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE);
        User.SetFirstPurchase();
    }

    private static void ApplyContents(PurchaseRewardTable.PurchaseRewardData contents)
    {
        if (contents.battle_pass_idx != 0)
        {
            if (User.FindBattlePass(contents.battle_pass_idx) is null)
                User.AddBattlePassData(contents.battle_pass_idx);
            var pass = User.FindBattlePass(contents.battle_pass_idx)!;
            pass.paid = 1;
            User.ApplyBattlePass(pass);
        }
        if (contents.advertise_pass != 0)
        {
            User.PlayerData!.advertise_pass = 1;
            User.CheckAdBenefitDatas();
        }
        User.PurchaseEventData?.point += contents.event_point;
        OnlineManager.Instance.SendCountNewMails();
        if (contents.advertise_pass != 0 || contents.reward_list.Exists(static reward => reward.RewardType == REWARD_TYPE.BENEFIT))
            UiUtil.SetMessage(StringId.LOOK_INTO_MAILBOX, BuiltInStringId.NOTICE, OnConfirmOpenMailWindow, MessageWindowType.TwoButton,
                StringId.LOOK, StringId.LATER);
        else if (contents.offline_reward != 0)
            UiUtil.SetSimpleMessage(StringId.GATHERS_MORE_AWAY, MessageSeconds);
        else if (contents.reward_list.Count > 0)
            UiUtil.SetSimpleMessage(StringId.PURCHASE_IN_MAIL, MessageSeconds);
        else
            UiUtil.SetSimpleMessage(StringId.PURCHASE_WORKS);
    }

    private static void OnConfirmOpenMailWindow(bool isOk)
    {
        if (!isOk)
            return;
        UIManager.Instance.QuitOpenedWindow<UiShopPackagePopupWindow>();
        UIManager.Instance.QuitOpenedWindow<UiShopPopupWindow>();
        UIManager.Instance.OpenWindow<UiMailPopupWindow>();
    }
}
