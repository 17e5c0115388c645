using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The war of the player's guild: its phase, the match, and who fights in it on both sides. Each change of phase asks the server anew.
/// </summary>
public static class GuildWarHandler
{
    /// <summary>The server has settled a phase before anybody asks for it.</summary>
    public static readonly TimeSpan ServerDelay = TimeSpan.FromSeconds(10);

    private const float SentSeconds = 1;
    private const int DaysOfWeek = 7;

    private static EverySecond _everySecond;
    private static int _scheduleIdx;

    /// <summary>The minute in which the schedule was looked at last, counted from year 1: the computer may have slept for hours.</summary>
    private static long _updateScheduleMinute;

    /// <summary>The guild for which the server was asked last.</summary>
    private static long _guildId;

    /// <summary>None while the guild takes no part.</summary>
    public static NetGuildWarRankData? RankData { get; set; }

    /// <summary>The guild's place among those that fought in the last wars; 0 is none.</summary>
    public static int Rank { get; set; }

    public static NetGuildWarMatchData? MatchData { get; set; }

    public static NetGuildData? MyGuildData { get; private set; }

    public static NetGuildData? OtherGuildData { get; private set; }

    public static Dictionary<long, NetGuildWarPlayerData> MyWarPlayers { get; } = [];

    public static Dictionary<long, NetGuildWarPlayerData> OtherWarPlayers { get; } = [];

    /// <summary>Who of the guild is in the present war.</summary>
    public static List<long> MyPidList { get; } = [];

    public static List<long> OtherPidList { get; } = [];

    public static bool ContainMe => ContainsPlayer(UserManager.Instance.Pid);

    public static Dictionary<long, NetPlayerOverviewData> MyOverviews { get; } = [];

    public static Dictionary<long, NetPlayerOverviewData> OtherOverviews { get; } = [];

    /// <summary>0 when the match names the player's guild first, else 1.</summary>
    public static int MyGuildIndex { get; set; }

    public static int ScoreWin => GetScore(GUILD_WAR_SCORE_TYPE.WIN_BATTLE);

    public static int ScoreLose => GetScore(GUILD_WAR_SCORE_TYPE.LOSE_BATTLE);

    public static int ScoreDraw => GetScore(GUILD_WAR_SCORE_TYPE.DRAW_BATTLE);

    /// <summary>−1 until it was worked out.</summary>
    public static GUILD_WAR_SCHEDULE_TYPE ScheduleType { get; private set; } = (GUILD_WAR_SCHEDULE_TYPE)(-1);

    public static long MatchSerialCode => RankData?.match_serial_code ?? 0;

    public static bool IsValidMatch => MatchSerialCode != 0;

    public static bool IsEntry => RankData is { state: not 0 };

    /// <summary>Whether all who fight are known, on both sides; without them battles would be empty.</summary>
    public static bool HasAllWarPlayers =>
        MatchData is not null && MyPidList.TrueForAll(MyWarPlayers.ContainsKey) && OtherPidList.TrueForAll(OtherWarPlayers.ContainsKey);

    private static DateTime Now => TimeManager.Instance.UTCNow - ServerDelay;

    private static long CurrentMinute => Now.Ticks / TimeSpan.TicksPerMinute;

    public static void Initialize()
    {
        ScheduleType = (GUILD_WAR_SCHEDULE_TYPE)(-1);
        UpdateCurrentSchedule();
    }

    public static void Update()
    {
        if (!_everySecond.Elapse())
            return;
        if (NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector || !OnlineManager.Instance.IsLogin)
            return;
        if (CurrentMinute != _updateScheduleMinute)
            UpdateCurrentSchedule();
        if (UserManager.Instance.PlayerData?.guild_id != _guildId)
            RequestBaseData();
    }

    public static void UpdateCurrentSchedule()
    {
        if (TableManager.Instance.GuildWarScheduleTableData?.FindPhase(Now) is { } row)
            SetScheduleData(row);
        _updateScheduleMinute = CurrentMinute;
    }

