/*
 * Shows five trait slots and lets the player lock some and reroll the rest, by hand or
 * automatically. RefreshWindow fills the slots from the player's deck and the slot table, then
 * works out the price from the locks. Both kinds of roll go through PlayRerollHeroTrait, which
 * checks cost and free slots before the TraitRoller sends the request; ShowNewTraits handles the
 * result. Changed locks are only noted in _dirtySlotLock until a roll carries them along or
 * CheckDirty sends them.
 */
namespace Quellmoor.Game;

/// <summary>A hero's traits: the player keeps the good ones and rolls the others anew.</summary>
public sealed class UiHeroTraitTabWindow : UiHeroTabWindow
{
    private const float BurstSize = 0.3f;

    private readonly UiHeroTraitSlot[] _heroTraitSlots = new UiHeroTraitSlot[5];

    /// <summary>The player chooses what to pay with.</summary>
    private readonly UiRequireCostSlot[] _rerollCosts = new UiRequireCostSlot[2];

    private SceneObject _groupDisable;
    private Button _buttonAuto;
    private Button _buttonStop;
    private TraitRoller _roller;
    /// <summary>
    /// Set at each refresh, so that locks and rolls are sent for the hero whose traits fill the
    /// slots.
    /// </summary>
    private int _selectedHeroIdx;
    private bool _dirtySlotLock;

