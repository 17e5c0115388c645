namespace Quellmoor.Game;

/// <summary>Takes an enhanced stat back.</summary>
public sealed class NetRevertStat : NetRequest<NetRevertStat>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_statEnhanceIdx, Action<NetRevertStat> callback) => Send("revertStat", callback, ("statEnhanceIdx", in_statEnhanceIdx));
}

/// <summary>Sets a stat to a level that was reached before.</summary>
public sealed class NetChangeStatLevel : NetRequest<NetChangeStatLevel>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_statEnhanceIdx, int in_targetLevel, Action<NetChangeStatLevel> callback) =>
        Send("changeStatLevel", callback, ("statEnhanceIdx", in_statEnhanceIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Shows the player with a grade that was reached before.</summary>
public sealed class NetChangePlayerGrade : NetRequest<NetChangePlayerGrade>
{
    public int selectedGrade;

    public void Send(int in_targetGrade, Action<NetChangePlayerGrade> callback) =>
        Send("changePlayerGrade", callback, ("targetGrade", in_targetGrade));
}

/// <summary>Reports how strong the player is.</summary>
public sealed class NetUpdateTotalAtk : NetRequest<NetUpdateTotalAtk>
{
    public void Send(string in_totalAtk, Action<NetUpdateTotalAtk> callback) => Send("updateTotalAtk", callback, ("totalAtk", in_totalAtk));
}
