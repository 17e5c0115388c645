/*
 * Runs the list and the draw behind the arena's pages, with the tab deciding which request goes
 * out. A page calls SetTab and then OnClickRefresh, which empties the list, refills the player's
 * own line and lets _pages send the request for that tab. The answer goes to one of three
 * handlers: opponents are only kept in _teamDatas, while duels and ranking places become rows
 * through Spawn. A handler returns true while further pages are to be asked for. OnClickEnterArena
 * later draws from _teamDatas. On closing, ClearList gives back the rows, and ClearTeamDatas
 * clears the stats of opponents not met.
 */
namespace Quellmoor.Game;

/// <summary>What three pages of the arena show: opponents, who stay unseen until one is drawn, the last duels, or the ranking page by page.</summary>
public sealed partial class UiArenaListCtrl : Component
{
    private const int NumPerPage = 10;
    private const int TicketCost = 1;
    private const int ArenaTicket = 20013;
    private const float RefreshLockSeconds = 1;
    private const string RankSlot = "UiArenaListSlot";
    private const string HistorySlot = "UiArenaHistorySlot";
    private const string BeginText = "textBegin";

    /// <summary>
    /// The bound is included: with exactly five minutes of the day left, OnClickEnterArena already
    /// refuses.
    /// </summary>
    private static readonly TimeSpan restBeforeDay = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Shared by all instances of this control. SetArenaCost must have found a price before
    /// OnClickEnterArena can check the real cost.
    /// </summary>
    private static Cost _costArenaTicket;

    private readonly Subscriptions _changes = new();
    /// <summary>
    /// Whatever Spawn takes from the pool is held here until ClearList returns it; its count also
    /// decides whether _objEmpty shows.
    /// </summary>
    private readonly List<SceneObject> _slotInstances = [];
    private readonly List<Arena.TeamData> _teamDatas = [];

    private ScrollView? _scrollView;
    private UiListPages _pages;
    private Button? _buttonRefresh;
    private SceneObject? _objEmpty;
    private UiArenaListSlotCtrl? _mySlot;
    private UiCostSlot? _uiTicketCostSlot;
    private UiCostSlot? _uiEnterCostSlot;
    private Arena.TAB _tab;
    private Delay _timeActiveBtnRefresh;
    /// <summary>
    /// The ranking page last received, counted from 1; 0 means none yet, so the next request asks
    /// for page 1.
    /// </summary>
    private int _pageCurr;
    private string _beginMessage = "";

    /// <summary>Chosen last; somebody else comes next, if there is one.</summary>
    private long _beforePid;

    public void SetTab(Arena.TAB tab) => _tab = tab;

    /// <summary>
    /// Gives the rows back before forgetting them, as this list is how they are found again. The
    /// page returns to 0 so that a ranking starts from the top.
    /// </summary>
    public void ClearList()
    {
        _slotInstances.ForEach(GameObjectPoolManager.Instance.DespawnUiPrefab);
        _slotInstances.Clear();
        _pageCurr = 0;
    }

    /// <summary>
    /// The stats are cleared before the list lets go of them, so an opponent still in use elsewhere
    /// must have been taken out first, as Enter does.
    /// </summary>
    public void ClearTeamDatas()
    {
        _teamDatas.ForEach(static team => team.statData?.Clear());
        _teamDatas.Clear();
    }

    /// <summary>What a duel costs, and how many tickets of those of a day are left.</summary>
    public void SetArenaCost()
    {
        var tables = TableManager.Instance;
        // Only the first price of the row counts. Without a row or a price, the cost and its slot
        // stay as they were.
        if (tables.ArenaBattleCostTableData.FindData(TicketCost) is { cost_list: [var price, ..] })
        {
            _costArenaTicket = new Cost(REWARD_TYPE.TOKEN, ArenaTicket, price.Amount);
            _uiTicketCostSlot?.SetCost(_costArenaTicket);
        }
        // The amount here is the day's limit from the ticket table, not a price.
        if (tables.StageTicketTableData.FindData(ArenaTicket) is { } day)
            _uiEnterCostSlot?.SetCost(new Cost(REWARD_TYPE.TOKEN, ArenaTicket, amount: day.daily_reward_limit));
    }

