namespace Quellmoor.Game;

/// <summary>What a claimed step of a pass brings.</summary>
public abstract class NetPassAnswer<T> : NetRequest<T> where T : NetPassAnswer<T>, new()
{
    public NetBattlePassData battlePassInfo;
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
}

/// <summary>Claims the next step of one track.</summary>
public sealed class NetRewardBattlePass : NetPassAnswer<NetRewardBattlePass>
{
    public void Send(int in_isPayReward, int in_battlePassIdx, int in_step, Action<NetRewardBattlePass> callback) =>
        Send("rewardBattlePass", callback, ("isPayReward", in_isPayReward), ("battlePassIdx", in_battlePassIdx), ("step", in_step));
}

/// <summary>Claims all that was reached on both tracks.</summary>
public sealed class NetRewardBattlePassFull : NetPassAnswer<NetRewardBattlePassFull>
{
    public void Send(int in_battlePassIdx, Action<NetRewardBattlePassFull> callback) =>
        Send("rewardBattlePassFull", callback, ("battlePassIdx", in_battlePassIdx));
}
