namespace Quellmoor.Game;

/// <summary>Takes the next level of a collection, with its reward.</summary>
public sealed class NetEnhanceCollectionLevel : NetRequest<NetEnhanceCollectionLevel>
{
    public List<NetMasteryData> masteryList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_collectionIdx, int in_targetLevel, Action<NetEnhanceCollectionLevel> callback) =>
        Send("enhanceCollectionLevel", callback, ("collectionIdx", in_collectionIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Raises a card up to a level. The card stands first in the answer.</summary>
public sealed class NetMonsterCardEnhanceLevel : NetRequest<NetMonsterCardEnhanceLevel>
{
    public List<NetBagData> bagList;

    public void Send(int in_monsterCardIdx, int in_targetLevel, Action<NetMonsterCardEnhanceLevel> callback) =>
        Send("monsterCardEnhanceLevel", callback, ("monsterCardIdx", in_monsterCardIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Raises all cards of a group as far as their copies go.</summary>
public sealed class NetMonsterCardEnhanceLevelAllByGroup : NetRequest<NetMonsterCardEnhanceLevelAllByGroup>
{
    public List<NetBagData> bagList;

    public void Send(int in_monsterCardGroupIdx, Action<NetMonsterCardEnhanceLevelAllByGroup> callback) =>
        Send("monsterCardEnhanceLevelAllByGroup", callback, ("monsterCardGroupIdx", in_monsterCardGroupIdx));
}

/// <summary>Claims a step of a group; the first is 1.</summary>
public sealed class NetMonsterCardReceiveGroupReward : NetGains<NetMonsterCardReceiveGroupReward>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    public void Send(int in_monsterCardGroupIdx, int in_rewardStep, Action<NetMonsterCardReceiveGroupReward> callback) =>
        Send("monsterCardReceiveGroupReward", callback, ("monsterCardGroupIdx", in_monsterCardGroupIdx), ("rewardStep", in_rewardStep));
}

/// <summary>Gives away the copies that a card no longer needs.</summary>
public sealed class NetMonsterCardSell : NetGains<NetMonsterCardSell>
{
    public void Send(int in_monsterCardIdx, Action<NetMonsterCardSell> callback) => Send("monsterCardSell", callback, ("monsterCardIdx", in_monsterCardIdx));
}