    public static void SetScheduleData(GuildWarScheduleTable.GuildWarScheduleData row)
    {
        _scheduleIdx = row.idx;
        if (ScheduleType == row.schedule_type)
            return;
        ScheduleType = row.schedule_type;
        // The server has arranged those without a place: who was kept since the day before would fight where nobody else sees it.
        if (!ScheduleType.IsInWar() || ScheduleType == GUILD_WAR_SCHEDULE_TYPE.FIGHT)
            ClearWarPlayers();
        RequestBaseData();
        RefreshNotification();
    }

    public static GuildWarScheduleTable.GuildWarScheduleData? GetCurrentScheduleData() =>
        TableManager.Instance.GuildWarScheduleTableData?.FindData(_scheduleIdx);

    public static GuildWarScheduleTable.GuildWarScheduleData? GetNextScheduleData() => FindAfter(_scheduleIdx);

    /// <summary>How long a phase lasts, in the player's own time. The last one of a week ends in the next one.</summary>
    public static string GetPeriodText(GuildWarScheduleTable.GuildWarScheduleData? phase)
    {
        if (phase is null || FindAfter(phase.idx) is not { } next)
            return "";
        var (begin, end) = (FindNext(phase), FindNext(next));
        return $"{ToText(begin < end ? begin : begin.AddDays(-DaysOfWeek))} ~ {ToText(end.AddMinutes(-1))}";
    }

    /// <summary>When members may come and go again, in the player's own time.</summary>
    public static string GetEndText() => TableManager.Instance.GuildWarScheduleTableData?.Infos
        .Find(static row => row.idx > _scheduleIdx && !row.schedule_type.IsInWar()) is { } end ? ToText(FindNext(end)) : "";

    public static void RefreshNotification()
    {
        var notifications = NotificationManager.Instance;
        notifications.SetNotification(
            UI_NOTIFICATION_TYPE.GUILD_WAR_SET_DECK, ScheduleType == GUILD_WAR_SCHEDULE_TYPE.DATA1 && IsValidMatch && !ContainMe);
        notifications.SetNotification(
            UI_NOTIFICATION_TYPE.GUILD_WAR_APPLICATION,
            ScheduleType == GUILD_WAR_SCHEDULE_TYPE.BEGIN && GuildHandler.Instance.GetMyGuildRole() != GUILD_ROLE.NONE && !IsEntry);
        notifications.SetNotification(
            UI_NOTIFICATION_TYPE.GUILD_WAR_START,
            ScheduleType == GUILD_WAR_SCHEDULE_TYPE.FIGHT && FindWarPlayer(UserManager.Instance.Pid, isMyGuild: true) is { result_flag: -1 });
    }

    public static void ClearWarPlayers()
    {
        MyWarPlayers.Clear();
        OtherWarPlayers.Clear();
        MyOverviews.Clear();
        OtherOverviews.Clear();
    }

    public static bool ContainsPlayer(long pid) => MyPidList.Contains(pid);

    public static NetGuildWarPlayerData? FindWarPlayer(long pid, bool isMyGuild) =>
        (isMyGuild ? MyWarPlayers : OtherWarPlayers).GetValueOrDefault(pid);

    public static NetPlayerOverviewData? FindOverview(long pid, bool isMyGuild) =>
        (isMyGuild ? MyOverviews : OtherOverviews).GetValueOrDefault(pid);

    /// <summary>Who fights in that battle, from 0 to 4.</summary>
    public static List<NetGuildWarPlayerData> GetWarPlayersByBattleOrder(int battleOrder, bool isMyGuild) =>
        [.. (isMyGuild ? MyWarPlayers : OtherWarPlayers).Values.Where(player => player.battle_order == battleOrder)];

    public static BigInteger GetMyGuildBattlePoint() => MyWarPlayers.Values.SumBattlePoints();

    /// <summary>Texts that are no numbers count nothing.</summary>
    public static BigInteger SumBattlePoints(this IEnumerable<NetGuildWarPlayerData> players) => players.Aggregate(
        BigInteger.Zero, static (sum, player) => sum + player.battle_point.ToBigInteger());

