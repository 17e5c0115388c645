namespace Quellmoor.Game;

/// <summary>Raises a piece of equipment up to a level. The piece stands first in the answer.</summary>
public sealed class NetEnhanceEquipment : NetRequest<NetEnhanceEquipment>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public int addLevel;

    public void Send(int in_equipmentIdx, int in_targetLevel, Action<NetEnhanceEquipment> callback) =>
        Send("enhanceEquipment", callback, ("equipmentIdx", in_equipmentIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Combines copies of a piece into the next better one.</summary>
public sealed class NetMixEquipment : NetRequest<NetMixEquipment>
{
    public List<NetBagData> bagList;

    public void Send(int in_equipmentIdx, int in_mixCount, Action<NetMixEquipment> callback) =>
        Send("mixEquipment", callback, ("equipmentIdx", in_equipmentIdx), ("mixCount", in_mixCount));
}

/// <summary>The same for all pieces of a kind.</summary>
public sealed class NetMixEquipmentAll : NetRequest<NetMixEquipmentAll>
{
    public List<NetBagData> bagList;

    public void Send(EQUIP_TYPE in_equipType, bool in_ignoreLock, Action<NetMixEquipmentAll> callback) =>
        Send("mixEquipmentAll", callback, ("equipType", (int)in_equipType), ("ignoreLock", in_ignoreLock ? 1 : 0));
}

/// <summary>Lets a piece ascend or wake. Stones stand in for missing copies.</summary>
public sealed class NetEnhanceEquipmentRank : NetRequest<NetEnhanceEquipmentRank>
{
    public List<NetBagData> bagList;

    public void Send(int in_equipmentIdx, int in_targetRank, int in_specialAmount, Action<NetEnhanceEquipmentRank> callback) => Send(
        "enhanceEquipmentRank", callback, ("equipmentIdx", in_equipmentIdx), ("targetRank", in_targetRank), ("specialAmount", in_specialAmount));
}

/// <summary>The same for all pieces of a kind, without stones.</summary>
public sealed class NetEnhanceEquipmentRankAll : NetRequest<NetEnhanceEquipmentRankAll>
{
    public List<NetBagData> bagList;

    public void Send(EQUIP_TYPE in_equipType, bool in_ignoreLock, Action<NetEnhanceEquipmentRankAll> callback) =>
        Send("enhanceEquipmentRankAll", callback, ("equipType", (int)in_equipType), ("ignoreLock", in_ignoreLock ? 1 : 0));
}