    private NetTraitDeckData? Deck => UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.HERO, _selectedHeroIdx);

    /// <summary>
    /// One number for each slot in order: with the first and third locked it gives 1, 0, 1, 0, 0.
    /// It is evaluated when enumerated, so it follows the marks at that moment.
    /// </summary>
    private IEnumerable<int> Locks => _heroTraitSlots.Select(static slot => slot.IsLocked ? 1 : 0);

    public override void Open()
    {
        _dirtySlotLock = false;
        base.Open();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_HERO_TRAIT, 0, 1);
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID, REWARD_TYPE.DIAMOND, 0);
    }

    public override void Quit()
    {
        // Rolling ends first, then changed locks are sent while the slots still hold them, and
        // only then does the page close.
        _roller.Stop();
        CheckDirty();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        _selectedHeroIdx = HeroIdx;
        var slots = TableManager.Instance.TraitSlotTableData;
        var rank = UserManager.Instance.FindHeroBagData(_selectedHeroIdx)?.rank ?? 0;
        var grade = TableManager.Instance.HeroTableData.FindData(_selectedHeroIdx)?.grade ?? 1;
        // The whole page is covered when the first slot has no table row or the hero's rank is
        // below its condition. A hero who is not owned counts as rank 0.
        _groupDisable.SetActive(slots.FindData(TRAIT_TYPE.HERO, 1) is not { } first || rank < first.condition_param_0);
        for (var i = 0; i < _heroTraitSlots.Length; i++)
        {
            // The table counts slots from 1 and the array from 0, so the last slot, 4, reads row
            // 5. Here the hero's grade decides, not the rank.
            var isOpen = slots.FindData(TRAIT_TYPE.HERO, i + 1) is { } row && grade >= row.condition_param_1;
            _heroTraitSlots[i].SetHeroTraitSlot(_selectedHeroIdx, i, OnClickTraitSlotLock);
            _heroTraitSlots[i].SetDisable(!isOpen);
        }
        // This needs its own pass, because each line depends on whether the following slot is
        // open. The last slot has none after it and so gets no line.
        foreach (var (i, slot) in _heroTraitSlots.Index())
            slot.SetShowTabLine(slot.IsValid && _heroTraitSlots.ElementAtOrDefault(i + 1) is { IsValid: true });
        UpdateRerollCost();
    }

    /// <summary>The server hears of locks with the next roll, or when nobody looks any more.</summary>
    public void CheckDirty()
    {
        if (_dirtySlotLock)
            OnlineManager.Instance.SendLockHeroTraitDeckSlot(_selectedHeroIdx, Locks);
        _dirtySlotLock = false;
    }

    public void OnClickTraitSlotLock(UiHeroTraitSlot slot)
    {
        slot.SetLock();
        _dirtySlotLock = true;
        // The price depends on which slots are locked.
        UpdateRerollCost();
    }

    public void OnClickReroll(int option)
    {
        // A roll by hand ends an automatic series first, so that the two do not run together.
        _roller.Stop();
        TraitRoller.Ask(Deck, Locks, () => PlayRerollHeroTrait(option));
    }

    public void OnClickAutoReroll()
    {
        _roller.Stop();
        UIManager.Instance.OpenWindow<UiAutoRerollTraitPopupWindow>()?.Set(
            TRAIT_TYPE.HERO, goal => TraitRoller.Ask(Deck, Locks, () => _roller.Start(goal)), _rerollCosts[0].GetCost(), _rerollCosts[1].GetCost());
    }

    public void OnClickStopReroll() => _roller.Stop();

    public void OnClickRatio() => UIManager.Instance.OpenWindow<UiTraitRatioPopupWindow>(window => window.Set(TRAIT_TYPE.HERO, 1));

    /// <summary>
    /// The roller gets the same method that a roll by hand uses, so automatic rolls pass the same
    /// checks.
    /// </summary>
    protected override void OnCreated() => _roller = new TraitRoller(PlayRerollHeroTrait);

    protected override void OnFrame()
    {
        _roller.Update();
        _buttonAuto.Owner.SetActive(!_roller.IsRolling);
        _buttonStop.Owner.SetActive(_roller.IsRolling);
    }

    private void UpdateRerollCost()
    {
        // Prices are looked up by the locked slots, counted from 0. Where there is no price, the
        // cost shown before stays.
        var locked = Enumerable.Range(0, _heroTraitSlots.Length).Where(slot => _heroTraitSlots[slot].IsLocked).ToList();
        for (var option = 0; option < _rerollCosts.Length; option++)
        {
            if (TraitPrice.Find(TableManager.Instance, TRAIT_TYPE.HERO, option, locked) is { } price)
                _rerollCosts[option].SetCost(price);
        }
    }

    private void PlayRerollHeroTrait(int option)
    {
        // Cost is checked before free slots, and either failure also ends an automatic series.
        // Closed slots are never locked, so they have to be ruled out by IsValid.
        if (!UserManager.Instance.HasCost(_rerollCosts[option].GetCost()))
            StopRerolls(StringId.NOT_ENOUGH_COST);
        else if (!Array.Exists(_heroTraitSlots, static slot => slot.IsValid && !slot.IsLocked))
            StopRerolls(StringId.NOTHING_THERE);
        else
            _roller.Send<NetRerollHeroTraitDeckSlot>(
                heard => OnlineManager.Instance.SendRerollHeroTraitDeckSlot(_selectedHeroIdx, option, Locks, heard),
                OnlineManager.Instance.OnReceiveRerollHeroTraitDeckSlot,
                () => Deck,
                ShowNewTraits);
    }

    private void StopRerolls(string message)
    {
        _roller.Stop();
        UiUtil.SetSimpleMessage(message);
    }

    private void ShowNewTraits()
    {
        // The roll carried the locks with it, so CheckDirty need not send them again. This is
        // cleared before the check below, so it also holds when the page is hidden.
        _dirtySlotLock = false;
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.REROLL_HERO_TRAIT, 0, 1);
        // The answer can arrive when the page is no longer on screen; then there is nothing to
        // redraw or play.
        if (!Owner.ActiveInHierarchy)
            return;
        RefreshWindow();
        HeroWindow.RefreshSelectedHero();
        UiUtil.SetSimpleMessage(StringId.TRAITS_REROLLED);
        SoundManager.Instance.PlayAwakening();
        Array.Find(_heroTraitSlots, static slot => !slot.IsLocked)?.Owner.Ui.Burst(BurstSize);
    }
}
