namespace Quellmoor.Game;

/// <summary>Somebody's place on a board.</summary>
public sealed class NetRankInfoData : NetData
{
    /// <summary>A <see cref="RANK_TYPE"/>.</summary>
    public int rank_type;

    public int group_idx;
    public int day;

    /// <summary>The first has 1; 0 is no place.</summary>
    public int rank;

    public long pid;
    public string score = "";
}

/// <summary>What a ranked player fights with.</summary>
public sealed class NetRankDetailInfo : NetPlayerBuild;

/// <summary>The player's own place on a board.</summary>
public sealed class NetGetAtkRank : NetRequest<NetGetAtkRank>
{
    public int group_idx;
    public int rank;
    public string score;
    public NetPlayerOverviewData playerOverviewInfo;
    public int rankType;

    public void Send(long in_pid, int in_rankType, Action<NetGetAtkRank> callback) =>
        Send("getAtkRank", callback, ("pid", in_pid), ("rankType", in_rankType));
}

/// <summary>A page of a board; what stands at one place of the lists belongs together.</summary>
public sealed class NetGetRankList : NetRequest<NetGetRankList>
{
    public int group_idx;
    public List<NetRankInfoData> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;
    public List<NetRankDetailInfo> rankDetailList;

    public void Send(int in_group_idx, int in_page, int in_rankType, Action<NetGetRankList> callback) =>
        Send("getRankList", callback, ("group_idx", in_group_idx), ("page", in_page), ("rankType", in_rankType));
}

/// <summary>The same in pages of any size.</summary>
public sealed class NetGetRankList2 : NetRequest<NetGetRankList2>
{
    public List<NetRankInfoData> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;
    public List<NetRankDetailInfo> rankDetailList;
    public int rankType;
    public int groupIdx;
    public int page;
    public int maxPage;

    public void Send(int in_rankType, int in_groupIdx, int in_page, int in_countPerPage, Action<NetGetRankList2> callback) =>
        Send("getRankList2", callback, ("rankType", in_rankType), ("groupIdx", in_groupIdx), ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>Who leads a board.</summary>
public sealed class NetGetTopRankerNameList : NetRequest<NetGetTopRankerNameList>
{
    public List<string> topRankerNameList;

    public void Send(int in_rankType, int in_groupIdx, Action<NetGetTopRankerNameList> callback) =>
        Send("getTopRankerNameList", callback, ("rankType", in_rankType), ("groupIdx", in_groupIdx));
}
