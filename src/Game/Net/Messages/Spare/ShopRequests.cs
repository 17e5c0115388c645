namespace Quellmoor.Game;

/// <summary>Buys a product once.</summary>
public sealed class NetBuyShopProduct : NetGains<NetBuyShopProduct>
{
    public List<NetMasteryData> masteryList;
    public int shopProductIdx;

    public void Send(int in_shopProductIdx, int in_costIndex, Action<NetBuyShopProduct> callback) =>
        Send("buyShopProduct", callback, ("shopProductIdx", in_shopProductIdx), ("costIndex", in_costIndex));
}

/// <summary>Asks for the reward for what was bought during an event.</summary>
public sealed class NetReceivePurchaseEventReward : NetRequest<NetReceivePurchaseEventReward>
{
    public List<NetData> insertedObjectList;
    public List<NetData> updatedObjectList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_rewardStep, Action<NetReceivePurchaseEventReward> callback) =>
        Send("receivePurchaseEventReward", callback, ("rewardStep", in_rewardStep));
}

/// <summary>Asks how a purchase stands that pays every day.</summary>
public sealed class NetGetDailyPurchaseInfo : NetRequest<NetGetDailyPurchaseInfo>
{
    public NetDailyPurchaseData dailyPurchaseInfo;

    public void Send(Action<NetGetDailyPurchaseInfo> callback) => Send("getDailyPurchaseInfo", callback);
}

/// <summary>Takes the day's part of a purchase that pays every day.</summary>
public sealed class NetReceiveDailyPurchaseReward : NetRequest<NetReceiveDailyPurchaseReward>
{
    public List<NetRewardInfo> rewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public NetDailyPurchaseData dailyPurchaseInfo;

    public void Send(int in_step, Action<NetReceiveDailyPurchaseReward> callback) => Send("receiveDailyPurchaseReward", callback, ("step", in_step));
}

/// <summary>A purchase that pays every day.</summary>
public sealed class NetDailyPurchaseData : NetData
{
    public long pid;
    public DateTime last_purchase_date;
    public int purchase_days_count;
    public int reward_step;
}
