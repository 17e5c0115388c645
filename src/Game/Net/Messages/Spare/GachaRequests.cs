namespace Quellmoor.Game;

public sealed class NetReceiveHeroGachaBonusReward : NetGains<NetReceiveHeroGachaBonusReward>
{
    public void Send(int in_rewardCount, Action<NetReceiveHeroGachaBonusReward> callback) =>
        Send("receiveHeroGachaBonusReward", callback, ("rewardCount", in_rewardCount));
}
