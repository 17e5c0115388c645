/*
 * Shows the summon banners, prices their buttons and sends the player's calls through
 * OnlineManager. Tabs, arrows, the tutorial and refreshes meet in SetGachaGroup, where ShowLevel
 * settles level and lock before SetCost works out which table row stands behind which button.
 * Those rows wait in _currentGachaTables until TryGacha takes one, checks it again and sends it by
 * way of _summon. The answer arrives in OnReceiveGacha, which hands the rewards to
 * UiGachaRewardPopupWindow.
 */
namespace Quellmoor.Game;

/// <summary>Calls heroes and pets and opens crates of gear: one banner at a time, its prices, and what many summons bring.</summary>
public sealed partial class UiGachaPopupWindow : UiPopupWindow, IFullScreen, ITutorialChangeTabWindow, IAddToEscape, IDontForcedQuit
{
    /// <summary>The buttons, in their order.</summary>
    public enum GACHA_TYPE
    {
        /// <summary>
        /// These values are also indices: OnClickGacha casts a button's number to them, and the
        /// arrays below are MAX long. A new button has to go before MAX, and a changed order has to
        /// be changed at the buttons too.
        /// </summary>
        PICK_1, PICK_10, PICK_30, AD, MAX,
    }

    private const int GACHA_COUNT_LOWER = 4000;
    private const string AdvertisementPrefix = "Gacha_";

    /// <summary>With which banner each begins.</summary>
    private static readonly GACHA_GROUP_TYPE[] tabs = [GACHA_GROUP_TYPE.HERO, GACHA_GROUP_TYPE.PET, GACHA_GROUP_TYPE.WEAPON];

    /// <summary>One of each figure in the show: they are read while the player chooses.</summary>
    private static readonly string[] pictures = ["summon_back/glow", "summon_box/glow", "summon_cards/glow"];

    private static readonly TimeSpan longestRemainingTime = TimeSpan.FromDays(365);

    private readonly UiRequireCostSlot?[] _gachaButtonCostSlots = new UiRequireCostSlot?[(int)GACHA_TYPE.MAX];
    /// <summary>
    /// What each button would send now. SetCost and SetCostAd write it for the shown banner and
    /// TryGacha reads it, so a change of banner has to refresh the costs as well.
    /// </summary>
    private readonly GachaTable.GachaData?[] _currentGachaTables = new GachaTable.GachaData?[(int)GACHA_TYPE.MAX];
    private readonly List<GACHA_GROUP_TYPE> _currentGroupList = [];
    private readonly SingleRequest _summon = new();
    private UiToggleGroupOption _groupTab;
    private Toggle[] _tabToggles;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textCount;
    private Slider _sliderLevel;
    private UiTimer _remainTime;
    private SceneObject _groupRemainTime;
    private SceneObject _objectGachaLock;
    private RichText _textGachaLock;
    private Toggle _toggleSkip;
    private GACHA_GROUP_TYPE _currentGroupType = GACHA_GROUP_TYPE.HERO;
    /// <summary>
    /// The group whose call history counts for the shown banner. Levels and level rewards are
    /// looked up under this one, and Open falls back to it when the shown banner is over.
    /// </summary>
    private GACHA_GROUP_TYPE _currentBaseGroupType = GACHA_GROUP_TYPE.HERO;
    private int _currentGachaLevel = 1;
    private int _currentGachaCountRewardIndex;

    private static GachaGroupTable Groups => TableManager.Instance.GachaGroupTableData;

    private bool IsOfFriends => IsFriends(_currentGroupType);

    public bool RequireHalfMute() => true;

