/*
 * Sends purchases and shop queries, and carries the answers into UserManager and ShopManager.
 * Purchases by count end in FinishBuying, which stores the gains, raises the count and tells the
 * player the outcome. The daily shop keeps its own state in UserManager, replaced by each good
 * answer. The sold counts need no caller's callback, as their answer goes straight to ShopManager.
 */
namespace Quellmoor.Game;

/// <summary>What is bought with gathered currencies.</summary>
public sealed partial class OnlineManager
{
    public void SendGetSoldCount() =>
        New<NetGetSoldCount>().Send(static ev => FinishQuietly(ev, () => ShopManager.Instance.RefreshBuyCount(ev.soldCountList)));

    public void SendBuyShopProductByCount(int tableId, int costIndex, int buyCount, Action<NetBuyShopProductByCount> callback) =>
        New<NetBuyShopProductByCount>().Send(tableId, costIndex, buyCount, callback);

    public void SendGetDailyShop(Action<NetGetDailyShop> callback, bool forceRefresh) =>
        New<NetGetDailyShop>().Send(forceRefresh ? 1 : 0, callback);

    public void SendBuyDailyShopProduct(int productIdx, int slot, Action<NetBuyDailyShopProduct> callback) =>
        New<NetBuyDailyShopProduct>().Send(productIdx, slot, callback);

    /// <summary>
    /// Index and count are taken from the answer and not from the request, so the stored count
    /// follows what the server reports.
    /// </summary>
    public void OnReceiveBuyShopProductByCount(NetBuyShopProductByCount ev) => FinishBuying(ev, ev.shopProductIdx, ev.buyCount);

    public void OnReceiveGetDailyShop(NetGetDailyShop ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.CacheDailyShopData(ev.dailyShop);
    });

    /// <summary>Takes in what was bought today. A purchase that fails is silent.</summary>
    public void OnReceiveBuyDailyShopProduct(NetBuyDailyShopProduct ev)
    {
        if (!ev.IsOk)
            return;
        UserManager.Instance.Apply(ev);
        UserManager.Instance.ApplyDailyShopData(ev.dailyShop);
    }

    private static void FinishBuying<T>(NetGains<T> ev, int productIdx, int count) where T : NetGains<T>
    {
        // A number that the enum does not name survives this cast and falls to default, where it
        // is logged as it came.
        switch ((RESULT_CODE)ev.resultCode)
        {
            case RESULT_CODE.OK:
                // Gains and count are stored before the reward list opens, so it appears over an
                // account that already holds them.
                UserManager.Instance.Apply(ev);
                ShopManager.Instance.BuyProduct(productIdx, count);
                UiUtil.OpenRewardList(ev.rewardList);
                break;
            case RESULT_CODE.ERR_CAN_NOT_PAY_COST: UiUtil.SetSimpleMessage(StringId.CANNOT_PAY); break;
            case RESULT_CODE.ERR_NOT_ENOUGH: UiUtil.SetSimpleMessage(StringId.SOLD_OUT); break;
            default:
                UiUtil.SetSimpleMessage(StringId.PURCHASE_FAILED);
                LogWarning(ev.resultCode);
                break;
        }
    }
}
