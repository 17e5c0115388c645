/*
 * Lists the heroes as cards that can be filtered and sorted, and offers awakening or selling for
 * many at once. Open subscribes to the sorter once and refreshes; a change in the sorter runs
 * RefreshHeroSlots again. That method creates the cards when there are none, reuses them later,
 * and rebuilds _filteredHeroSlots, which is also handed to the detail window. RefreshAwakenAll
 * walks through the same cards to choose between the two buttons. Both mass requests share
 * _request, and their answers redraw buttons and cards.
 */
namespace Quellmoor.Game;

/// <summary>All heroes, and what can be done for many of them at once.</summary>
public sealed partial class UiHeroListPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const string SlotName = "UiHeroSlot";
    private const string EmptySlotName = "EmptySlot";
    private const float MessageSeconds = 1;

    private readonly SingleRequest _request = new();
    private readonly List<UiHeroListSlot> _heroSlots = [];
    private readonly List<SceneObject> _emptySlots = [];
    private readonly List<UiHeroSlot> _filteredHeroSlots = [];
    private UiAutoHeroSlotSize _autoSize;
    private UiNotifyTarget _notifyTarget;
    private UiNotifyTarget _notifyTarget2;
    private SpawnPool _spawnPool;
    private ScrollView _scrollHeroSlots;
    private GridGroup _groupHeroSlot;
    private Button _buttonAwakenAll;
    private Button _buttonSellAll;
    private UiHeroSorter _heroSorter;
    private RichText _textOwnedCount;
    private SceneObject _objectNoHero;
    private bool _isInitialized;

    public IReadOnlyList<UiHeroSlot> FilteredHeros => _filteredHeroSlots;

    bool IFullScreen.RequireHalfMute() => true;

    public override void Open()
    {
        Initialize();
        base.Open();
        RefreshWindow();
        UiFullScreenTopBar.Opened?.SetCostTypes(
            REWARD_TYPE.HERO_EXP, 0, REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID, REWARD_TYPE.TOKEN, TableUtil.RESET_STONE_TOKEN_ID);
    }

    public void Initialize()
    {
        // Open comes here each time; a second subscription would run RefreshHeroSlots twice for a
        // single change.
        if (_isInitialized)
            return;
        _isInitialized = true;
        _heroSorter.EventChangedOwn += RefreshHeroSlots;
        _heroSorter.EventChangedSortType += RefreshHeroSlots;
        _heroSorter.EventChangedEquipType += RefreshHeroSlots;
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        // Has to come first, because it creates the cards that RefreshAwakenAll looks through.
        // Without them neither button could be pressed.
        RefreshHeroSlots();
        RefreshAwakenAll();
    }

    public void OnClickHeroSlot(UiHeroSlot slot)
    {
        // Remove tells whether the hero was still marked as new, so the notification is refreshed
        // only when a mark goes away.
        if (UserManager.Instance.FirstAcquiredHero.Remove(slot.GetHeroIdx()))
            NotificationManager.Instance.RefreshHeroFirstAcquire();
        UIManager.Instance.OpenWindow<UiHeroDetailPopupWindow>(window => window.SetInfo(_filteredHeroSlots, slot.GetHeroIdx()));
    }

    public void OnClickDeck() => UiMainBottomBar.Opened?.OpenWindowHeroDeck();

    public void OnClickRankupAll() => _request.Send<NetEnhanceHeroRankAll>(
        OnlineManager.Instance.SendEnhanceHeroRankAll, OnlineManager.Instance.OnReceiveEnhanceHeroRankAll, OnReceiveEnhanceHeroRankAll);

    public void OnClickSellAll() => _request.Send<NetSellHeroAll>(
        OnlineManager.Instance.SendSellHeroAll, OnlineManager.Instance.OnReceiveSellHeroAll, OnReceiveSellHeroAll);

    /// <summary>For the guide: the hero whom the mission names, or the first whose next level can be paid.</summary>
    public Button? GetSlotButtonToRaise(int target)
    {
        // Precedes the search because only active cards are taken, and the filter may have hidden
        // the wanted hero.
        _heroSorter.ShowAll();
        var shown = _heroSlots.FindAll(static slot => slot.Owner.ActiveSelf);
        // Tried in this order: the named hero or the owner of the named weapon, a hero who can be
        // raised, the first active card. With no card shown the result is null.
        if ((shown.Find(slot => IsNamed(slot.GetHeroIdx(), target)) ?? shown.Find(static slot => UserUtil.CanRaiseHero(slot.GetHeroIdx()))
            ?? shown.FirstOrDefault()) is not { } slot)
            return null;
        _scrollHeroSlots.ScrollCenterOnItem(slot.Owner.Ui);
        return slot.Owner.Get<Button>();
    }

    /// <param name="target">A hero, a hero's own weapon or none.</param>
    private static bool IsNamed(int heroIdx, int target) =>
        target != 0 && (heroIdx == target || TableManager.Instance.HeroTableData.FindData(heroIdx)?.special_weapon_idx == target);

    private void CreateHeroSlots()
    {
        foreach (var hero in TableManager.Instance.HeroTableData.Infos)
        {
            if (hero.show_hero != YES_NO_TYPE.YES || _spawnPool.CreateSlot<UiHeroListSlot>(_groupHeroSlot.Owner, SlotName) is not { } slot)
                continue;
            slot.SetHero(hero.idx, UserManager.Instance.FindHeroEquipData(hero.idx)?.costume_idx ?? 0, OnClickHeroSlot);
            _heroSlots.Add(slot);
        }
    }

    private void RefreshHeroSlots()
    {
        if (_heroSlots.Count == 0)
            CreateHeroSlots();
        var deck = UserManager.Instance.FindIdleHeroDeckData().GetHeroIndexes();
        var ownedCount = 0;
        _filteredHeroSlots.Clear();
        foreach (var slot in _heroSlots)
        {
            var heroIdx = slot.GetHeroIdx();
            var isOwned = UserManager.Instance.FindHeroBagData(heroIdx) is not null;
            var place = Array.IndexOf(deck, heroIdx);
            // The place is -1 for a hero outside the deck. With a deck of 5 and 9, hero 9 is
            // EQUIPPED at place 1 and an owned hero 7 is OWNED at -1. Not being owned outranks
            // both.
            slot.SetState(!isOwned ? UiHeroSlot.STATE_TYPE.LOCKED : place >= 0 ? UiHeroSlot.STATE_TYPE.EQUIPPED : UiHeroSlot.STATE_TYPE.OWNED, place);
            slot.Refresh();
            if (isOwned)
                ownedCount++;
            // ownedCount was raised before this test, so the filter does not change the numbers
            // shown.
            var passes = (isOwned || !_heroSorter.OwnFilter) && _heroSorter.IsWanted(heroIdx);
            slot.Owner.SetActive(passes);
            if (passes)
                _filteredHeroSlots.Add(slot);
        }
        _objectNoHero.SetActive(_filteredHeroSlots.Count == 0);
        _textOwnedCount.Text = $"{ownedCount}/{_heroSlots.Count}";
        _heroSorter.Sort(_filteredHeroSlots);
        // Going backwards leaves the first hero furthest back: of A, B, C first C is moved, then
        // B, then A, which gives the order A, B, C.
        for (var i = _filteredHeroSlots.Count - 1; i >= 0; i--)
            _filteredHeroSlots[i].Owner.MoveToBack();
        // Calibrated before it sizes the cards and before RefreshEmptySlots reads its ItemCount
        // and Ratio.
        _autoSize.Calibrate();
        _heroSlots.ForEach(_autoSize.SetSlotSize);
        RefreshEmptySlots();
        _groupHeroSlot.Owner.Ui.RebuildLayoutImmediate();
    }

    /// <summary>The first row is always whole.</summary>
    private void RefreshEmptySlots()
    {
        // With an ItemCount of 5 and 3 heroes, 2 placeholders are needed; with 7 heroes none are,
        // even if the second row stays open.
        var needed = Math.Max(0, _autoSize.ItemCount - _filteredHeroSlots.Count);
        while (_emptySlots.Count < needed && _spawnPool.Spawn(EmptySlotName, _groupHeroSlot.Owner) is { } empty)
            _emptySlots.Add(empty);
        // Surplus placeholders are hidden and kept for the next refresh. Moving them to the front
        // puts them after the heroes, who were just moved to the back.
        for (var i = 0; i < _emptySlots.Count; i++)
        {
            _emptySlots[i].MoveToFront();
            _emptySlots[i].SetActive(i < needed);
            _emptySlots[i].Transform.LocalScale = new System.Numerics.Vector3(_autoSize.Ratio, _autoSize.Ratio, 1);
        }
    }

    /// <summary>Pieces are bought back only when nobody needs them any more.</summary>
    private void RefreshAwakenAll()
    {
        var user = UserManager.Instance;
        var canAwaken = _heroSlots.Exists(slot => user.IsAwakeningAvailable(slot.GetHeroIdx()));
        var canSell = !canAwaken && _heroSlots.Exists(slot => user.HasRefundableHeroPeice(slot.GetHeroIdx()));
        // One button is shown at a time. With nothing to awaken and nothing to sell, the awakening
        // button stays visible but cannot be pressed.
        _buttonAwakenAll.Owner.SetActive(!canSell);
        _buttonAwakenAll.Interactable = canAwaken;
        _buttonSellAll.Owner.SetActive(canSell);
        _buttonSellAll.Interactable = canSell;
        _notifyTarget.SetActiveNotify(canAwaken);
        _notifyTarget2.SetActiveNotify(canSell);
    }

    private void OnReceiveEnhanceHeroRankAll(NetEnhanceHeroRankAll ev)
    {
        if (!ev.IsOk)
            return;
        SoundManager.Instance.PlayAwakening();
        UiUtil.SetSimpleMessage(StringId.THING_DONE(StringId.AWAKEN_ALL), MessageSeconds);
        RefreshAwakenAll();
        RefreshHeroSlots();
    }

    private void OnReceiveSellHeroAll(NetSellHeroAll ev)
    {
        if (!ev.IsOk)
            return;
        UiUtil.SetRewardResult(ev.rewardList.ToRewards(isConvertOrbPoint: true));
        RefreshAwakenAll();
        RefreshHeroSlots();
    }
}
