namespace Quellmoor.Game;

/// <summary>Raises a pet up to a level. The pet stands first in the answer.</summary>
public sealed class NetEnhancePetLevel : NetRequest<NetEnhancePetLevel>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_petIdx, int in_targetLevel, Action<NetEnhancePetLevel> callback) =>
        Send("enhancePetLevel", callback, ("petIdx", in_petIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Awakens a pet.</summary>
public sealed class NetEnhancePetRank : NetRequest<NetEnhancePetRank>
{
    public List<NetBagData> bagList;

    public void Send(int in_petIdx, int in_targetRank, Action<NetEnhancePetRank> callback) =>
        Send("enhancePetRank", callback, ("petIdx", in_petIdx), ("targetRank", in_targetRank));
}

/// <summary>Awakens all pets as far as their pieces go.</summary>
public sealed class NetEnhancePetRankAll : NetRequest<NetEnhancePetRankAll>
{
    public List<NetBagData> bagList;

    public void Send(Action<NetEnhancePetRankAll> callback) => Send("enhancePetRankAll", callback);
}

/// <summary>Takes a pet along; 0 leaves it at home.</summary>
public sealed class NetEquipPet : NetRequest<NetEquipPet>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_petIdx, Action<NetEquipPet> callback) => Send("equipPet", callback, ("petIdx", in_petIdx));
}

/// <summary>Takes back pieces that a pet no longer needs.</summary>
public sealed class NetSellPet : NetGains<NetSellPet>
{
    public void Send(int in_petIdx, int in_amount, Action<NetSellPet> callback) =>
        Send("sellPet", callback, ("petIdx", in_petIdx), ("amount", in_amount));
}
