namespace Quellmoor.Game;

/// <summary>What was in a box.</summary>
public abstract class NetBoxAnswer<T> : NetRequest<T> where T : NetBoxAnswer<T>, new()
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
}

/// <summary>Opens boxes whose contents are drawn.</summary>
public sealed class NetOpenRandomBox : NetBoxAnswer<NetOpenRandomBox>
{
    public void Send(int in_itemIdx, int in_useAmount, Action<NetOpenRandomBox> callback) =>
        Send("openRandomBox", callback, ("itemIdx", in_itemIdx), ("useAmount", in_useAmount));
}

/// <summary>Opens a box for one of the things in it.</summary>
public sealed class NetOpenSelectiveBox : NetBoxAnswer<NetOpenSelectiveBox>
{
    public void Send(int in_itemIdx, int in_selectedIndex, Action<NetOpenSelectiveBox> callback) =>
        Send("openSelectiveBox", callback, ("itemIdx", in_itemIdx), ("selectedIndex", in_selectedIndex));
}

/// <summary>Opens a box for all that is in it.</summary>
public sealed class NetOpenBundleBox : NetBoxAnswer<NetOpenBundleBox>
{
    public void Send(int in_itemIdx, Action<NetOpenBundleBox> callback) => Send("openBundleBox", callback, ("itemIdx", in_itemIdx));
}
