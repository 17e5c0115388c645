namespace Quellmoor.Game;

/// <summary>The war of the player's guild: the match, and who fights in it on both sides.</summary>
public static class GuildWarHandler
{
    /// <summary>None while the guild takes no part.</summary>
    public static NetGuildWarRankData? RankData { get; set; }

    public static NetGuildWarMatchData? MatchData { get; set; }

    public static Dictionary<long, NetGuildWarPlayerData> MyWarPlayers { get; } = [];

    public static Dictionary<long, NetGuildWarPlayerData> OtherWarPlayers { get; } = [];

    /// <summary>Who of the guild is in the present war.</summary>
    public static List<long> MyPidList { get; } = [];

    public static bool ContainMe => MyPidList.Contains(UserManager.Instance.Pid);

    public static Dictionary<long, NetPlayerOverviewData> MyOverviews { get; } = [];

    public static Dictionary<long, NetPlayerOverviewData> OtherOverviews { get; } = [];

    /// <summary>0 when the match names the player's guild first, else 1.</summary>
    public static int MyGuildIndex { get; set; }

    public static int ScoreWin => GetScore(GUILD_WAR_SCORE_TYPE.WIN_BATTLE);

    public static int ScoreLose => GetScore(GUILD_WAR_SCORE_TYPE.LOSE_BATTLE);

    public static long MatchSerialCode => RankData?.match_serial_code ?? 0;

    public static bool IsValidMatch => MatchSerialCode != 0;

    public static void ClearWarPlayers()
    {
        MyWarPlayers.Clear();
        OtherWarPlayers.Clear();
        MyOverviews.Clear();
        OtherOverviews.Clear();
    }

    public static NetGuildWarPlayerData? FindWarPlayer(long pid, bool isMyGuild) =>
        (isMyGuild ? MyWarPlayers : OtherWarPlayers).GetValueOrDefault(pid);

    public static NetPlayerOverviewData? FindOverview(long pid, bool isMyGuild) =>
        (isMyGuild ? MyOverviews : OtherOverviews).GetValueOrDefault(pid);

    /// <summary>Who fights in that battle, from 0 to 4.</summary>
    public static List<NetGuildWarPlayerData> GetWarPlayersByBattleOrder(int battleOrder, bool isMyGuild) =>
        [.. (isMyGuild ? MyWarPlayers : OtherWarPlayers).Values.Where(player => player.battle_order == battleOrder)];

    /// <summary>The newest word counts.</summary>
    public static void ApplyWarPlayers(List<NetGuildWarPlayerData> warPlayerList, List<NetPlayerOverviewData> overviewList, bool isMyGuild)
    {
        foreach (var player in warPlayerList)
            (isMyGuild ? MyWarPlayers : OtherWarPlayers)[player.pid] = player;
        foreach (var overview in overviewList)
            (isMyGuild ? MyOverviews : OtherOverviews)[overview.pid] = overview;
    }

    private static int GetScore(GUILD_WAR_SCORE_TYPE type) => TableManager.Instance.GuildWarScoreTableData?.FindData(type)?.score ?? 0;
}
