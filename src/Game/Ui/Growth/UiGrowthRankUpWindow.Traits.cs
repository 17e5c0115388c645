/*
 * Runs the trait half of the window: the slots of the deck in _traitDeckIndex, the price of a
 * roll, and a TraitRoller that OnFrame drives. A single press and an automatic run both end in
 * PlayRerollStat, which checks the price and the free slots before it sends; a good answer comes
 * back to ShowNewTraits. Changed locks and rolled traits only set dirty flags, which
 * CheckDirtyStat settles later.
 */
namespace Quellmoor.Game;

/// <summary>Traits: which stay, what rolling the others costs, and rolling until the wanted one comes.</summary>
public sealed partial class UiGrowthRankUpWindow
{
    private const float BurstSize = 0.3f;

    private readonly UiGrowthRankStatSlot[] _rankStatSlots = new UiGrowthRankStatSlot[8];
    private readonly Image[] _buttonDecks = new Image[3];
    private UiRequireCostSlot _costReroll;
    private Button _buttonAuto;
    private Button _buttonStop;
    private TraitRoller _roller;
    private int _traitDeckIndex = 1;
    private bool _isDirtyTrait;
    private bool _isDirtyTraitLock;

    /// <summary>
    /// Looked up at each use, so that the roller judges an answer by the deck as it stands after
    /// the answer was applied.
    /// </summary>
    private NetTraitDeckData? Deck => UserManager.Instance.FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, _traitDeckIndex);

    /// <summary>
    /// One entry for each slot in deck order, 1 for locked, read from what the slots show now.
    /// </summary>
    private IEnumerable<int> Locks => _rankStatSlots.Select(static slot => slot.IsLocked ? 1 : 0);

    public void UpdateTraits()
    {
        for (var i = 0; i < _rankStatSlots.Length; i++)
            _rankStatSlots[i].Initialize(_traitDeckIndex, i + FirstRank, OnClickRankStatLock);
        for (var i = 0; i < _buttonDecks.Length; i++)
            _buttonDecks[i].Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Popup, _traitDeckIndex == i + 1 ? "btn_normal04" : "btn_normal02");
    }

    public void UpdateRerollCost()
    {
        // The price depends on which slots are locked, so this has to run after the slots are
        // filled or a lock is changed. If no price is found, the former one stays.
        var locked = Enumerable.Range(0, _rankStatSlots.Length).Where(slot => _rankStatSlots[slot].IsLocked);
        if (TraitPrice.Find(TableManager.Instance, TRAIT_TYPE.PLAYER_GRADE, 0, locked) is { } price)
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
        _isDirtyTrait = _isDirtyTraitLock = false;
    }

    public void OnClickDeck(int index)
    {
        if (index == _traitDeckIndex)
            return;
        // Has to come before the index changes: the locks are sent with _traitDeckIndex, and the
        // slots still show the old deck.
        CheckDirtyStat();
        _traitDeckIndex = index;
        _roller.Stop();
        // RefreshWindow would take _traitDeckIndex from the player's data again, and the change
        // hasn't even been sent yet.
        UpdateTraits();
        UpdateRerollCost();
        OnlineManager.Instance.SendChangePlayerTraitDeck(index, OnReceiveChangeDeck);
    }

    public void OnClickRerollStat()
    {
        _roller.Stop();
        TraitRoller.Ask(Deck, Locks, PlayRerollStat);
    }

    public void OnClickAutoRerollStat()
    {
        _roller.Stop();
        // Deck and Locks are read when the player confirms the goal, not when the popup opens. No
        // second cost is given, so the popup hides its second button.
        UIManager.Instance.OpenWindow<UiAutoRerollTraitPopupWindow>()?.Set(
            TRAIT_TYPE.PLAYER_GRADE, goal => TraitRoller.Ask(Deck, Locks, () => _roller.Start(goal)), _costReroll.GetCost());
    }

    public void OnClickStopReroll() => _roller.Stop();

    public void PlayRerollStat()
    {
        // Checked before each roll, as an automatic run spends while it goes on; either failure
        // ends the run.
        if (!_costReroll.IsValid)
            StopRerolls(StringId.NOT_ENOUGH_COST);
        else if (!Array.Exists(_rankStatSlots, static slot => slot.IsValid && !slot.IsLocked))
            StopRerolls(StringId.NOTHING_THERE);
        else
            _roller.Send<NetRerollPlayerTraitDeckSlot>(
                heard => OnlineManager.Instance.SendRerollPlayerTraitDeckSlot(_traitDeckIndex, Locks, heard),
                OnlineManager.Instance.OnReceiveRerollPlayerTraitDeckSlot,
                () => Deck,
                ShowNewTraits);
    }

    public void OnclickRatio() => UIManager.Instance.OpenWindow<UiTraitRatioPopupWindow>(window => window.Set(TRAIT_TYPE.PLAYER_GRADE, 1));

    /// <summary>
    /// There is a single price here, so the cost index that the roller passes is ignored.
    /// </summary>
    protected override void OnCreated() => _roller = new TraitRoller(_ => PlayRerollStat());

    protected override void OnFrame()
    {
        // Comes first, so that the buttons show whether the run still goes on after this frame's
        // step.
        _roller.Update();
        _buttonAuto.Owner.SetActive(!_roller.IsRolling);
        _buttonStop.Owner.SetActive(_roller.IsRolling);
    }

    /// <summary>Whoever only looks into an empty deck hears that it is the one that counts now.</summary>
    private static void OnReceiveChangeDeck(NetChangePlayerTraitDeck ev)
    {
        var user = UserManager.Instance;
        // Read before the answer is applied, and again after ApplyStats: 1000 and then 1200 shows
        // a gain of 200, and a weaker deck shows a loss.
        var before = user.GetBattlePointByIdleDeck();
        OnlineManager.Instance.OnReceiveChangePlayerTraitDeck(ev);
        user.StatData.ApplyStats(false);
        UiUtil.ShowUpdatedBattlePoint(user.GetBattlePointByIdleDeck() - before);
    }

    private void StopRerolls(string message)
    {
        _roller.Stop();
        UiUtil.SetSimpleMessage(message);
    }

    private void ShowNewTraits()
    {
        _isDirtyTrait = true;
        // The roll has carried the locks along, so they needn't be sent again on closing.
        _isDirtyTraitLock = false;
        RefreshWindow();
        UiUtil.SetSimpleMessage(StringId.TRAITS_REROLLED);
        // The middle of eight is index 4, the fifth slot.
        _rankStatSlots[_rankStatSlots.Length / 2].Owner.Ui.Burst(BurstSize);
        SoundManager.Instance.PlayAwakening();
    }
}
