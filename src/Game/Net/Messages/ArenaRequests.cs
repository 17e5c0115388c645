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

/// <summary>A battle in the arena. The attacker began it and won when the flag is 1.</summary>
public sealed class NetArenaHistoryData : NetData
{
    public long serial_code;
    public long attacker_pid;
    public long defender_pid;
    public int win_flag;
    public string attacker_name = "";
    public string attacker_battle_point = "";
    public int attacker_score;
    public int attacker_portrait_idx;
    public int attacker_gamedb_idx;
    public long attacker_player_snapshot;
    public string defender_name = "";
    public string defender_battle_point = "";
    public int defender_score;
    public int defender_portrait_idx;
    public int defender_gamedb_idx;
    public long defender_player_snapshot;
    public DateTime reg_date;
    public string attacker_hero_deck = "";
    public string defender_hero_deck = "";
    public int attacker_border_idx;
    public int attacker_title_idx;
    public int defender_border_idx;
    public int defender_title_idx;
}

/// <summary>A page of the ranking.</summary>
public sealed class NetGetArenaRankList : NetRequest<NetGetArenaRankList>
{
    public List<NetArenaRankData> list;
    public int page;
    public int totalPage;

    protected override bool HasResultCode => false;

    public void Send(int in_page, int in_countPerPage, Action<NetGetArenaRankList> callback) =>
        Send("getArenaRankList", callback, ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>Opponents for the player; what stands at one place of the lists belongs together.</summary>
public sealed class NetGetArenaTargetList : NetRequest<NetGetArenaTargetList>
{
    public List<int> rankingList;
    public List<int> scoreList;
    public List<string> battlePointList;
    public List<NetPlayerSnapshotData> playerSnapshotList;
    public List<int> portraitList;
    public List<int> borderList;
    public List<int> titleList;

    public void Send(Action<NetGetArenaTargetList> callback) => Send("getArenaTargetList", callback);
}

/// <summary>The player's last battles, on whichever side.</summary>
public sealed class NetGetArenaHistoryList : NetRequest<NetGetArenaHistoryList>
{
    public List<NetArenaHistoryData> list;

    public void Send(Action<NetGetArenaHistoryList> callback) => Send("getArenaHistoryList", callback);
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
public sealed class NetSubmitArenaBattleResult : NetGains<NetSubmitArenaBattleResult>
{
    public NetArenaRankData arenaRankData;
    public int updatedRanking;

    /// <summary>True for what the battle brought, which stands there whatever becomes of its result.</summary>
    protected override bool CountsAlways(string field) => field is nameof(bagList) or nameof(rewardList);

    public void Send(
        long in_targetPid, int in_winFlag, int in_arenaBattleCount, string in_myBattlePoint, Action<NetSubmitArenaBattleResult> callback) =>
        Send("submitArenaBattleResult", callback,
            ("targetPid", in_targetPid), ("winFlag", in_winFlag), ("arenaBattleCount", in_arenaBattleCount), ("myBattlePoint", in_myBattlePoint));
}
