namespace Quellmoor.Game;

/// <summary>How an offer of the day is bought, from whatever window.</summary>
internal static class DailyOffers
{
    /// <summary>The popup says what it is and asks; afterwards the window shows what is left.</summary>
    public static void Open(NetDailyShopData shop, int slot, SingleRequest request, Action<NetDailyShopData> show) =>
        UIManager.Instance.OpenWindow<UiShopProductPopupWindow>(popup => popup.SetDailyShopProduct(
            shop.ProductIdx(slot), shop.Discount(slot), () => Buy(shop.ProductIdx(slot), slot, request, show)));

    private static void Buy(int productIdx, int slot, SingleRequest request, Action<NetDailyShopData> show) => request.Send<NetBuyDailyShopProduct>(
        callback => OnlineManager.Instance.SendBuyDailyShopProduct(productIdx, slot, callback),
        OnlineManager.Instance.OnReceiveBuyDailyShopProduct,
        ev =>
        {
            if (!ev.IsOk)
                return;
            UiUtil.OpenRewardList(ev.rewardList);
            UIManager.Instance.FindOpenedWindow<UiRewardListPopupWindow>()?.SetTitle(StringId.YOUR_PURCHASE);
            show(ev.dailyShop);
        });
}
