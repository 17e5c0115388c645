namespace Quellmoor.Game;

/// <summary>Takes what all floors of the inn have gathered.</summary>
public sealed class NetOrderBaseReceiveRewardAll : NetGains<NetOrderBaseReceiveRewardAll>
{
    public List<NetOrderBaseData> orderBaseList;

    public void Send(Action<NetOrderBaseReceiveRewardAll> callback) => Send("orderBaseReceiveRewardAll", callback);
}
