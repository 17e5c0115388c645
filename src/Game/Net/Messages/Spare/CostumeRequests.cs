namespace Quellmoor.Game;

/// <summary>Sells all clothes that the player has twice.</summary>
public sealed class NetCostumeSellAll : NetGains<NetCostumeSellAll>
{
    public void Send(int in_heroIdx, Action<NetCostumeSellAll> callback) => Send("costumeSellAll", callback, ("heroIdx", in_heroIdx));
}

/// <summary>Sells ornaments of one kind.</summary>
public sealed class NetCosmeticSell : NetGains<NetCosmeticSell>
{
    public void Send(int in_cosmeticIdx, int in_amount, Action<NetCosmeticSell> callback) =>
        Send("cosmeticSell", callback, ("cosmeticIdx", in_cosmeticIdx), ("amount", in_amount));
}

/// <summary>Sells all ornaments that the player has twice.</summary>
public sealed class NetCosmeticSellAll : NetGains<NetCosmeticSellAll>
{
    public void Send(Action<NetCosmeticSellAll> callback) => Send("cosmeticSellAll", callback);
}

/// <summary>Draws ornaments.</summary>
public sealed class NetCosmeticGacha : NetGains<NetCosmeticGacha>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    public void Send(int in_cosmeticGachaIdx, int in_is10, Action<NetCosmeticGacha> callback) =>
        Send("cosmeticGacha", callback, ("cosmeticGachaIdx", in_cosmeticGachaIdx), ("is10", in_is10));
}

/// <summary>Asks for the reward for a number of drawn ornaments.</summary>
public sealed class NetCosmeticGachaCountReward : NetGains<NetCosmeticGachaCountReward>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    public void Send(int in_cosmeticGachaIdx, int in_targetOrder, Action<NetCosmeticGachaCountReward> callback) =>
        Send("cosmeticGachaCountReward", callback, ("cosmeticGachaIdx", in_cosmeticGachaIdx), ("targetOrder", in_targetOrder));
}

/// <summary>Puts ornaments on a hero.</summary>
public sealed class NetCosmeticEquip : NetRequest<NetCosmeticEquip>
{
    public NetCosmeticEquipData cosmeticEquip;

    public void Send(int in_heroIdx, int in_cosmeticHeadIdx, int in_cosmeticFaceIdx, int in_cosmeticCapeIdx, Action<NetCosmeticEquip> callback) =>
        Send(
            "cosmeticEquip", callback, ("heroIdx", in_heroIdx),
            ("cosmeticHeadIdx", in_cosmeticHeadIdx), ("cosmeticFaceIdx", in_cosmeticFaceIdx), ("cosmeticCapeIdx", in_cosmeticCapeIdx));
}

/// <summary>Combines clothes into better ones.</summary>
public sealed class NetMixCostumeMultiple : NetRequest<NetMixCostumeMultiple>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>Takes at most twenty things.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetMixCostumeMultiple> callback) =>
        Send("mixCostumeMultiple", callback, SerialCodes.Number(in_serialCodes, 1));
}

/// <summary>Where something is worn for its looks alone.</summary>
public enum COSMETIC_TYPE
{
    NONE, HEAD, FACE, CAPE, MAX,
}
