namespace Quellmoor.Game;

/// <summary>Somebody's standing in the arena; a list of them is in the order of the ranking.</summary>
public sealed class NetArenaRankData : NetData
{
    public long pid;
    public long group_idx;
    public string name = "";
    public string guild_name = "";
    public int guild_mark;
    public int score;
    public int portrait_idx;
    public string battle_point = "";
    public long player_snapshot;
    public int level;
    public string hero_deck = "";
    public int border_idx;
    public int title_idx;
}

/// <summary>Where the player stands in the arena.</summary>
public sealed class NetGetMyArenaRankingAndScore : NetRequest<NetGetMyArenaRankingAndScore>
{
    public int ranking;
    public int score;
    public NetPlayerSnapshotData? playerSnapshot;

    public void Send(Action<NetGetMyArenaRankingAndScore> callback) => Send("getMyArenaRankingAndScore", callback);
}

/// <summary>A battle in the arena is over; the count says how many there were today.</summary>
public sealed class NetSubmitArenaBattleResult : NetRequest<NetSubmitArenaBattleResult>
{
    public List<NetBagData> bagList;
    public List<NetRewardInfo> rewardList;
    public NetArenaRankData arenaRankData;
    public int updatedRanking;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(
        long in_targetPid, int in_winFlag, int in_arenaBattleCount, string in_myBattlePoint, Action<NetSubmitArenaBattleResult> callback) =>
        Send("submitArenaBattleResult", callback,
            ("targetPid", in_targetPid), ("winFlag", in_winFlag), ("arenaBattleCount", in_arenaBattleCount), ("myBattlePoint", in_myBattlePoint));
}
