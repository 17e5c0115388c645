namespace Quellmoor.Game;

/// <summary>The six slots of the daily shop.</summary>
public static class DailyShop
{
    public const int Slots = 6;

    private static int none;

    /// <summary>-1 for a slot that does not exist. What is written there is lost.</summary>
    private static ref int None
    {
        get
        {
            none = -1;
            return ref none;
        }
    }

    public static ref int ProductIdx(this NetDailyShopData data, int slot)
    {
        switch (slot)
        {
            case 0: return ref data.product_idx_0;
            case 1: return ref data.product_idx_1;
            case 2: return ref data.product_idx_2;
            case 3: return ref data.product_idx_3;
            case 4: return ref data.product_idx_4;
            case 5: return ref data.product_idx_5;
            default: return ref None;
        }
    }

    /// <summary>The place of the price of today among the prices of the product.</summary>
    public static ref int Discount(this NetDailyShopData data, int slot)
    {
        switch (slot)
        {
            case 0: return ref data.discount_0;
            case 1: return ref data.discount_1;
            case 2: return ref data.discount_2;
            case 3: return ref data.discount_3;
            case 4: return ref data.discount_4;
            case 5: return ref data.discount_5;
            default: return ref None;
        }
    }

    public static ref int Sold(this NetDailyShopData data, int slot)
    {
        switch (slot)
        {
            case 0: return ref data.sold_0;
            case 1: return ref data.sold_1;
            case 2: return ref data.sold_2;
            case 3: return ref data.sold_3;
            case 4: return ref data.sold_4;
            case 5: return ref data.sold_5;
            default: return ref None;
        }
    }

    /// <summary>What other goods cost: nothing for a look at an advertisement, none when there are no more today.</summary>
    public static List<Cost>? FindRefreshCost(NetDailyShopData? data) =>
        TableManager.Instance.DailyShopRefreshCostTableData.FindData(data?.refresh_count ?? 0) is { } row ? row.cost_list ?? [] : null;

    /// <summary>New goods come at noon and at midnight, UTC.</summary>
    public static DateTime GetNextUpdate(DateTime last) => last.Date.AddHours(last.Hour < 12 ? 12 : 24);
}
