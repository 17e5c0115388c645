/*
 * Shows the ranking of the guilds, loaded page by page, and in a second window the rewards for
 * each group of places. Open empties the ranking and starts the paging; each answer adds rows,
 * renews the player's own row and tells the pager whether to go on. The rows in _rankList and the
 * items of the scroll view grow together, so one index fits both. The reward window fills its rows
 * from a table and scrolls to the one that holds the guild's rank.
 */
namespace Quellmoor.Game;

/// <summary>The best guilds of the last wars, with the player's own above them. More come when the player pulls past the end.</summary>
public sealed class UiGuildRankPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const int MAX_RANK_LIST_COUNT = 100;
    private const int COUNT_PER_PAGE = 20;
    private const float LoadDelay = 1;
    private const float ScrollSeconds = 0.2f;

    private readonly List<ServerGroupRankData> _rankList = new(MAX_RANK_LIST_COUNT);
    private UiReuseScrollView _reuseScrollView;
    private UiListPages _pages;
    private UiGuildRankSlot _myRankSlot;
    private RichText _textRefreshTime;

    public override void Open()
    {
        base.Open();
        // Emptied together with _rankList, since an index must mean the same row in both.
        _reuseScrollView.Clear();
        _rankList.Clear();
        // Hidden until an answer arrives and RefreshMyRankInfo shows it again.
        _myRankSlot.Owner.SetActive(false);
        // The page follows from the last known rank: an empty list asks for page 1, rank 20 gives
        // 20 / 20 + 1 = 2, and rank 40 gives 3.
        _pages.Begin<NetGuildWarGetRankList>(
            answered => OnlineManager.SendGuildWarGetRankList(
                _rankList.Count == 0 ? 1 : _rankList[^1].GuildWarRankInfo.rank / COUNT_PER_PAGE + 1, COUNT_PER_PAGE, answered),
            null, OnReceiveGuildWarGetRankList, LoadDelay);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
    }

    /// <summary>Whether there may be more.</summary>
    private bool OnReceiveGuildWarGetRankList(NetGuildWarGetRankList page)
    {
        var known = _rankList.Count;
        foreach (var info in page.guildWarRankInfoList)
            AddRankList(info, page.guildList.Find(guild => guild.guild_id == info.guild_id));
        // Going on needs new rows, at least one full page in all and room below 100. A first page
        // of 13 ends the paging, one of 20 goes on, and reaching 100 ends it.
        var hasMore = _rankList.Count > known && _rankList.Count is >= COUNT_PER_PAGE and < MAX_RANK_LIST_COUNT;
        _reuseScrollView.Refresh(true);
        // When hasMore is true this page has brought a row, so element 0 exists. The first page
        // does not scroll, as known is 0.
        if (known > 0 && hasMore)
            _reuseScrollView.MoveTo(page.guildWarRankInfoList[0].rank, ScrollSeconds, 1);
        _textRefreshTime.Text = UiRankPopupWindow.GetRefreshTimeText();
        RefreshMyRankInfo();
        return hasMore;
    }

    private void AddRankList(NetGuildWarRankInfo info, NetGuildData? guild)
    {
        var data = new ServerGroupRankData(info, guild);
        // A row past 100 or without a size goes into neither list; adding it to one alone would
        // shift the indexes.
        if (_rankList.Count >= MAX_RANK_LIST_COUNT || !_reuseScrollView.TryCalculateSlotSize(0, data, out var size))
            return;
        _reuseScrollView.Add(new ScrollItemInfo(0, size, _reuseScrollView.Interval));
        _rankList.Add(data);
    }

    private void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex)
    {
        // An index outside the list leaves the slot as it is.
        if (slot is UiGuildRankSlot row && _rankList.IsValid(dataIndex))
            row.SetInfo(_rankList[dataIndex].GuildWarRankInfo.rank, _rankList[dataIndex].GuildWarRankInfo.score, _rankList[dataIndex].GuildData);
    }

    private void RefreshMyRankInfo()
    {
        _myRankSlot.Owner.SetActive(true);
        if (GuildWarHandler.RankData is { } data)
            _myRankSlot.SetInfo(GuildWarHandler.Rank, data.score, GuildHandler.Instance.MyGuildData);
        else
            _myRankSlot.SetDefault();
    }

    /// <summary>
    /// GuildData is null when the page brings no guild with the id of the rank entry.
    /// </summary>
    private sealed record ServerGroupRankData(NetGuildWarRankInfo GuildWarRankInfo, NetGuildData? GuildData);
}

