namespace Quellmoor.Game;

/// <summary>The errands of a level are done: its reward, and the next level.</summary>
public sealed class NetDispatchLevelEnhance : NetRequest<NetDispatchLevelEnhance>
{
    public List<NetRewardInfo> rewardList;
    public List<NetDispatchSlotData> dispatchSlotList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_targetLevel, Action<NetDispatchLevelEnhance> callback) =>
        Send("dispatchLevelEnhance", callback, ("targetLevel", in_targetLevel));
}

/// <summary>Two heroes go on the errand of a slot.</summary>
public sealed class NetDispatchMissionDispatch : NetRequest<NetDispatchMissionDispatch>
{
    public List<NetDispatchSlotData> dispatchSlotList;

    public void Send(int in_slotIndex, int in_heroIdx0, int in_heroIdx1, Action<NetDispatchMissionDispatch> callback) =>
        Send("dispatchMissionDispatch", callback, ("slotIndex", in_slotIndex), ("heroIdx0", in_heroIdx0), ("heroIdx1", in_heroIdx1));
}

/// <summary>Calls the heroes of a slot back.</summary>
public sealed class NetDispatchMissionCancel : NetRequest<NetDispatchMissionCancel>
{
    public List<NetDispatchSlotData> dispatchSlotList;

    public void Send(int in_slotIndex, Action<NetDispatchMissionCancel> callback) =>
        Send("dispatchMissionCancel", callback, ("slotIndex", in_slotIndex));
}

/// <summary>Takes what the heroes of a slot have brought.</summary>
public sealed class NetDispatchMissionReward : NetGains<NetDispatchMissionReward>
{
    public List<NetDispatchSlotData> dispatchSlotList;

    public void Send(int in_slotIndex, Action<NetDispatchMissionReward> callback) =>
        Send("dispatchMissionReward", callback, ("slotIndex", in_slotIndex));
}

/// <summary>Opens a floor of the inn.</summary>
public sealed class NetOrderBaseUnlock : NetRequest<NetOrderBaseUnlock>
{
    public List<NetOrderBaseData> orderBaseList;

    public void Send(int in_orderBaseIdx, Action<NetOrderBaseUnlock> callback) =>
        Send("orderBaseUnlock", callback, ("orderBaseIdx", in_orderBaseIdx));
}

/// <summary>Collects what a floor has gathered.</summary>
public sealed class NetOrderBaseReceiveReward : NetGains<NetOrderBaseReceiveReward>
{
    public List<NetOrderBaseData> orderBaseList;

    public void Send(int in_orderBaseIdx, Action<NetOrderBaseReceiveReward> callback) =>
        Send("orderBaseReceiveReward", callback, ("orderBaseIdx", in_orderBaseIdx));
}

/// <summary>Raises a floor up to a level.</summary>
public sealed class NetOrderBaseEnhanceLevel : NetRequest<NetOrderBaseEnhanceLevel>
{
    public List<NetOrderBaseData> orderBaseList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_orderBaseIdx, int in_targetLevel, Action<NetOrderBaseEnhanceLevel> callback) =>
        Send("orderBaseEnhanceLevel", callback, ("orderBaseIdx", in_orderBaseIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Raises a relic with pieces of itself up to a level.</summary>
public sealed class NetEnhanceRelic : NetRequest<NetEnhanceRelic>
{
    public List<NetBagData> bagList;

    public void Send(int in_relicIdx, int in_targetLevel, Action<NetEnhanceRelic> callback) =>
        Send("enhanceRelic", callback, ("relicIdx", in_relicIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Raises each relic as far as its pieces reach.</summary>
public sealed class NetEnhanceRelicAll : NetRequest<NetEnhanceRelicAll>
{
    public List<NetBagData> bagList;

    public void Send(Action<NetEnhanceRelicAll> callback) => Send("enhanceRelicAll", callback);
}

/// <summary>Hands back the pieces that a finished relic no longer needs.</summary>
public sealed class NetRefundRelic : NetGains<NetRefundRelic>
{
    public void Send(int in_relicIdx, Action<NetRefundRelic> callback) => Send("refundRelic", callback, ("relicIdx", in_relicIdx));
}

/// <summary>The same for all finished relics.</summary>
public sealed class NetRefundRelicAll : NetGains<NetRefundRelicAll>
{
    public void Send(Action<NetRefundRelicAll> callback) => Send("refundRelicAll", callback);
}

/// <summary>Brews a tea, which may fail; the herbs are gone either way.</summary>
public sealed class NetEnhancePotion : NetRequest<NetEnhancePotion>
{
    /// <summary>1 when it worked.</summary>
    public int success;

    public List<NetMasteryData> masteryList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_potionIdx, int in_targetLevel, Action<NetEnhancePotion> callback) =>
        Send("enhancePotion", callback, ("potionIdx", in_potionIdx), ("targetLevel", in_targetLevel));
}
