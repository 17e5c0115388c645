namespace Quellmoor.Game;

/// <summary>Asks how much the player has bought of each product in its running period.</summary>
public sealed class NetGetSoldCount : NetRequest<NetGetSoldCount>
{
    public List<NetIntPairInfo> soldCountList;

    public void Send(Action<NetGetSoldCount> callback) => Send("getSoldCount", callback);
}

/// <summary>Buys so many of a product, with one of its prices.</summary>
public sealed class NetBuyShopProductByCount : NetGains<NetBuyShopProductByCount>
{
    public List<NetMasteryData> masteryList;
    public int shopProductIdx;
    public int buyCount;

    public void Send(int in_shopProductIdx, int in_costIndex, int in_buyCount, Action<NetBuyShopProductByCount> callback) =>
        Send("buyShopProductByCount", callback, ("shopProductIdx", in_shopProductIdx), ("costIndex", in_costIndex), ("buyCount", in_buyCount));
}

/// <summary>Asks for the six offers of the day, or pays for new ones.</summary>
public sealed class NetGetDailyShop : NetRequest<NetGetDailyShop>
{
    public NetDailyShopData dailyShop;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_forceRefresh, Action<NetGetDailyShop> callback) => Send("getDailyShop", callback, ("forceRefresh", in_forceRefresh));
}

/// <summary>Buys one of the day's products.</summary>
public sealed class NetBuyDailyShopProduct : NetGains<NetBuyDailyShopProduct>
{
    public NetDailyShopData dailyShop;

    public void Send(int in_dailyShopProductIdx, int in_dailyShopSlot, Action<NetBuyDailyShopProduct> callback) =>
        Send("buyDailyShopProduct", callback, ("dailyShopProductIdx", in_dailyShopProductIdx), ("dailyShopSlot", in_dailyShopSlot));
}