    /// <summary>How a battle ended for the player's guild.</summary>
    public static GUILD_WAR_SCORE_TYPE GetWarResultOne(int win1, int win2) =>
        win1 == win2 ? GUILD_WAR_SCORE_TYPE.DRAW
        : (win1 > win2) == (MyGuildIndex == 0) ? GUILD_WAR_SCORE_TYPE.WIN
        : GUILD_WAR_SCORE_TYPE.LOSE;

    /// <summary>How all battles ended; none before the player has fought them.</summary>
    public static List<GUILD_WAR_SCORE_TYPE>? GetWarResults() =>
        IsValidMatch && MatchData is { } match && FindWarPlayer(UserManager.Instance.Pid, isMyGuild: true) is { result_flag: not -1 }
            ? [.. Enumerable.Range(0, GUILD_WAR.TEAM_NUM).Select(battle => GetWarResultOne(match.GetWins(battle, 0), match.GetWins(battle, 1)))]
            : null;

    public static int GetWarResultScoreOne(int win1, int win2, bool isMyGuild) => GetWarResultOne(win1, win2) switch
    {
        GUILD_WAR_SCORE_TYPE.DRAW => ScoreDraw,
        var result => (result == GUILD_WAR_SCORE_TYPE.WIN) == isMyGuild ? ScoreWin : ScoreLose,
    };

    public static int CalculateScore(bool isMyGuild) => IsValidMatch && MatchData is { } match
        ? Enumerable.Range(0, GUILD_WAR.TEAM_NUM).Sum(battle => GetWarResultScoreOne(match.GetWins(battle, 0), match.GetWins(battle, 1), isMyGuild))
        : 0;

    /// <summary>Asks for those who fight and are not known yet.</summary>
    public static void UpdatePlayerData()
    {
        if (ScheduleType is not (GUILD_WAR_SCHEDULE_TYPE.DATA2 or GUILD_WAR_SCHEDULE_TYPE.FIGHT) || MyGuildData is null)
            return;
        Request(MyGuildData, MyPidList, MyWarPlayers);
        Request(OtherGuildData, OtherPidList, OtherWarPlayers);

        static void Request(NetGuildData? guild, List<long> pids, Dictionary<long, NetGuildWarPlayerData> known)
        {
            if (guild is not null && pids.FindAll(pid => !known.ContainsKey(pid)) is { Count: > 0 } missing)
                OnlineManager.SendGuildWarGetPlayerData(MatchSerialCode, guild.guild_id, missing, OnReceiveGuildWarGetPlayerData);
        }
    }

    /// <summary>Keeps the newest that is known of each player.</summary>
    public static void ApplyWarPlayers(List<NetGuildWarPlayerData> warPlayerList, List<NetPlayerOverviewData> overviewList, bool isMyGuild)
    {
        foreach (var player in warPlayerList)
            (isMyGuild ? MyWarPlayers : OtherWarPlayers)[player.pid] = player;
        foreach (var overview in overviewList)
            (isMyGuild ? MyOverviews : OtherOverviews)[overview.pid] = overview;
    }

    /// <summary>Sends the player's team to the war.</summary>
    public static void PostSetDeck()
    {
        if (ScheduleType.IsSnapshot())
            OnlineManager.SendGuildWarUpdatePlayerSnapshotData(
                MatchSerialCode, $"{UserManager.Instance.GetBattlePointByDeck(DECK_TYPE.GUILD_WAR)}", OnReceiveGuildWarUpdatePlayerSnapshotData);
        else
            RefuseDeck();
    }

    /// <summary>Says when it is time for a team.</summary>
    public static void RefuseDeck() =>
        UiUtil.SetSimpleMessage(StringId.TEAM_GOES_AT(GetPeriodText(
            TableManager.Instance.GuildWarScheduleTableData?.Infos.Find(static row => row.schedule_type.IsSnapshot()))));