/// <summary>What a guild's place in the war brings to those who fought.</summary>
public sealed class UiGuildWarRankRewardPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private UiGuildWarRankRewardSlot _myRankSlot;

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public void Refresh()
    {
        _spawnPool.DespawnAll();
        _myRankSlot.Refresh();
        SceneObject? own = null;
        var rank = GuildWarHandler.Rank;
        // The last place of the row before, which relies on rows sorted by rank. With rows ending
        // at 1, 3 and 10, rank 3 belongs to the second, as 1 < 3 <= 3. Rank 0 belongs to none,
        // because 0 < 0 fails.
        var above = 0;
        foreach (var (i, row) in TableManager.Instance.GuildWarRankRewardTableData.Infos.Index())
        {
            var slot = _spawnPool.Spawn(nameof(UiGuildWarRankRewardSlot), _scrollRect.Content!.Owner)!;
            var isMine = above < rank && rank <= row.rank;
            slot.Get<UiGuildWarRankRewardSlot>()!.SetInfo(i, isMine);
            if (isMine)
                own = slot;
            above = row.rank;
        }
        // Done after the loop, when all rows are there to scroll through. Without an own row the
        // list is not moved.
        if (own is not null)
            StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRect, own.Ui));
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }
}

/// <summary>A group of places with what is in its chest; or the player's own guild with its place.</summary>
public sealed class UiGuildWarRankRewardSlot : Component
{
    private List<UiRewardSlot> _rewardSlotList = [];
    /// <summary>
    /// This and the other nullable parts may be missing, since one class serves two kinds of slot,
    /// so they are used through a null test.
    /// </summary>
    private Image? _imagePortrait;
    private Image? _imageBorder;
    private Image? _imageGuildMark;
    private Image? _imageMine;
    private RichText? _textGuildName;
    private Image _imageMedal;
    private RichText _textRank;
    /// <summary>
    /// Chooses whether Refresh draws the own guild or a row of the table. The isMyRank of SetInfo
    /// is something else and only switches _imageMine.
    /// </summary>
    private bool isMine;
    private int _index = -1;

    public void SetInfo(int index, bool isMyRank)
    {
        _index = index;
        _imageMine?.Owner.SetActive(isMyRank);
        Refresh();
    }

    public void Refresh()
    {
        var rows = TableManager.Instance.GuildWarRankRewardTableData.Infos;
        // A group begins one place after the end of the row before: rows ending at 3 and 10 make
        // the second one 4 to 10. The first begins at 1.
        if (isMine)
            RefreshGuild();
        else if (rows.IsValid(_index))
            RefreshRewards(_index == 0 ? 1 : rows[_index - 1].rank + 1, rows[_index]);
    }

    public void OnClick(UiRewardSlot rewardSlot) => UiUtil.OpenRewardDetail(rewardSlot);

    private void RefreshGuild()
    {
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        _imagePortrait?.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
        _imageBorder?.Sprite = UiUtil.FindBorderSprite(player.border_idx);
        _imageGuildMark?.Sprite = UiUtil.GetGuildMarkSprite(player.guild_mark);
        _imageGuildMark?.Owner.SetActive(player.guild_name.Length > 0);
        _textGuildName?.Text = player.guild_name;
        UiUtil.ShowPlace(_imageMedal, _textRank, GuildWarHandler.Rank);
    }

    private void RefreshRewards(int first, GuildWarRankRewardTable.GuildWarRankRewardData row)
    {
        UiUtil.ShowPlace(_imageMedal, _textRank, row.rank, UiUtil.ToPlacesText(first, row.rank));
        // Only the first entry of the list is opened as a box. An empty list, or a box for which
        // no rewards are found, leaves the reward slots unchanged.
        if (row.reward_list is [var box, ..] && TableUtil.GetBundleBoxRewards(box) is { } rewards)
            UiRewardSlot.Show(_rewardSlotList, rewards, OnClick);
    }
}
