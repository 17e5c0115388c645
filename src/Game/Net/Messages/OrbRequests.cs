namespace Quellmoor.Game;

/// <summary>Raises the orb itself.</summary>
public sealed class NetOrbLevelEnhance : NetRequest<NetOrbLevelEnhance>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_targetLevel, Action<NetOrbLevelEnhance> callback) =>
        Send("orbLevelEnhance", callback, ("targetLevel", in_targetLevel));
}

/// <summary>Draws a piece; it waits until the player has chosen.</summary>
public sealed class NetOrbEquipmentGacha : NetRequest<NetOrbEquipmentGacha>
{
    public List<NetOrbEquipmentData> orbEquipmentList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(Action<NetOrbEquipmentGacha> callback) => Send("orbEquipmentGacha", callback);
}

/// <summary>Wears the piece that waits (1), or keeps the one that is worn (0); the other one is crushed.</summary>
public sealed class NetOrbEquipmentSelect : NetRequest<NetOrbEquipmentSelect>
{
    public List<NetOrbEquipmentData> orbEquipmentList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_selectNew, Action<NetOrbEquipmentSelect> callback) =>
        Send("orbEquipmentSelect", callback, ("selectNew", in_selectNew));
}

/// <summary>Draws many pieces, until one of the wanted tier comes.</summary>
public sealed class NetOrbEquipmentGachaBatch : NetRequest<NetOrbEquipmentGachaBatch>
{
    public List<NetOrbEquipmentData> orbEquipmentList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;
    public List<NetOrbEquipmentData> resultOrbEquipmentList;
    public int actualCount;

    public void Send(int in_orbGachaBatchIdx, int in_targetTier, Action<NetOrbEquipmentGachaBatch> callback) =>
        Send("orbEquipmentGachaBatch", callback, ("orbGachaBatchIdx", in_orbGachaBatchIdx), ("targetTier", in_targetTier));
}

/// <summary>Brings a crushed piece back.</summary>
public sealed class NetOrbEquipmentRestore : NetRequest<NetOrbEquipmentRestore>
{
    public List<NetOrbEquipmentData> orbEquipmentList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_historyOrbSlotType, Action<NetOrbEquipmentRestore> callback) =>
        Send("orbEquipmentRestore", callback, ("historyOrbSlotType", in_historyOrbSlotType));
}
