/*
 * Shows two ranking boards of one dungeon as tabs, each with the player's own row beside the list.
 * Initialize must follow Open: it stores the dungeon and marks both boards as out of date, and
 * OnClickTab then switches the view and asks the server when a board is too old. An answer passes
 * through ShowRanks, which stamps the load time and fills the scroll view, whose slots read their
 * data back from _players or _groups by index.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The boards of a dungeon in which players meet: one of the players, one of the server groups.</summary>
public sealed class UiCoopRankPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    public enum TAB_TYPE
    {
        PLAYER, SERVER, MAX,
    }

    private const int KeptMinutes = 10;
    private const int PlayersPerPage = 8;
    private const int GroupsPerPage = 10;

    /// <summary>
    /// One row of the players' board, joined from three lists of the answer.
    /// </summary>
    private sealed record CoopRankData(NetCoopRankInfo RankInfo, NetPlayerOverviewData PlayerOverviewData, NetRankDetailInfo DetailInfo);

    private readonly SingleRequest[] _requests = [new(), new()];
    /// <summary>
    /// Set only by a successful answer, so after a failure the next click on that tab asks again.
    /// </summary>
    private readonly DateTime[] _loadTimes = new DateTime[(int)TAB_TYPE.MAX];
    private readonly UiReuseScrollView[] _reuseScrollViews = new UiReuseScrollView[(int)TAB_TYPE.MAX];
    private readonly UiCoopRankSlot[] _uiMyRankSlots = new UiCoopRankSlot[(int)TAB_TYPE.MAX];
    private UiBaseMenuTab _menuTab;
    private SceneObject _objectWait;
    private RichText _textRefreshTime;
    private List<CoopRankData> _players = [];
    private List<NetCoopServerRankInfo> _groups = [];
    private int _dungeonIdx;

    /// <summary>
    /// A negative index, when no tab is chosen yet, counts as the players' board.
    /// </summary>
    private int CurrentTab => Math.Max(_menuTab.CurrentTabIndex, 0);

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshMyRankInfo);
    }

    /// <summary>Nothing old is seen at the next opening.</summary>
    public override void Quit()
    {
        _players = [];
        _groups = [];
        Array.ForEach(_reuseScrollViews, static board => board.Clear());
        base.Quit();
    }

    /// <summary>Both boards are asked for anew, the players' first.</summary>
    public void Initialize(int dungeonIdx)
    {
        _dungeonIdx = dungeonIdx;
        // The epoch lies far more than KeptMinutes back, so the first click on either tab sends a
        // request.
        Array.Fill(_loadTimes, DateTime.UnixEpoch);
        OnClickTab((int)TAB_TYPE.PLAYER);
    }

    public void OnClickTab(int tab)
    {
        // The menu has to change first, because RefreshMyRankInfo and RequestRankList both read
        // CurrentTab from it.
        _menuTab.SetMenuTab(tab);
        for (var i = 0; i < _reuseScrollViews.Length; i++)
            _reuseScrollViews[i].Owner.SetActive(i == tab);
        RefreshMyRankInfo();
        if (DateUtil.GetMinutesDiff(_loadTimes[tab], TimeManager.Instance.UTCNow) >= KeptMinutes)
            RequestRankList();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Slots are filled by index from the list as it is at that moment; an index outside it
        // leaves the slot as it was.
        _reuseScrollViews[(int)TAB_TYPE.PLAYER].onInitializeItem = (slot, _, index) =>
        {
            if (slot is UiCoopRankSlot row && _players.IsValid(index))
                row.RefreshSlot(_players[index].RankInfo, _players[index].PlayerOverviewData, _players[index].DetailInfo);
        };
        _reuseScrollViews[(int)TAB_TYPE.SERVER].onInitializeItem = (slot, _, index) =>
        {
            if (slot is UiCoopRankSlot row && _groups.IsValid(index))
                row.RefreshSlot(_groups[index]);
        };
    }

    /// <summary>The first page is all there is to see.</summary>
    private void RequestRankList()
    {
        var online = OnlineManager.Instance;
        _objectWait.SetActive(true);
        // The tab is read once, when sending. Each answer names its own board, so it lands there
        // even if the player has switched tabs meanwhile.
        if (CurrentTab == (int)TAB_TYPE.PLAYER)
            _requests[0].Send<NetGetCoopRankList>(
                callback => online.SendGetCoopRankList(_dungeonIdx, 1, PlayersPerPage, callback), online.OnReceiveGetCoopRankList, ev =>
                {
                    if (ev.IsOk)
                        _players = [.. ev.rankList.Select((rank, i) => new CoopRankData(rank, ev.playerOverviewList[i], ev.rankDetailList[i]))];
                    ShowRanks(TAB_TYPE.PLAYER, ev.IsOk, _players.Count);
                }, _ => ShowRanks(TAB_TYPE.PLAYER, isOk: false, 0));
        else
            _requests[1].Send<NetGetCoopServerRankList>(
                callback => online.SendGetCoopServerRankList(_dungeonIdx, 1, GroupsPerPage, callback), online.OnReceiveGetCoopServerRankList, ev =>
                {
                    if (ev.IsOk)
                        _groups = [.. ev.serverRankList];
                    ShowRanks(TAB_TYPE.SERVER, ev.IsOk, _groups.Count);
                }, _ => ShowRanks(TAB_TYPE.SERVER, isOk: false, 0));
    }

    /// <summary>
    /// The window may be gone when the answer comes, hence the check before anything is touched.
    /// The waiting sign goes away on failure too, while the old rows and the old load time stay.
    /// </summary>
    private void ShowRanks(TAB_TYPE tab, bool isOk, int count)
    {
        if (!this.IsAlive())
            return;
        _objectWait.SetActive(false);
        if (!isOk)
            return;
        _loadTimes[(int)tab] = TimeManager.Instance.UTCNow;
        _reuseScrollViews[(int)tab].Fill(count);
        _textRefreshTime.Text = UiRankPopupWindow.GetRefreshTimeText();
        RefreshMyRankInfo();
    }

    private void RefreshMyRankInfo()
    {
        var user = UserManager.Instance;
        for (var i = 0; i < _uiMyRankSlots.Length; i++)
            _uiMyRankSlots[i].Owner.SetActive(i == CurrentTab);
        _uiMyRankSlots[(int)TAB_TYPE.PLAYER].RefreshSlot(user.CoopRankInfo, user.OverviewData, null);
        // Without server data a blank entry is shown that carries just the player's own group
        // number, or 0 without player data.
        _uiMyRankSlots[(int)TAB_TYPE.SERVER].RefreshSlot(user.CoopServerRankInfo ?? new NetCoopServerRankInfo { group_idx = user.PlayerData?.group_idx ?? 0 });
    }
}

/// <summary>A place on one of these boards.</summary>
public sealed class UiCoopRankSlot : UiRankSlot
{
    private SceneObject? _objectPortrait;

    public void RefreshSlot(NetCoopRankInfo? rankData, NetPlayerOverviewData? overviewData, NetRankDetailInfo? detailData)
    {
        SetRank(rankData?.rank ?? 0);
        _textScore.Text = ScoreOf(rankData?.rank_score);
        SetOverview(overviewData);
        SetDetail(detailData);
    }

    public void RefreshSlot(NetCoopServerRankInfo rankData)
    {
        SetRank(rankData.rank);
        SetName($"{StringId.SERVER}{rankData.group_idx}", rankData.group_idx == UserManager.Instance.PlayerData?.group_idx);
        _objectPortrait?.SetActive(false);
        _textScore.Text = ScoreOf(rankData.rank_score);
    }

    /// <summary>
    /// Scores come as text because they may outgrow a long. Null, unreadable text, zero and
    /// negative values give the default text; "1500" is parsed and formatted as damage.
    /// </summary>
    private string ScoreOf(string? score) =>
        BigInteger.TryParse(score, out var value) && value > 0 ? value.ToDamagePrice() : LocalizeUtil.GetText(STRING_ID_DEFAULT_SCORE);
}
