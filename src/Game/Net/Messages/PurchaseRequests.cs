namespace Quellmoor.Game;

/// <summary>Turns a receipt of the store into goods.</summary>
public sealed class NetInAppPurchase : NetRequest<NetInAppPurchase>
{
    /// <summary>Records of several kinds.</summary>
    public List<NetData> insertedObjects;

    public List<NetData> updatedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_marketCode, int in_attr_idx, string in_reciept, long in_buyer_pid, Action<NetInAppPurchase> callback) => Send(
        "inAppPurchase", callback, ("marketCode", in_marketCode), ("attr_idx", in_attr_idx), ("reciept", in_reciept), ("buyer_pid", in_buyer_pid));
}

/// <summary>Asks whether a receipt was turned into goods already.</summary>
public sealed class NetCheckReciept : NetRequest<NetCheckReciept>
{
    public void Send(int in_marketCode, int in_attr_idx, string in_reciept, Action<NetCheckReciept> callback) =>
        Send("checkReciept", callback, ("marketCode", in_marketCode), ("attr_idx", in_attr_idx), ("reciept", in_reciept));
}

/// <summary>Asks how often the player has bought each package in its running period.</summary>
public sealed class NetGetPurchasedCount : NetRequest<NetGetPurchasedCount>
{
    public List<NetIntPairInfo> purchaseCountList;

    public void Send(Action<NetGetPurchasedCount> callback) => Send("getPurchasedCount", callback);
}

/// <summary>Asks for a package that is offered only for a while.</summary>
public sealed class NetAddPurchaseChance : NetRequest<NetAddPurchaseChance>
{
    public NetPurchaseChanceData purchaseChanceInfo;

    public void Send(int in_chanceIdx, int in_durationMin, Action<NetAddPurchaseChance> callback) =>
        Send("addPurchaseChance", callback, ("chanceIdx", in_chanceIdx), ("durationMin", in_durationMin));
}

/// <summary>Takes the gift for the first purchase.</summary>
public sealed class NetGetFirstPurchaseReward : NetGains<NetGetFirstPurchaseReward>
{
    public void Send(Action<NetGetFirstPurchaseReward> callback) => Send("getFirstPurchaseReward", callback);
}

/// <summary>How far the player is in an event that rewards buying.</summary>
public sealed class NetPurchaseEventData : NetData
{
    public long pid;
    public int attr_idx;
    public int point;
    public int reward_step;
}

/// <summary>Asks for that event; mostly there is none.</summary>
public sealed class NetGetPurchaseEvent : NetRequest<NetGetPurchaseEvent>
{
    public NetPurchaseEventData eventInfo;

    public void Send(Action<NetGetPurchaseEvent> callback) => Send("getPurchaseEvent", callback);
}
