namespace Quellmoor.Game;

/// <summary>Summons by one of a group's prices. What came stands in the order in which it was drawn; a hero without an amount is new.</summary>
public sealed class NetGacha : NetGains<NetGacha>
{
    public List<NetMasteryData> masteryList;
    public NetGachaHistoryData gachaHistory;
    public List<NetTimeStampData> timeStampList;
    public List<NetGachaCountData> gachaCountList;

    public void Send(int in_gachaGroupIdx, int in_gachaLevel, int in_gachaIdx, Action<NetGacha> callback) =>
        Send("gacha", callback, ("gachaGroupIdx", in_gachaGroupIdx), ("gachaLevel", in_gachaLevel), ("gachaIdx", in_gachaIdx));
}

/// <summary>Takes the reward of a summon level.</summary>
public sealed class NetReceiveGachaLevelupReward : NetGains<NetReceiveGachaLevelupReward>
{
    public List<NetMasteryData> masteryList;
    public NetGachaHistoryData gachaHistory;

    public void Send(int in_gachaGroupIdx, int in_gachaRewardLevel, Action<NetReceiveGachaLevelupReward> callback) =>
        Send("receiveGachaLevelupReward", callback, ("gachaGroupIdx", in_gachaGroupIdx), ("gachaRewardLevel", in_gachaRewardLevel));
}

/// <summary>Takes what a banner gives for many summons.</summary>
public sealed class NetReceiveGachaCountReward : NetGains<NetReceiveGachaCountReward>
{
    public List<NetGachaCountData> gachaCountList;

    public void Send(int in_gachaCountRewardIdx, int in_targetOrder, Action<NetReceiveGachaCountReward> callback) =>
        Send("receiveGachaCountReward", callback, ("gachaCountRewardIdx", in_gachaCountRewardIdx), ("targetOrder", in_targetOrder));
}