    public bool RequireApplyCharacterStat() => true;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.GACHA, RefreshWindow);
        RefreshOn(REFRESH_EVENT_TYPE.COST, SetCost);
        _textGachaLock.FormatLocalize(GameUtil.LimitedSummonLevel);
        _remainTime.SetTimeText(UiUtil.ToRemainTimeText);
        if (IsOver(_currentGroupType))
            _currentGroupType = _currentBaseGroupType;   // the guest who was shown last has left
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        Sprites.Prepare(pictures);
        _toggleSkip.IsOn = GameOptionUtil.GachaSkipOpen;
        SetGachaGroup(_currentGroupType);
    }

    public void SetGachaGroup(GACHA_GROUP_TYPE groupType)
    {
        // The row of level 1 stands for the whole group. Without it the method leaves before any
        // field changes, so the banner shown until now stays valid.
        if (Groups.FindData(groupType, 1) is not { } first)
        {
            Log.Error($"Wrong GachaGroupTable: {groupType}");
            return;
        }
        _currentGroupType = groupType;
        _currentBaseGroupType = first.base_gacha_group;
        // ShowLevel has to run before SetCost: it sets _currentGachaLevel and switches the lock
        // object, and SetCost reads both.
        var row = ShowLevel(first);
        ShowBanner(row);
        ShowNeighbours();
        ShowCountRewards(row);
        SetCost();
        RefreshNotification();
    }

    /// <summary>Tickets go first. What a button costs is also what it sends.</summary>
    public void SetCost()
    {
        if (Groups.FindData(_currentGroupType, _currentGachaLevel) is not { } row)
            return;
        // The lock object itself holds the state that ShowLevel worked out. A refresh of costs
        // alone therefore keeps the last answer.
        var isLocked = _objectGachaLock.ActiveSelf;
        SetCost(GACHA_TYPE.PICK_1, row.ticket_gacha_0, row.gacha_0, UI_NOTIFICATION_TYPE.BUTTON_GACHA_1, isLocked);
        SetCost(GACHA_TYPE.PICK_10, row.ticket_gacha_1, row.gacha_1, UI_NOTIFICATION_TYPE.BUTTON_GACHA_10, isLocked);
        SetCost(GACHA_TYPE.PICK_30, row.ticket_gacha_2, row.gacha_2, UI_NOTIFICATION_TYPE.BUTTON_GACHA_30, isLocked);
        SetCostAd(row, isLocked);
        SetCostType();
    }

    /// <summary>The bar above shows the tickets of this banner, unless it belongs to a window that covers this one.</summary>
    public void SetCostType()
    {
        if (!IsOpen(isSelf: true))
            return;
        var types = new List<(REWARD_TYPE, int)>();
        // The first cost of the ticket row for a single call decides which ticket the bar shows;
        // the rows for 10 and 30 are not asked.
        if (Groups.FindData(_currentGroupType, _currentGachaLevel) is { } row && FindGacha(row.ticket_gacha_0)?.cost_list is [var ticket, ..])
            types.Add((ticket.RewardType, ticket.TableId));
        if (!IsOfFriends)
            types.Add((REWARD_TYPE.DIAMOND, 0));
        UiFullScreenTopBar.Opened?.SetCostTypes(types);
    }

    public void RefreshNotification()
    {
        var notifications = NotificationManager.Instance;
        notifications.RefreshGacha();
        var claimed = UserManager.Instance.FindGachaHistory((int)_currentBaseGroupType)?.reward_count ?? 0;
        // Level 1 brings no reward, so level 4 means three to claim: with two claimed, 2 < 3
        // lights the mark. A player without history counts as 0 claimed, and at level 1 that gives
        // 0 < 0, no mark.
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GACHA_LEVEL_REWARD, claimed < _currentGachaLevel - 1);
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GACHA_BANNER_LEFT, _canLeftBannerNotify);
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GACHA_BANNER_RIGHT, _canRightBannerNotify);
        notifications.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GACHA_BANNER_CURRENT, _canCurrentBannerNotify);
    }

    /// <summary>
    /// The group comes from the caller, but level and price rows are those of the shown banner.
    /// Callers must pass the shown group, as OnClickGacha does.
    /// </summary>
    public void TryGacha(GACHA_GROUP_TYPE groupType, GACHA_TYPE gachaType)
    {
        if (_summon.IsBusy())
            return;
        if (_objectGachaLock.ActiveSelf)
        {
            UiUtil.SetSimpleMessage(_textGachaLock.Text);
            return;
        }
        if (IsOver(groupType))
        {
            UiUtil.SetSimpleMessage(StringId.OVER);
            return;
        }
        // Costs are checked again at the press, because a button keeps its row even when the
        // player can't pay for it. An advertisement goes through the same check before it is
        // shown.
        if (FindGacha(_currentGachaTables[(int)gachaType]?.idx ?? 0) is not { } gacha || !CanPay(gacha))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else if (gachaType == GACHA_TYPE.AD)
            AdManager.TryShowRewardedAd(AdvertisementPrefix + groupType, Send);
        else
            Send();

        // Group and row are fixed at the press, while the level is read when this runs, which for
        // an advertisement is later.
        void Send() => _summon.Send<NetGacha>(
            callback => OnlineManager.Instance.SendGacha(groupType, _currentGachaLevel, gacha.idx, callback),
            OnlineManager.Instance.OnReceiveGacha, OnReceiveGacha);
    }

    /// <summary>Also when something else has closed the window meanwhile.</summary>
    public void OnReceiveGacha(NetGacha ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetMessage($"Error: {(RESULT_CODE)ev.resultCode}", "", isEscapeQuit: false);
            return;
        }
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GACHA);
        if (UiUtil.MainUiController?.GetWindow<UiGachaRewardPopupWindow>() is not { } window)
            return;
        // The order matters. Open resets the window and stops a running show, the group must be
        // known before the prices for another call are looked up, and SetGachaReward does that and
        // then starts the new show.
        window.Open();
        window.SetGachaGroupType(_currentGroupType, _currentBaseGroupType);
        window.SetGachaReward(ev.rewardList);
    }

    /// <summary>Some banners leave while the player looks at them.</summary>
    internal static bool IsOver(GACHA_GROUP_TYPE groupType) => Groups.FindData(groupType, 1) is { } row && DateUtil.IsPass(EndOf(row));

    /// <summary>
    /// The index is set at the button and must match GACHA_TYPE: 0 is PICK_1, 3 is AD.
    /// </summary>
    public void OnClickGacha(int index) => TryGacha(_currentGroupType, (GACHA_TYPE)index);

    public void OnClickGachaGift() => UIManager.Instance.OpenWindow<UiGachaLevelRewardPopupWindow>()?.SetGachaGroupType(_currentBaseGroupType);

    public void OnClickGachaChance() =>
        UIManager.Instance.OpenWindow<UiGachaDetailPopupWindow>(window => window.SetGachaIndex(_currentGroupType, _currentGachaLevel));

    public void OnValueChangedTab(bool value)
    {
        // The tab that goes off reports a change too; without this check it would set the banner a
        // second time.
        if (value)
            SetGachaGroup(tabs[_groupTab.GetOnIndex()]);
    }

    public void OnClickLeft() => SetGachaGroup(NeighbourAt(-1));

    public void OnClickRight() => SetGachaGroup(NeighbourAt(1));

    public void OnValueChangedSkipOpen(bool value) => GameOptionUtil.GachaSkipOpen = value;

    /// <summary>For missions that point at a tab, counted from 1.</summary>
    public Toggle? GetToggle(int targetIdx) => targetIdx >= 1 && targetIdx <= _tabToggles.Length ? _tabToggles[targetIdx - 1] : null;

    /// <summary>With its first banner: tickets don't pay for all others.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx)
    {
        if (GetToggle(targetIdx) is not { } tab)
            return;
        // If the tab is already on, this changes nothing, though another banner of the tab may be
        // showing. That is why the group is set outright afterwards. Missions count from 1, so 2
        // gives tabs[1], the pets.
        tab.IsOn = true;
        SetGachaGroup(tabs[targetIdx - 1]);
    }

    /// <summary>Whoever has called somebody waits for the answer.</summary>
    protected override void OnBackKey()
    {
        if (!_summon.IsExpected)
            base.OnBackKey();
    }

    /// <summary>
    /// For these two the bar leaves out diamonds and the advertisement button stays hidden.
    /// </summary>
    private static bool IsFriends(GACHA_GROUP_TYPE type) => type is GACHA_GROUP_TYPE.FRIENDSHIP_HERO or GACHA_GROUP_TYPE.FRIENDSHIP_PET;

    /// <summary>Until the player has called often enough.</summary>
    private static bool IsLocked(GachaGroupTable.GachaGroupData row) => row.IsPickup() && row.limit_gacha_level == YES_NO_TYPE.YES
        && UserManager.Instance.GetGachaLevel(row.base_gacha_group) < GameUtil.LimitedSummonLevel;

    private static bool IsGear(GACHA_GROUP_TYPE type) => type is GACHA_GROUP_TYPE.WEAPON or GACHA_GROUP_TYPE.ARMOR or GACHA_GROUP_TYPE.ACCESSORY;

    private static GachaTable.GachaData? FindGacha(int idx) => TableManager.Instance.GachaTableData.FindData(idx);

    /// <summary>
    /// A missing row counts as one that can't be paid, so callers may pass what FindGacha returns
    /// without a check of their own.
    /// </summary>
    private static bool CanPay(GachaTable.GachaData? gacha) => gacha is not null && UserManager.Instance.HasCosts(gacha.cost_list);

    /// <summary>Answers the row of the reached level.</summary>
    private GachaGroupTable.GachaGroupData ShowLevel(GachaGroupTable.GachaGroupData first)
    {
        // Calls are counted under the base group, so banners that share it share their progress.
        // No history means 0 calls and the first row.
        var total = UserManager.Instance.FindGachaHistory((int)_currentBaseGroupType)?.total_count ?? 0;
        var row = first;
        var reached = 0;
        // Climbs one level at a time and stops at the first that is missing or asks for more calls
        // than were made. Levels must therefore follow each other without a gap.
        while (Groups.FindData(_currentGroupType, row.gacha_level + 1) is { } higher && total >= higher.require_total_count)
        {
            row = higher;
            reached = higher.require_total_count;
        }
        _currentGachaLevel = row.gacha_level;
        var calls = IsGear(_currentBaseGroupType) ? LocalizeUtil.GetText(first.name_idx)
            : Groups.FindData(_currentBaseGroupType, 1)?.base_gacha_group == GACHA_GROUP_TYPE.HERO ? StringId.HERO_CALLS : StringId.PET_CALLS;
        _textLevel.Text = $"{calls} {StringId.LEVEL} {_currentGachaLevel}";
        // Progress is counted from the reached level, not from zero. If level 2 asks for 100 calls
        // and level 3 for 300, a total of 150 gives needed = 300 - 100 = 200, the text 50/200 and
        // a bar at 0.25. At the last level there is no next row, needed falls to 0 or below, and
        // the bar is full.
        var needed = (Groups.FindData(_currentGroupType, _currentGachaLevel + 1)?.require_total_count ?? 0) - reached;
        _textCount.Text = needed < 1 ? $"({StringId.HIGHEST})" : $"{(total - reached).ToCount()}/{needed.ToCount()}";
        _sliderLevel.Value = needed < 1 ? 1 : (float)(total - reached) / needed;
        _objectGachaLock.SetActive(IsLocked(row));
        return row;
    }

    private void SetCost(GACHA_TYPE type, int ticketIdx, int idx, UI_NOTIFICATION_TYPE notification, bool isLocked)
    {
        var ticket = FindGacha(ticketIdx);
        var hasTicket = CanPay(ticket);
        // The mark is for tickets that can be used now; having enough diamonds doesn't light it.
        NotificationManager.Instance.SetNotification(notification, hasTicket && !isLocked);
        // A ticket row wins if the player can pay it in full. Otherwise the plain row is taken
        // even when it is too dear: the button still shows its price, and TryGacha refuses the
        // press.
        if ((hasTicket ? ticket : FindGacha(idx)) is not { } gacha)
            return;
        _currentGachaTables[(int)type] = gacha;
        // The button has room for one cost and shows the first, while CanPay looks at the whole
        // list.
        if (gacha.cost_list is [var cost, ..])
            _gachaButtonCostSlots[(int)type]?.SetCost(cost);
    }

    private void SetCostAd(GachaGroupTable.GachaGroupData row, bool isLocked)
    {
        var gacha = FindGacha(row.free_gacha);
        var canWatch = !IsOfFriends && CanPay(gacha);
        // Stored even when it is null, so that the free row of the banner before doesn't stay
        // behind this button.
        _currentGachaTables[(int)GACHA_TYPE.AD] = gacha;
        _gachaButtonCostSlots[(int)GACHA_TYPE.AD]?.Owner.SetActive(canWatch);
        if (canWatch)
            _gachaButtonCostSlots[(int)GACHA_TYPE.AD]?.SetCostAd();
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.BUTTON_GACHA_AD, canWatch && !isLocked);
    }
}
