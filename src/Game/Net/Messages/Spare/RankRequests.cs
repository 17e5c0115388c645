namespace Quellmoor.Game;

/// <summary>Asks for a board as the last day ended.</summary>
public sealed class NetGetLastDayRankList : NetRequest<NetGetLastDayRankList>
{
    public int group_idx;
    public List<NetRankInfoData> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;

    public void Send(int in_group_idx, int in_page, int in_rankType, Action<NetGetLastDayRankList> callback) =>
        Send("getLastDayRankList", callback, ("group_idx", in_group_idx), ("page", in_page), ("rankType", in_rankType));
}

/// <summary>Asks who stands around the player on a board.</summary>
public sealed class NetGetRankListNearby : NetRequest<NetGetRankListNearby>
{
    public int group_idx;
    public List<NetRankInfoData> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;

    public void Send(long in_pid, int in_rankType, Action<NetGetRankListNearby> callback) =>
        Send("getRankListNearby", callback, ("pid", in_pid), ("rankType", in_rankType));
}

/// <summary>Asks for the player's place at holding out.</summary>
public sealed class NetGetMySurvivalRank : NetRequest<NetGetMySurvivalRank>
{
    public NetRankInfoData rankInfo;

    public void Send(Action<NetGetMySurvivalRank> callback) => Send("getMySurvivalRank", callback);
}

/// <summary>Asks who led the boards when the last day ended.</summary>
public sealed class NetGetLastDayTopRankerNameList : NetRequest<NetGetLastDayTopRankerNameList>
{
    public List<string> topRankerNameList;

    public void Send(int in_rankType, int in_groupIdx, Action<NetGetLastDayTopRankerNameList> callback) =>
        Send("getLastDayTopRankerNameList", callback, ("rankType", in_rankType), ("groupIdx", in_groupIdx));
}