    public static void RequestMatchData() => OnlineManager.SendGuildWarGetMatchData(MatchSerialCode, OnReceiveGuildWarGetMatchData);

    public static void OnReceiveGuildWarUpdatePlayerSnapshotData(NetGuildWarUpdatePlayerSnapshotData ev)
    {
        if (OnlineManager.IsGuildWarRefused(ev.resultCode))
            return;
        UiUtil.SetSimpleMessage(StringId.TEAM_SENT, SentSeconds);
        RequestMatchData();
    }

    /// <summary>Takes in the match. Open windows must do without one when it is refused.</summary>
    public static void OnReceiveGuildWarGetMatchData(NetGuildWarGetMatchData ev)
    {
        MatchData = null;
        MyGuildData = null;
        OtherGuildData = null;
        MyGuildIndex = 0;
        MyPidList.Clear();
        OtherPidList.Clear();
        if (ev.IsOk)
        {
            MatchData = ev.guildWarMatch;
            foreach (var (side, guild) in ev.guildList.Index())
            {
                var isMine = guild.guild_id == (UserManager.Instance.PlayerData?.guild_id ?? 0);
                (isMine ? MyPidList : OtherPidList).AddRange(side == 0 ? ev.pidList1 : ev.pidList2);
                if (isMine)
                {
                    MyGuildData = guild;
                    MyGuildIndex = side;
                }
                else
                {
                    OtherGuildData = guild;
                }
            }
        }
        else
        {
            OnlineManager.LogWarning(ev.resultCode);
        }
        // In the fight everybody must hear that it is time, wherever he is.
        var window = RefreshWindow();
        if (ev.IsOk && (window is not null || ScheduleType == GUILD_WAR_SCHEDULE_TYPE.FIGHT))
            UpdatePlayerData();
        RefreshNotification();
    }

    public static void OnReceiveGuildWarGetPlayerData(NetGuildWarGetPlayerData ev)
    {
        if (!ev.IsOk)
        {
            OnlineManager.LogWarning(ev.resultCode);
            return;
        }
        if (ev.guildWarPlayerList is not [var first, ..])
            return;
        ApplyWarPlayers(ev.guildWarPlayerList, ev.playerOverviewList, first.guild_id == MyGuildData?.guild_id);
        RefreshWindow();
        RefreshNotification();
    }

    private static void RequestBaseData()
    {
        _guildId = UserManager.Instance.PlayerData?.guild_id ?? 0;
        OnlineManager.SendGuildWarGetBaseData(static ev =>
        {
            OnlineManager.Instance.OnReceiveGuildWarGetBaseData(ev);
            if (ev.IsOk && IsValidMatch && ScheduleType.IsInWar())
                RequestMatchData();
        });
    }

    private static UiGuildBattlePopupWindow? RefreshWindow()
    {
        var window = UIManager.Instance.FindOpenedWindow<UiGuildBattlePopupWindow>();
        window?.RefreshWindow();
        UIManager.Instance.FindOpenedWindow<UiGuildBattleFormationPopupWindow>()?.RefreshWindow();
        return window;
    }

    private static string ToText(DateTime time) => Clock.ToLocal(time).ToString("ddd HH:mm", LocalizeUtil.GetCurrentCulture());

    /// <summary>When it begins next: clocks may change until then.</summary>
    private static DateTime FindNext(GuildWarScheduleTable.GuildWarScheduleData phase) =>
        Now.StartOfWeek() + phase.ToOffset() is var time && time > Now ? time : time.AddDays(DaysOfWeek);

    /// <summary>The next phase. After the last one the week begins anew.</summary>
    private static GuildWarScheduleTable.GuildWarScheduleData? FindAfter(int idx) =>
        TableManager.Instance.GuildWarScheduleTableData is { } table ? table.FindData(idx + 1) ?? table.Infos.FirstOrDefault() : null;

    private static int GetScore(GUILD_WAR_SCORE_TYPE type) => TableManager.Instance.GuildWarScoreTableData?.FindData(type)?.score ?? 0;
}
