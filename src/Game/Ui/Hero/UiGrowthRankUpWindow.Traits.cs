/*
 * Runs the traits part of the window: locking slots, pricing and rolling the rest, and changing
 * decks. A roll, by press or by the timer in OnFrame, goes through PlayRerollStat to the server
 * and comes back in OnReceiveRerollPlayerTraitDeckSlot, which refreshes the window and ends
 * automatic rolling once a wanted trait is there. Two dirty flags hold back lock toggles and the
 * effect of new traits until CheckDirtyStat; a roll carries the locks with it, which settles their
 * flag earlier.
 */
namespace Quellmoor.Game;

/// <summary>Traits: which stay, what rolling the others costs, and rolling until the wanted one comes.</summary>
public sealed partial class UiGrowthRankUpWindow
{
    private const int NothingToReroll = 80014;
    private const int Rerolled = 80015;
    private const float RerollSeconds = 1;
    private const float BurstSize = 0.3f;
    private const string RerollSound = "awake";

    private readonly UiGrowthRankStatSlot[] _rankStatSlots = new UiGrowthRankStatSlot[8];
    private readonly Image[] _buttonDecks = new Image[3];
    private UiRequireCostSlot _costReroll;
    private AutoRerollTraitData _autoRerollTraitData;
    private int _traitDeckIndex = 1;
    private float _deltaTime;
    private bool _isDirtyTrait;
    private bool _isDirtyTraitLock;
    private bool _isAutoRerollStat;

    /// <summary>
    /// A 1 or 0 for each slot in deck order, read from the slots on screen when enumerated, so it
    /// includes toggles that are not sent yet.
    /// </summary>
    private IEnumerable<int> Locks => _rankStatSlots.Select(static slot => slot.IsLocked ? 1 : 0);

