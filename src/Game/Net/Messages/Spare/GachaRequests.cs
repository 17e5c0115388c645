namespace Quellmoor.Game;

/// <summary>Asks for the hero who comes after a number of calls.</summary>
public sealed class NetReceiveHeroGachaBonusReward : NetGains<NetReceiveHeroGachaBonusReward>
{
    public void Send(int in_rewardCount, Action<NetReceiveHeroGachaBonusReward> callback) =>
        Send("receiveHeroGachaBonusReward", callback, ("rewardCount", in_rewardCount));
}
