/*
 * Shows ranked guilds, the player's own guild and the rewards a place brings. UiGuildRankTabWindow
 * asks the server for a list when its copy is too old, fills pooled UiGuildRankSlot cards from the
 * answer and passes the own guild's data on to GuildHandler. UiGuildBossRankRewardWindow builds
 * its rows when it opens, so the tab opens it before having the own row marked. The surrounding
 * popup does no ranking itself; it closes when a player who came as a member is in no guild any
 * more.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The boards of all guilds: by their boss, and by their power. Everybody may look; a member who is sent away meanwhile has to go.</summary>
public sealed class UiGuildRankListPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    /// <summary>
    /// Taken once in Open, so that OnRefreshGuild does not send away a visitor who had no guild to
    /// begin with.
    /// </summary>
    private bool _wasMember;

    public override void Open()
    {
        base.Open();
        _wasMember = UserUtil.IsJoinGuild();
        RefreshOn(REFRESH_EVENT_TYPE.GUILD, OnRefreshGuild);
    }

    public void OnRefreshGuild()
    {
        if (_wasMember && !UserUtil.IsJoinGuild())
            Quit();
    }
}

/// <summary>One board of guilds, kept for some minutes, with the own guild above it and the rewards below, if it brings any.</summary>
public sealed class UiGuildRankTabWindow : UiBaseWindow
{
    private const int LIST_CACHED_MINUTE = 5;

    private readonly SingleRequest _request = new();
    private readonly List<NetGuildRankInfo> _rankInfoDatas = [];
    private GUILD_RANK_TYPE _currentRankType;
    private UiGuildBossRankRewardWindow? _rankRewardWindow;
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private SceneObject _objectLoading;
    private SceneObject _objectRetry;
    private SceneObject _objectNoRank;
    private UiGuildRankSlot _myRankSlot;
    private NetGuildRankInfo _ownRankInfo = new();
    /// <summary>
    /// The epoch stands for no list yet: it lies far more than LIST_CACHED_MINUTE from now, so
    /// UpdateGuildRankList asks the server.
    /// </summary>
    private DateTime _refreshedDateTime = DateTime.UnixEpoch;

    /// <summary>Whose place is known, and with which damage of the player's own to the boss.</summary>
    private (long GuildId, string? Damage) _counted;

    private static string? OwnDamage => GuildHandler.Instance.MyPlayerData?.score_guild_boss;

    public override void Open()
    {
        base.Open();
        // The list may still be young, but the own place no longer fits if the guild or the own
        // damage has changed since the answer. Resetting the time makes UpdateGuildRankList below
        // fetch again, and the blank rank info keeps the old place off the screen until then.
        if (_counted != (UserManager.Instance.PlayerData?.guild_id ?? 0, OwnDamage))
        {
            _ownRankInfo = new NetGuildRankInfo();
            _refreshedDateTime = DateTime.UnixEpoch;
        }
        // Must come before RefreshMyGuildData, because SelectRank can only mark rows which this
        // has created.
        _rankRewardWindow?.Open();
        RefreshMyGuildData();
        UpdateGuildRankList();
    }

    public override void Quit()
    {
        _objectRetry.SetActive(false);
        _rankRewardWindow?.Quit();
        base.Quit();
    }

    public void UpdateGuildRankList()
    {
        // A difference of 5 minutes still keeps the list, 6 fetches a new one. Math.Abs makes the
        // sign irrelevant, so a stamp well ahead of the clock is out of date too.
        if (Math.Abs(DateUtil.GetMinutesDiff(_refreshedDateTime, TimeManager.Instance.UTCNow)) <= LIST_CACHED_MINUTE)
            return;
        ClearRankList();
        OnClickRetry();
    }

    /// <summary>
    /// Serves a press and UpdateGuildRankList alike: shows the loading sign alone, then asks for
    /// the board of _currentRankType. On failure the retry sign takes its place and
    /// _refreshedDateTime stays as it was, so an outdated list is asked for again at the next Open.
    /// </summary>
    public void OnClickRetry()
    {
        _objectRetry.SetActive(false);
        _objectNoRank.SetActive(false);
        _objectLoading.SetActive(true);
        _request.Send<NetGetGuildRankList>(
            callback => OnlineManager.Instance.SendGetGuildRankList(1, _currentRankType, callback), null, OnReceiveGuildRankList, _ =>
            {
                _objectLoading.SetActive(false);
                _objectRetry.SetActive(true);
            });
    }

    private void OnReceiveGuildRankList(NetGetGuildRankList ev)
    {
        if (!this.IsAlive())
            return;
        _objectLoading.SetActive(false);
        if (!ev.IsOk)
            return;
        ClearRankList();
        _refreshedDateTime = TimeManager.Instance.UTCNow;
        _objectNoRank.SetActive(ev.rankList.Count == 0);
        // Ranks and guilds belong together by position; Zip stops at the shorter list.
        foreach (var (rank, guild) in ev.rankList.Zip(ev.guildList))
        {
            _rankInfoDatas.Add(rank);
            _spawnPool.CreateSlot<UiGuildRankSlot>(_scrollRect.Content!.Owner)!.SetInfo(rank, guild);
        }
        _scrollRect.ResetScrollPosition();
        // Remembered for the comparison in Open, with the guild the server answered for, which
        // need not be the player's present one.
        _counted = (ev.ownGuildInfo.guild_id, OwnDamage);
        GuildHandler.Instance.SetMyRankData(_ownRankInfo = ev.ownRankInfo);
        // Who has just joined a guild must not lose it to an answer from before.
        if (ev.ownGuildInfo.guild_id == UserManager.Instance.PlayerData?.guild_id)
            GuildHandler.Instance.SetMyData(ev.ownGuildInfo);
        RefreshMyGuildData();
    }

    private void RefreshMyGuildData()
    {
        // A guild id of 0 means no guild, so null is passed and the slot shows its empty state.
        _myRankSlot.SetInfo(_ownRankInfo, GuildHandler.Instance.MyGuildData is { guild_id: not 0 } guild ? guild : null);
        if (_ownRankInfo.rank > 0)
            _rankRewardWindow?.SelectRank(GuildUtil.GetRankStep(_ownRankInfo.rank, _rankInfoDatas.Count));
    }

    private void ClearRankList()
    {
        _spawnPool.DespawnAll();
        _rankInfoDatas.Clear();
    }
}

/// <summary>A guild on a board.</summary>
public sealed class UiGuildRankSlot : UiBaseReuseSlot
{
    private Image _imageMedal;
    private Image _imageMark;
    private RichText _textRank;
    private RichText _textName;
    private RichText _textScore;
    private RichText _textMemberCount;
    private UiGuildJoinType _joinType;
    private SceneObject _objectNoGuild;
    private SceneObject? _objectMyGuild;

    public void SetInfo(int rank, long score, NetGuildData? guildData) => SetInfo(
        new NetGuildRankInfo { guild_id = guildData?.guild_id ?? 0, score = score.ToString(CultureInfo.InvariantCulture), rank = rank }, guildData);

    public void SetInfo(NetGuildRankInfo? rankInfo, NetGuildData? guildData)
    {
        if (guildData is null)
        {
            SetDefault();
            return;
        }
        var rank = rankInfo?.rank ?? 0;
        var hasName = guildData.name.Length > 0;
        _objectNoGuild.SetActive(false);
        _objectMyGuild?.SetActive(guildData.guild_id == GuildHandler.Instance.GuildID);
        UiUtil.ShowPlace(_imageMedal, _textRank, rank, rank < 1 ? "-" : rank.ToCount());
        _textName.Text = guildData.name;
        _textMemberCount.Text = $"{guildData.member_num}/{guildData.member_max}";
        _textScore.Owner.SetActive(hasName);
        _joinType.Owner.SetActive(hasName);
        _imageMark.Owner.SetActive(hasName);
        _textScore.Text = rankInfo is null ? "-" : rankInfo.score.ToDamagePrice();
        _joinType.Set((GUILD_JOIN_TYPE)guildData.join_type);
        _imageMark.Sprite = UiUtil.GetGuildMarkSprite(guildData.mark);
    }

    /// <summary>
    /// Shows that there is no guild. The rank text is switched on by hand because ShowPlace, which
    /// otherwise handles medal and text, is not called here.
    /// </summary>
    public void SetDefault()
    {
        foreach (var part in (SceneObject?[])[_imageMark.Owner, _imageMedal.Owner, _objectMyGuild, _textScore.Owner, _joinType.Owner])
            part?.SetActive(false);
        _objectNoGuild.SetActive(true);
        _textRank.Owner.SetActive(true);
        _textName.Text = "";
        _textRank.Text = "-";
        _textMemberCount.Text = "0/0";
    }
}

/// <summary>What a place among the guilds brings for the fights of a day.</summary>
public sealed class UiGuildBossRankRewardWindow : UiBaseWindow
{
    private readonly List<UiGuildRankRewardSlot> _slotInstances = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;

    public override void Open()
    {
        base.Open();
        if (_slotInstances.Count > 0)
            return;
        foreach (var row in TableManager.Instance.GuildBossRankRewardTableData.Infos)
        {
            var slot = _spawnPool.CreateSlot<UiGuildRankRewardSlot>(_scrollRect.Content!.Owner)!;
            slot.SetInfo(row.rank, row.reward_list);
            _slotInstances.Add(slot);
        }
        _scrollRect.ResetScrollPosition();
    }

    /// <summary>Marks the row to which that rank belongs.</summary>
    public void SelectRank(int rank)
    {
        // Takes the first row whose Rank reaches the given one, which relies on the table running
        // upwards: with rows 1, 5 and 10, a 3 marks 5. Beyond the last row own is null, and all
        // marks go out.
        var own = _slotInstances.Find(slot => slot.Rank >= rank);
        foreach (var slot in _slotInstances)
            slot.Select(slot == own);
        if (own is not null)
            StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRect, own.Owner.Ui));
    }

    public override void Quit()
    {
        // Both go together: slots given back to the pool must not stay in the list, and the empty
        // list makes Open build anew.
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
        base.Quit();
    }
}

/// <summary>A group of places with what it brings; chests are shown by what is in them.</summary>
public sealed class UiGuildRankRewardSlot : Component
{
    private SpawnPool _spawnPool;
    private Image _imageMedal;
    private SceneObject _objectSelected;
    private RichText _textRank;

    public int Rank { get; private set; }

    public void SetInfo(int rank, List<Reward> rewards)
    {
        Rank = rank;
        Select(false);
        UiUtil.ShowPlace(_imageMedal, _textRank, rank, $"{StringId.TOP}{rank}%");
        _spawnPool.ShowRewards([.. rewards.SelectMany(static reward => TableUtil.GetBundleBoxRewards(reward) ?? [reward])]);
    }

    public void Select(bool isSelected) => _objectSelected.SetActive(isSelected);
}
