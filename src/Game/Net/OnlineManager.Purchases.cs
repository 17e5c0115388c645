using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What becomes of purchases in the store.</summary>
public sealed partial class OnlineManager
{
    /// <summary>Redeems a purchase. The log never sees a receipt.</summary>
    public void SendInappPurchase(int attrIdx, string receipt, Action<NetInAppPurchase> callback)
    {
        Log.Info($"{nameof(SendInappPurchase)}() {attrIdx}");
        New<NetInAppPurchase>().Send((int)PurchaseManager.AppStoreType, attrIdx, receipt, UserManager.Instance.Pid, callback);
    }

    public void SendCheckReceipt(int attrIdx, string receipt, Action<NetCheckReciept> callback)
    {
        Log.Info($"{nameof(SendCheckReceipt)}() {attrIdx}");
        New<NetCheckReciept>().Send((int)PurchaseManager.AppStoreType, attrIdx, receipt, callback);
    }

    /// <summary>Redeems purchases that an earlier run of the game has left open.</summary>
    public void SendOutstandingPurchase()
    {
        PurchaseManager.Instance.Resume();
        Log.Info($"{nameof(SendOutstandingPurchase)}() Count: {UserManager.Instance.PurchaseReceipts.Count}");
    }

    /// <summary>Settles a purchase. A refusal is reported to who runs the game: somebody has paid for nothing.</summary>
    public void OnReceiveInappPurchase(NetInAppPurchase ev)
    {
        if (!ev.IsOk)
            LogManager.Instance.SendWebLog($"Server Failed InappPurchase: {(RESULT_CODE)ev.resultCode}");
        Finish(ev, () =>
        {
            foreach (var record in ev.insertedObjects.Concat(ev.updatedObjects))
            {
                if (record is NetBagData bag)
                    UserManager.Instance.ApplyBagData(bag);
                else if (record is NetBenefitData benefit)
                    UserManager.Instance.ApplyBenefitData(benefit);
            }
            UserManager.Instance.Apply(ev);
        });
    }

    /// <summary>Logs what became of a receipt. That it was turned into goods already is what one hopes for.</summary>
    public void OnReceieveCheckReceipt(NetCheckReciept ev)
    {
        var isRedeemed = ev.resultCode == (int)RESULT_CODE.ERR_DUPLICATE;
        LogManager.Instance.SendWebLog(isRedeemed
            ? $"check receipt purchase. {Clock.LocalNow.ToString("T", CultureInfo.InvariantCulture)}"
            : $"fail check receipt purchase. {(RESULT_CODE)ev.resultCode}");
        if (!isRedeemed)
            Finish(ev);
    }

    public void SendGetPurchasedCount() => New<NetGetPurchasedCount>().Send(
        static ev => FinishQuietly(ev, () => PurchaseManager.Instance.RefreshPurchasedCount(ev.purchaseCountList)));

    public void SendAddPurchaseChance(int purchaseId, int durationMinute)
    {
        if (durationMinute > 0)
            New<NetAddPurchaseChance>().Send(
                purchaseId, durationMinute, static ev => Finish(ev, () => UserManager.Instance.AddPurchaseChance(ev.purchaseChanceInfo)));
    }

    public void SendGetFirstPurchaseReward() => New<NetGetFirstPurchaseReward>().Send(static ev => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.PlayerData!.first_purchase_rewarded = 1;
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshSpecialWidgets();
    }));

    /// <summary>Asks for the event of purchases. Most of the time there is none.</summary>
    public void SendGetPurchaseEvent() => New<NetGetPurchaseEvent>().Send(static ev =>
    {
        if (ev.resultCode != (int)RESULT_CODE.ERR_NOT_EXIST)
            Finish(ev, () => UserManager.Instance.SetPurchaseEventData(ev.eventInfo));
    });
}
