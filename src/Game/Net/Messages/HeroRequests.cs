namespace Quellmoor.Game;

/// <summary>Raises a hero up to a level. The hero stands first in the answer.</summary>
public sealed class NetEnhanceHero : NetRequest<NetEnhanceHero>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(int in_heroIdx, int in_targetLevel, Action<NetEnhanceHero> callback) =>
        Send("enhanceHero", callback, ("heroIdx", in_heroIdx), ("targetLevel", in_targetLevel));
}

/// <summary>Takes a hero back to the first level. The hero stands second in the answer, behind what it cost.</summary>
public sealed class NetResetHeroLevel : NetGains<NetResetHeroLevel>
{
    public void Send(int in_heroIdx, Action<NetResetHeroLevel> callback) => Send("resetHeroLevel", callback, ("heroIdx", in_heroIdx));
}

/// <summary>Awakens a hero.</summary>
public sealed class NetEnhanceHeroRank : NetRequest<NetEnhanceHeroRank>
{
    public List<NetBagData> bagList;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(int in_heroIdx, int in_targetRank, Action<NetEnhanceHeroRank> callback) =>
        Send("enhanceHeroRank", callback, ("heroIdx", in_heroIdx), ("targetRank", in_targetRank));
}

/// <summary>Awakens all heroes as far as their pieces go.</summary>
public sealed class NetEnhanceHeroRankAll : NetRequest<NetEnhanceHeroRankAll>
{
    public List<NetBagData> bagList;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(Action<NetEnhanceHeroRankAll> callback) => Send("enhanceHeroRankAll", callback);
}

/// <summary>Gives away the pieces that a hero no longer needs.</summary>
public sealed class NetSellHero : NetGains<NetSellHero>
{
    public void Send(int in_heroIdx, Action<NetSellHero> callback) => Send("sellHero", callback, ("heroIdx", in_heroIdx));
}

/// <summary>The same for all heroes.</summary>
public sealed class NetSellHeroAll : NetGains<NetSellHeroAll>
{
    public void Send(Action<NetSellHeroAll> callback) => Send("sellHeroAll", callback);
}
