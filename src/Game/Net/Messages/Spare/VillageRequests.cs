namespace Quellmoor.Game;

public sealed class NetOrderBaseReceiveRewardAll : NetGains<NetOrderBaseReceiveRewardAll>
{
    public List<NetOrderBaseData> orderBaseList;

    public void Send(Action<NetOrderBaseReceiveRewardAll> callback) => Send("orderBaseReceiveRewardAll", callback);
}