    public void OnClickRefresh()
    {
        // Locked until OnFrame sees the delay run out, which spaces out requests made by clicking.
        _buttonRefresh?.Interactable = false;
        _timeActiveBtnRefresh.Start(RefreshLockSeconds);
        // Must come before the request, since the ranking takes its page number from _pageCurr.
        ClearList();
        if (_beginMessage.Length > 0)
            Spawn<RichText>(BeginText)?.Text = _beginMessage;
        ShowMine();
        var online = OnlineManager.Instance;
        // The ranking's request reads _pageCurr when it is sent, not when Begin is called, so each
        // further page follows the one last received: after page 2 it asks for page 3.
        if (_tab == Arena.TAB.BATTLE)
            _pages.Begin<NetGetArenaTargetList>(online.SendGetArenaTargetList, online.OnReceiveGetArenaTargetList, OnReceiveGetArenaTargetList);
        else if (_tab == Arena.TAB.RECORD)
            _pages.Begin<NetGetArenaHistoryList>(online.SendGetArenaHistoryList, online.OnReceiveGetArenaHistoryList, OnReceiveGetArenaHistoryList);
        else if (_tab == Arena.TAB.RANK)
            _pages.Begin<NetGetArenaRankList>(
                answered => online.SendGetArenaRankList(_pageCurr + 1, NumPerPage, answered), online.OnReceiveGetArenaRankList, OnReceiveGetArenaRankList);
    }

    /// <summary>Begins a duel with one of the players whom the server named; the ticket is paid when it is over.</summary>
    public void OnClickEnterArena()
    {
        // The first check that fails gives the only message. Opponents from an earlier answer stay
        // usable while a new one is awaited, so the request to wait appears only when there is
        // nobody to draw.
        if (TimeManager.Instance.RemainTimeOfDay <= restBeforeDay)
            UiUtil.SetSimpleMessage(StringId.DAY_ENDS);
        else if (!UserManager.Instance.HasCost(_costArenaTicket))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else if (_teamDatas.Count == 0)
            UiUtil.SetSimpleMessage(_pages.IsWaiting ? StringId.ONE_MOMENT : StringId.NOTHING_THERE);
        else if (UiUtil.IsOpenedStageResultWindow() || Battles.IsChanging)
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        else
            Enter(DrawOpponent());
    }

    /// <summary>
    /// A rank event rewrites just the player's own line and leaves the rows and the request alone.
    /// </summary>
    protected override void OnEnabled() => _changes.Add(REFRESH_EVENT_TYPE.RANK, ShowMine);

    protected override void OnDisabled() => _changes.End();

    protected override void OnFrame()
    {
        if (_timeActiveBtnRefresh.Elapse())
            _buttonRefresh?.Interactable = true;
    }

    private Arena.TeamData DrawOpponent()
    {
        // The list must not be empty, which the caller has checked. If the last opponent is the
        // only one left, nobody remains after the filter and the same one is drawn again.
        var others = _teamDatas.FindAll(team => team.pid != _beforePid);
        return Dice.Views.Pick(others.Count > 0 ? others : _teamDatas);
    }

    /// <summary>It leaves the list first: what stays there loses its stats when the page closes.</summary>
    private void Enter(Arena.TeamData opponent)
    {
        _beforePid = opponent.pid;
        _teamDatas.Remove(opponent);
        EntityArenaWorld.Enter(opponent);
    }

    private void ShowMine()
    {
        // Built from what the client holds about the player, not from a list answer, so it can
        // show before the server replies.
        var user = UserManager.Instance;
        if (_mySlot is null || user.PlayerData is not { } player)
            return;
        var standing = user.ContentsInfo.Arena;
        _mySlot.Initialize(new Arena.TeamData
        {
            pid = player.pid,
            name = player.name,
            title_idx = player.title_idx,
            portrait_idx = player.portrait_idx,
            border_idx = player.border_idx,
            level = player.level,
            rank = standing.rank,
            score = standing.score,
            power = Arena.GetPower(),
        });
    }

