namespace Quellmoor.Game;

/// <summary>Asks to fight the boss of a cooperative dungeon; the answer names those who fight beside the player.</summary>
public sealed class NetEnterCoopDungeon : NetRequest<NetEnterCoopDungeon>
{
    public List<NetGamePlayerInfo> gamePlayerInfoList;

    public void Send(int in_coopDungeonIdx, Action<NetEnterCoopDungeon> callback) =>
        Send("enterCoopDungeon", callback, ("coopDungeonIdx", in_coopDungeonIdx));
}

/// <summary>What the player's team dealt; the answer knows all that it dealt so far.</summary>
public sealed class NetClearCoopDungeon : NetRequest<NetClearCoopDungeon>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public int updatedRank;
    public string updatedScore;

    public void Send(int in_coopDungeonIdx, string in_score, Action<NetClearCoopDungeon> callback) =>
        Send("clearCoopDungeon", callback, ("coopDungeonIdx", in_coopDungeonIdx), ("score", in_score));
}

/// <summary>The player's own place in a cooperative dungeon.</summary>
public sealed class NetGetMyCoopRank : NetRequest<NetGetMyCoopRank>
{
    public NetCoopRankInfo rankInfo;
    public NetRankDetailInfo rankDetailInfo;

    public void Send(int in_coopIdx, Action<NetGetMyCoopRank> callback) => Send("getMyCoopRank", callback, ("coopIdx", in_coopIdx));
}

/// <summary>The place of the player's server group.</summary>
public sealed class NetGetMyCoopServerRank : NetRequest<NetGetMyCoopServerRank>
{
    public NetCoopServerRankInfo serverRankInfo;

    public void Send(int in_coopIdx, Action<NetGetMyCoopServerRank> callback) => Send("getMyCoopServerRank", callback, ("coopIdx", in_coopIdx));
}

/// <summary>A page of the players of a cooperative dungeon, counted from 1.</summary>
public sealed class NetGetCoopRankList : NetRequest<NetGetCoopRankList>
{
    public List<NetCoopRankInfo> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;
    public List<NetRankDetailInfo> rankDetailList;
    public int page;
    public int maxPage;

    public void Send(int in_coopIdx, int in_page, int in_countPerPage, Action<NetGetCoopRankList> callback) =>
        Send("getCoopRankList", callback, ("coopIdx", in_coopIdx), ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>A page of the server groups.</summary>
public sealed class NetGetCoopServerRankList : NetRequest<NetGetCoopServerRankList>
{
    public List<NetCoopServerRankInfo> serverRankList;
    public int page;
    public int maxPage;

    public void Send(int in_coopIdx, int in_page, int in_countPerPage, Action<NetGetCoopServerRankList> callback) =>
        Send("getCoopServerRankList", callback, ("coopIdx", in_coopIdx), ("page", in_page), ("countPerPage", in_countPerPage));
}
