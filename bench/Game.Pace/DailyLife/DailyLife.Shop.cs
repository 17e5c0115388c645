/*
 * Spends currency in the regular shops as far as stock and funds go, then looks for half-price
 * goods in the daily shop if it is open.
 */
namespace Quellmoor.Game.Pace;

/// <summary>What is bought with what was gathered.</summary>
internal sealed partial class DailyLife
{
    /// <summary>
    /// Serves both as the discount value to look for and as the index of its price in cost_list.
    /// </summary>
    private const int HalfPrice = 2;

    private void Shop()
    {
        client.Ask(Online.SendGetSoldCount);
        foreach (var product in Enum.GetValues<SHOP_TYPE>().SelectMany(ShopManager.Instance.FindShopList)
            .Where(static product => SeasonEvents.IsForSale(Tables, product.ShopProductData, Me.Now)))
        {
            // Buys one at a time, so stock and funds are checked before each purchase.
            while (product.Left > 0 && User.HasCost(product.ShopProductData.cost_list[0]))
                client.Ask<NetBuyShopProductByCount>(done => Online.SendBuyShopProductByCount(product.ShopProductData.idx, 0, 1, done));
        }
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_SHOP_DAILY))
            VisitDailyShop();
    }

    /// <summary>Only bargains, and one look more as long as that is free.</summary>
    private void VisitDailyShop()
    {
        var shop = client.Ask<NetGetDailyShop>(static done => Online.SendGetDailyShop(done, forceRefresh: false)).dailyShop;
        BuyBargains(shop);
        // A refresh_count of 0 permits the one forced refresh; its new goods go through the same
        // check.
        if (shop.refresh_count == 0)
            BuyBargains(client.Ask<NetGetDailyShop>(static done => Online.SendGetDailyShop(done, forceRefresh: true)).dailyShop);
    }

    private void BuyBargains(NetDailyShopData shop)
    {
        for (var slot = 0; slot < DailyShop.Slots; slot++)
        {
            // A slot must be unsold, at half price and affordable.
            if (shop.Sold(slot) == 0 && shop.Discount(slot) == HalfPrice && User.HasCost(Tables.DailyShopProductListTableData.FindData(shop.ProductIdx(slot))!.cost_list[HalfPrice]))
                client.Ask<NetBuyDailyShopProduct>(done => Online.SendBuyDailyShopProduct(shop.ProductIdx(slot), slot, done));
        }
    }
}
