/*
 * Keeps one ranking in _rankList and shows it through a scroll view that reuses its rows; the code
 * counts on rank n standing at index n - 1. Initialize picks the ranking, and RequestRankList
 * shows the kept list while it is fresh or empties it and begins paging. SendGetRankList asks for
 * each page, and OnReceiveGetRankList adds it and says whether to go on. The own row comes from
 * UserManager, apart from the board.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>
/// A board with the player's own place above it. More pages come when the player pulls past the end; what was loaded stays for some
/// minutes.
/// </summary>
public partial class UiRankPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const int MAX_CACHED_LIST_MINUTE = 10;
    private const int MAX_RANK_LIST_COUNT = 100;
    private const int PerPage = 20;
    private const float LoadDelay = 1;
    private const float ScrollSeconds = 0.2f;

    /// <summary>
    /// Grows and empties together with the items of the scroll view, since a row finds its data
    /// here by the same index.
    /// </summary>
    private readonly List<ServerGroupRankData> _rankList = new(MAX_RANK_LIST_COUNT);
    protected UiReuseScrollView _reuseScrollView;
    private RichText _textTitle;
    private UiRankSlot _uiMyRankSlot;
    private RichText _textRefreshTime;
    private UiListPages _pages;
    private RANK_TYPE _rankType;
    private int _groupIdx = -1;
    /// <summary>
    /// The own rank on the loaded board; 0 while no loaded page holds the player.
    /// </summary>
    private int _myRank;
    private DateTime _loadTime = DateTime.UnixEpoch;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshMyRankInfo);
    }

    public void Initialize(RANK_TYPE rankType)
    {
        if (rankType != _rankType)
        {
            // Makes the kept list count as old, as it belongs to the other ranking.
            _loadTime = DateTime.UnixEpoch;
            _textTitle.Text = LocalizeUtil.GetText(rankType switch
            {
                >= RANK_TYPE.EVENT_SU2024 => TextId.FESTIVAL_RANKING,
                RANK_TYPE.STAGE => TextId.ROAD_RANKING,
                _ => TextId.RANKING,
            });
        }
        // Set before the request, which reads it to know what to ask for.
        _rankType = rankType;
        RequestRankList();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_MY_RANK, 0, 1);
    }

    /// <summary>Whether there may be more.</summary>
    public bool OnReceiveGetRankList(NetGetRankList page)
    {
        _loadTime = TimeManager.Instance.UTCNow;
        _textRefreshTime.Text = GetRefreshTimeText();
        // Taken before the page is added, to tell afterwards whether it brought anybody new.
        var known = _rankList.Count;
        for (var i = 0; i < page.rankList.Count; i++)
            AddRankList(new ServerGroupRankData(page.rankList[i], page.playerOverviewList[i], page.rankDetailList[i]));
        // Goes on while pages bring new ranks, up to 100. After 47 entries it asks once more, gets
        // ranks 41 to 47 again, grows by none and stops; a first page with fewer than 20 stops at
        // once.
        var hasMore = _rankList.Count > known && _rankList.Count is >= PerPage and < MAX_RANK_LIST_COUNT;
        if (page.group_idx == _groupIdx)
        {
            _reuseScrollView.Refresh(true);
            // Later pages scroll to their first rank; the first page stays at the top.
            if (known > 0 && hasMore)
                _reuseScrollView.MoveTo(page.rankList[0].rank, ScrollSeconds, 1);
        }
        return hasMore;
    }

    /// <summary>Says that a board was read now.</summary>
    public static string GetRefreshTimeText() => StringId.RANKS_AS_OF(
        Clock.ToLocal(TimeManager.Instance.UTCNow).ToString("H:mm", CultureInfo.InvariantCulture), DateUtil.GetUtcOffsetText());

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
    }

    private void RequestRankList()
    {
        _groupIdx = UserManager.Instance.PlayerData?.group_idx ?? 0;
        // A board read 9 minutes ago is shown again, one read 10 minutes ago is loaded anew. Abs
        // judges a load time ahead of the clock by its distance too.
        if (Math.Abs(DateUtil.GetMinutesDiff(_loadTime, TimeManager.Instance.UTCNow)) < MAX_CACHED_LIST_MINUTE)
        {
            _reuseScrollView.SetScrollPosition(0);
            _reuseScrollView.RefreshAllActiveSlot();
            RefreshMyRankInfo();
            return;
        }
        _reuseScrollView.Clear();
        _rankList.Clear();
        _myRank = 0;
        // Hidden until a standing for this ranking is known, so that the one of another ranking
        // does not stay on view.
        _uiMyRankSlot.Owner.SetActive(false);
        _pages.Begin<NetGetRankList>(SendGetRankList, OnlineManager.Instance.OnReceiveGetRankList, OnReceiveGetRankList, LoadDelay);
    }

    /// <summary>The own place comes with the first page. Pages that overlap what is there already replace it.</summary>
    private void SendGetRankList(Action<NetGetRankList> answered)
    {
        if (_rankList.Count == 0)
            OnlineManager.Instance.SendGetAtkRank(_rankType);
        // The page after the last rank held: rank 20 gives 20 / 20 + 1 = 2. After a page that was
        // not full it is the same page again, as 47 / 20 + 1 = 3.
        var page = _rankList.Count == 0 ? 1 : _rankList[^1].RankInfo.rank / PerPage + 1;
        OnlineManager.Instance.SendGetRankList(_groupIdx, page, _rankType, answered);
    }

    private void AddRankList(ServerGroupRankData data)
    {
        // This rank is held already: with 47 entries, rank 41 overwrites index 40. Its scroll item
        // stays, so nothing is added twice.
        if (data.RankInfo.rank <= _rankList.Count)
        {
            _rankList[data.RankInfo.rank - 1] = data;
            return;
        }
        // Without a size the entry is left out of both the view and the list, which keeps their
        // indexes equal.
        if (!_reuseScrollView.TryCalculateSlotSize(0, data, out var size))
            return;
        _reuseScrollView.Add(new ScrollItemInfo(0, size, _reuseScrollView.Interval));
        _rankList.Add(data);
        if (data.RankInfo.pid == UserManager.Instance.Pid)
            _myRank = data.RankInfo.rank;
    }

    private void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex)
    {
        // The view may ask for an index the list does not hold; such a row is left alone.
        if (slot is UiRankSlot row && _rankList.IsValid(dataIndex))
            row.RefreshSlot(_rankList[dataIndex].RankInfo, _rankList[dataIndex].PlayerOverviewData, _rankList[dataIndex].DetailData);
    }

    private void RefreshMyRankInfo()
    {
        if (UserManager.Instance.FindRankInfo(_rankType) is not { } mine)
            return;
        _uiMyRankSlot.Owner.SetActive(true);
        _uiMyRankSlot.RefreshMySlot(_rankType, mine);
        // 0 must stop here, as the index below would be -1.
        if (_myRank == 0 || UserManager.Instance.PlayerData is not { } player)
            return;
        // The board may know an older name.
        _rankList[_myRank - 1].PlayerOverviewData.name = player.name;
        _reuseScrollView.RefreshAllActiveSlot();
    }

    private sealed record ServerGroupRankData(NetRankInfoData RankInfo, NetPlayerOverviewData PlayerOverviewData, NetRankDetailInfo DetailData);
}