    public void UpdateTraits()
    {
        for (var i = 0; i < _rankStatSlots.Length; i++)
            _rankStatSlots[i].Initialize(_traitDeckIndex, i + FirstRank, OnClickRankStatLock);
        for (var i = 0; i < _buttonDecks.Length; i++)
            _buttonDecks[i].Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Popup, _traitDeckIndex == i + 1 ? "btn_normal04" : "btn_normal02");
    }

    /// <summary>Each locked trait makes it dearer, as long as it is paid in the same currency.</summary>
    public void UpdateRerollCost()
    {
        var tables = TableManager.Instance;
        if (tables.TraitRerollCostTableData.FindData(TRAIT_TYPE.PLAYER_GRADE) is not { base_reroll_cost: [var price, ..] })
            return;
        for (var i = 0; i < _rankStatSlots.Length; i++)
        {
            // The table counts slots from 1. A lock paid in another currency adds nothing: with a
            // price of 10, a lock of 5 in the same currency and one of 3 in another give 15.
            if (_rankStatSlots[i].IsLocked && tables.TraitSlotTableData.FindData(TRAIT_TYPE.PLAYER_GRADE, i + 1)?.lock_reroll_cost is [var more, ..]
                && more.RewardType == price.RewardType)
                price.Add(more);
        }
        _costReroll.SetCost(price);
    }

    public void OnClickRankStatLock(UiGrowthRankStatSlot slot)
    {
        slot.SetLock(!slot.IsLocked);
        _isDirtyTraitLock = true;
        UpdateRerollCost();
    }

    /// <summary>Another deck is chosen, or the window closes: now what was rolled counts in battle.</summary>
    public void CheckDirtyStat()
    {
        if (_isDirtyTrait)
            UserManager.Instance.ApplyGradeTrait();
        if (_isDirtyTraitLock)
            OnlineManager.Instance.SendLockPlayerTraitDeckSlot(_traitDeckIndex, Locks);
        (_isDirtyTrait, _isDirtyTraitLock) = (false, false);
    }

    public void OnClickDeck(int index)
    {
        if (index == _traitDeckIndex)
            return;
        // Sends the locks of the deck being left, so it must come before the index changes and
        // UpdateTraits overwrites the slots.
        CheckDirtyStat();
        _traitDeckIndex = index;
        // Otherwise the timer would go on rolling in the new deck.
        _isAutoRerollStat = false;
        UpdateTraits();
        UpdateRerollCost();
        OnlineManager.Instance.SendChangePlayerTraitDeck(index, OnlineManager.Instance.OnReceiveChangePlayerTraitDeck);
    }

    public void OnClickRerollStat()
    {
        _isAutoRerollStat = false;
        PlayRerollStat();
    }

    public void OnClickAutoRerollStat()
    {
        _isAutoRerollStat = false;
        if (UiUtil.MainUiController?.GetWindow<UiAutoRerollTraitPopupWindow>() is not { } popup)
            return;
        popup.Open();
        popup.Set(TRAIT_TYPE.PLAYER_GRADE, PlayAutoRerollStat, _costReroll.GetCost());
    }

    /// <summary>
    /// A remaining time of 0 makes the next frame roll at once; after that OnFrame waits
    /// RerollSeconds between rolls.
    /// </summary>
    public void PlayAutoRerollStat(AutoRerollTraitData data) => (_autoRerollTraitData, _isAutoRerollStat, _deltaTime) = (data, true, 0);

    /// <summary>
    /// Ends automatic rolling as well when the cost cannot be met or no reached slot is unlocked,
    /// since otherwise the timer would repeat the message every second.
    /// </summary>
    public void PlayRerollStat()
    {
        if (!_costReroll.IsValid)
            StopRerolls(StringId.NOT_ENOUGH_COST);
        else if (!Array.Exists(_rankStatSlots, static slot => slot.IsValid && !slot.IsLocked))
            StopRerolls(LocalizeUtil.GetText(NothingToReroll));
        else
            OnlineManager.Instance.SendRerollPlayerTraitDeckSlot(_traitDeckIndex, Locks, OnReceiveRerollPlayerTraitDeckSlot);
    }

    public void OnclickRatio()
    {
        if (UiUtil.MainUiController?.GetWindow<UiTraitRatioPopupWindow>() is not { } popup)
            return;
        popup.Set(TRAIT_TYPE.PLAYER_GRADE, 1);
        popup.Open();
    }

    protected override void OnFrame()
    {
        // The order of the two conditions matters: the time only runs down while rolling is
        // automatic.
        if (!_isAutoRerollStat || (_deltaTime -= Clock.Delta) > 0)
            return;
        _deltaTime = RerollSeconds;
        PlayRerollStat();
    }

    private void StopRerolls(string message)
    {
        _isAutoRerollStat = false;
        UiUtil.SetSimpleMessage(message, MessageSeconds);
    }

    private void OnReceiveRerollPlayerTraitDeckSlot(NetRerollPlayerTraitDeckSlot ev)
    {
        OnlineManager.Instance.OnReceiveRerollPlayerTraitDeckSlot(ev);
        if (!ev.IsOk)
            return;
        (_isDirtyTrait, _isDirtyTraitLock) = (true, false);
        RefreshWindow();
        UiUtil.SetSimpleMessage(LocalizeUtil.GetText(Rerolled), MessageSeconds);
        var middle = _rankStatSlots[_rankStatSlots.Length / 2].Owner.Ui.GetScreenCoordinates().Center;
        UiTouchFeedBackWindow.Instance?.PlayRewardEffect(middle.X, middle.Y, BurstSize);
        SoundManager.Instance.PlayEffectSound(RerollSound);
        if (_isAutoRerollStat && HasWantedTrait())
            _isAutoRerollStat = false;
    }

    private bool HasWantedTrait()
    {
        if (UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, _traitDeckIndex) is not { } deck)
            return false;
        var (wantedGrade, wantedStats, _) = _autoRerollTraitData;
        // Locked slots are passed over, as a good trait kept there would end the rolling at once.
        // Grade and stat must meet in the same slot; with grade 5 wanted and no stat named, an
        // unlocked trait of grade 6 is enough.
        return Enumerable.Range(0, UiConstants.MAX_TRAIT_NUM).Any(slot => deck.GetTraitLock(slot) == 0
            && TableManager.Instance.TraitTableData.FindData(deck.GetTraitIndex(slot)) is { } trait && trait.grade >= (int)wantedGrade
            && (wantedStats.Count == 0 || wantedStats.Contains(trait.stat_list[0].StatType)));
    }
}