    private bool OnReceiveGetArenaTargetList(NetGetArenaTargetList ev)
    {
        // The new opponents replace the old ones rather than joining them.
        ClearTeamDatas();
        for (var i = 0; i < ev.playerSnapshotList.Count; i++)
        {
            // The answer's lists run in parallel: entry i of each belongs to snapshot i, so none
            // may be shorter than the snapshots.
            var snapshot = ev.playerSnapshotList[i];
            var stats = new PlayerStatData(snapshot);
            stats.ApplyStats(true);
            _teamDatas.Add(new Arena.TeamData
            {
                pid = snapshot.pid,
                name = snapshot.name,
                level = snapshot.level,
                rank = ev.rankingList[i],
                score = ev.scoreList[i],
                power = ev.battlePointList[i].ToBigInteger(),
                portrait_idx = ev.portraitList[i],
                border_idx = ev.borderList[i],
                title_idx = ev.titleList[i],
                heroDeck = FirstDeck(snapshot.hero_deck),
                statData = stats,
            });
        }
        // There is one page of opponents, so nothing more is asked for. No rows are made either.
        return false;
    }

    /// <summary>The newest first.</summary>
    private bool OnReceiveGetArenaHistoryList(NetGetArenaHistoryList ev)
    {
        var pid = UserManager.Instance.Pid;
        for (var i = 0; i < ev.list.Count; i++)
        {
            // The change is the player's score in this duel less that in the next, older one: 1020
            // after 1000 gives 20. The oldest entry has nothing to compare with and gets null.
            int? diff = i + 1 < ev.list.Count ? Arena.ScoreOf(ev.list[i], pid) - Arena.ScoreOf(ev.list[i + 1], pid) : null;
            Spawn<UiArenaHistorySlotCtrl>(HistorySlot)?.Initialize(ev.list[i], diff);
        }
        _objEmpty?.SetActive(_slotInstances.Count == 0);
        return false;
    }

    /// <summary>The player's own place is above the list and leaves a gap in it.</summary>
    private bool OnReceiveGetArenaRankList(NetGetArenaRankList ev)
    {
        // A page below 1 counts as 1, which keeps places from falling below 1.
        _pageCurr = Math.Max(1, ev.page);
        for (var i = 0; i < ev.list.Count; i++)
        {
            var data = ev.list[i];
            // Skipped without closing the gap, as i still counts the entry: on page 2 with ten to
            // a page, index 0 is place 11, and if that is the player the next row is still 12.
            if (data.pid == UserManager.Instance.Pid)
                continue;
            Spawn<UiArenaListSlotCtrl>(RankSlot)?.Initialize(new Arena.TeamData
            {
                pid = data.pid,
                name = data.name,
                title_idx = data.title_idx,
                portrait_idx = data.portrait_idx,
                border_idx = data.border_idx,
                level = data.level,
                rank = i + _pageCurr * NumPerPage - NumPerPage + 1,
                score = data.score,
                power = data.battle_point.ToBigInteger(),
            });
        }
        _objEmpty?.SetActive(_slotInstances.Count == 0);
        // Page 2 of 3 asks for another; page 3 of 3 ends it.
        return _pageCurr < ev.totalPage;
    }

    private static NetHeroDeckData FirstDeck(string decks) => Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(decks)) ?? new NetHeroDeckData();

    private T? Spawn<T>(string template) where T : Component
    {
        // Without a scroll view, or when the pool gives nothing, the result is null and callers
        // skip the row.
        if (_scrollView is null || GameObjectPoolManager.Instance.SpawnUiPrefab(template, _scrollView.Content!.Owner) is not { } slot)
            return null;
        // Noted before the component is looked up, so that ClearList returns the object even if it
        // lacks a T.
        _slotInstances.Add(slot);
        return slot.Get<T>();
    }
}
