/*
 * Lists a card for every pet in the table and shows the details of the selected one, with buttons
 * to grow, awaken, sell and equip it. Everything visible follows from SelectPet, which draws the
 * figure, then the stats, then the buttons. RefreshWindow updates the cards and selects the same
 * pet again, so each answer or event ends in that one path. Awakening, selling and equipping are
 * sent as requests at once, while single levels are handed to EnhanceManager, which is given the
 * method that sends them.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>All pets: they grow, awaken, and one of them comes along.</summary>
public sealed partial class UiGrowthPetTabWindow : UiBaseWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const float FigureScale = 2 * GameUtil.RatioToValue;
    private const int TabOfCalls = 2;
    /// <summary>
    /// The second part is the number of awakenings with a plus sign, or empty.
    /// </summary>
    private const string NameAndAwakenings = "{0} <color=green>{1}</color>";

    private static readonly Color stranger = new(0.5f, 0.5f, 0.5f, 1);

    private readonly SingleRequest _request = new();

    /// <summary>For what a second press would undo, or find nothing left to do.</summary>
    private readonly SingleRequest _requestOnce = new(rest: SingleRequest.SecondPress);

    private readonly List<UiPetSlot> _petSlotInstances = [];
    private SpawnPool _spawnPool;
    private SceneObject _layoutPet;
    private ScrollView _scrollPetSlots;
    private RichText _textName;
    private RichText _textEquipStat;
    private RichText _textRankStat;
    private SkeletonView _spineCharacter;
    private UiTransform _rectSelectedButtons;
    private Button _buttonEquip;
    private Button _buttonEnhance;
    private Button _buttonAwaken;
    private Button _buttonSell;
    private Button _buttonAwakenAll;
    private SceneObject _imageNotifyAwaken;
    private SceneObject _imageNotifySell;
    private SceneObject _objectNoEnhance;
    private SceneObject _objectMaxLevel;
    private SceneObject _objectUnequip;
    private SceneObject _objectEquipEnabled;
    private SceneObject _objectRankEnabled;
    private UiRequireCostSlot _costSlotEnhanceLevel;
    private UiRequireCostSlot _costSlotAwakening;
    private UiCostSlot _costSlotSell;
    /// <summary>
    /// The cards supply level, rank and ownership, so this is the one source for the details and
    /// for each button that acts on a single pet.
    /// </summary>
    private UiPetSlot? _petSelected;
    /// <summary>
    /// Set in RefreshStats. An amount of 0 means no awakening is left, which also swaps the awaken
    /// button for the sell button.
    /// </summary>
    private Cost _costAwakening;
    /// <summary>
    /// Guards against loading the same figure again on each refresh; 0 stands for none.
    /// </summary>
    private int _shownPetIdx;
    private int _currentLevel;
    /// <summary>
    /// The cap for the present rank, not the end of the level table; awakening moves on to the next
    /// rank's cap.
    /// </summary>
    private int _maxLevel;

    bool IFullScreen.RequireHalfMute() => true;

    bool IFullScreen.RequireApplyCharacterStat() => true;

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.PET_EXP, 0);
        RefreshOn(REFRESH_EVENT_TYPE.PET, RefreshWindow);
        Initialize();
    }

    public override void Quit()
    {
        ClearPetSlots();
        ClearStatLines();
        // Growing does not send anything by itself, it only hands levels to EnhanceManager, so
        // that is told to execute for pets before the window goes.
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.PET);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        // The cards come first, because SelectPet reads rank, level and ownership from them.
        _petSlotInstances.ForEach(static slot => slot.Refresh());
        if (_petSelected is not null)
            SelectPet(_petSelected);
    }

    public void OnClickPet(UiPetSlot slot) => SelectPet(slot);

    /// <summary>While the button is held; it ends without a word when nothing is left to give.</summary>
    public void VirtualEnhance(int count)
    {
        if (CanEnhance(out _))
            Grow();
    }

    /// <summary>A single press, or the end of one that was held: it grows once more, or the player hears why not.</summary>
    public void Enhance(int count)
    {
        if (CanEnhance(out var reason))
            Grow();
        else if (reason.Length > 0)
            UiUtil.SetSimpleMessage(reason);
    }

    public void OnClickAwakening()
    {
        if (_petSelected is null || UserManager.Instance.FindPetBagData(_petSelected.Index) is not { } pet)
            return;
        // The price is paid in copies of the same pet, so its own amount is compared. The request
        // names the rank to reach: a pet at rank 2 asks for 3.
        if (_costAwakening.Amount <= 0)
            UiUtil.SetSimpleMessage(StringId.FULLY_AWAKENED);
        else if (pet.amount < _costAwakening.Amount)
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
        else
            _request.Send<NetEnhancePetRank>(
                heard => OnlineManager.Instance.SendEnhancePetRank(pet.attr_idx, pet.rank + 1, heard),
                OnlineManager.Instance.OnReceiveEnhancePetRank, OnReceiveEnhancePetRank);
    }

    /// <summary>Leads to where pets come from that the player does not have.</summary>
    public void OnClickGet() => UIManager.Instance.OpenWindow<UiGachaPopupWindow>()?.GetToggle(TabOfCalls)?.IsOn = true;

    public void OnClickSell()
    {
        // Sells the whole amount held of this pet in one request.
        if (_petSelected is not null && UserManager.Instance.FindPetBagData(_petSelected.Index) is { amount: > 0 } pet)
            _request.Send<NetSellPet>(
                heard => OnlineManager.Instance.SendSellPet(pet.attr_idx, (int)pet.amount, heard), OnlineManager.Instance.OnReceiveSellPet, OnReceiveSellPet);
        else
            UiUtil.SetSimpleMessage(StringId.HAVE_NONE);
    }

    public void OnClickEnhanceAll() => _requestOnce.Send<NetEnhancePetRankAll>(
        OnlineManager.Instance.SendEnhancePetRankAll, OnlineManager.Instance.OnReceiveEnhancePetRankAll, OnReceiveEnhancePetRankAll);

    public void OnClickEquip()
    {
        if (_petSelected is not null)
            SendEquipPet(_petSelected.Index);
    }

    /// <summary>
    /// Index 0 asks for no pet at all.
    /// </summary>
    public void OnClickUnequip() => SendEquipPet(0);

    /// <summary>For missions that point at a pet; the list shows it.</summary>
    public Button? FindEnabledPetButton()
    {
        // Null when the player has no pet, in which case the list does not move either.
        if (_petSlotInstances.Find(static slot => slot.HasItem) is not { } slot)
            return null;
        _scrollPetSlots.ScrollCenterOnItem(slot.Owner.Ui);
        return slot.Owner.Get<Button>();
    }

    /// <summary>Whoever comes along stands in front of the player's eyes first, else one that he has.</summary>
    private void Initialize()
    {
        foreach (var row in TableManager.Instance.PetTableData.Infos)
        {
            if (_spawnPool.CreateSlot<UiPetSlot>(_layoutPet) is not { } slot)
                continue;
            slot.Initialize(row.idx, OnClickPet);
            _petSlotInstances.Add(slot);
        }
        Layout.RebuildNow(Owner.Ui);   // the frame has to know where the cards lie
        // The last fallback serves a player without pets: the first card is selected so that the
        // details are not left empty.
        if ((_petSlotInstances.Find(static slot => slot.Index == UserManager.Instance.PetIdx) ?? _petSlotInstances.Find(static slot => slot.HasItem)
            ?? _petSlotInstances.FirstOrDefault()) is not { } first)
            return;
        SelectPet(first);
        _scrollPetSlots.ScrollCenterOnItem(first.Owner.Ui);
    }

    private void ClearPetSlots()
    {
        _spawnPool.DespawnAll();
        _petSlotInstances.Clear();
        // With no selection left, a refresh that still arrives touches neither the details nor the
        // removed cards.
        _petSelected = null;
        _shownPetIdx = 0;
    }

    private void SelectPet(UiPetSlot slot)
    {
        _petSelected = slot;
        if (TableManager.Instance.PetTableData.FindData(slot.Index) is not { } row)
            return;
        // Rank 1 is the unawakened state, so rank 3 shows as "+2" and rank 1 or lower shows
        // nothing.
        _textName.Text = string.Format(NameAndAwakenings, LocalizeUtil.GetText(row.name_idx), slot.Rank > 1 ? $"+{slot.Rank - 1}" : "");
        ShowFigure(row, slot.HasItem);
        _rectSelectedButtons.SetRect(slot.Owner.Ui);
        _rectSelectedButtons.Owner.MoveToFront();
        RefreshInfo();
    }

    private void ShowFigure(PetTable.PetData row, bool isOwned)
    {
        // Refreshes pass through here after each level, so the figure is set only when the pet
        // changes; otherwise its animation would start over each time.
        if (_shownPetIdx != row.idx)
            _spineCharacter.SetActor(row.prefab_name, "idle0", matchRectTrans: true);
        _shownPetIdx = row.idx;
        _spineCharacter.Color = isOwned ? Color.White : stranger;
        // A pet the player lacks is greyed and its animation track emptied, so it does not move.
        if (!isOwned)
            _spineCharacter.State?.SetEmpty(0);
        _spineCharacter.Owner.Transform.LocalScale = new Vector3(row.ui_scale * FigureScale);
    }

    private void RefreshInfo()
    {
        // The order matters: RefreshButtons decides between awakening and selling by the cost that
        // RefreshStats works out.
        RefreshStats();
        RefreshButtons();
    }

    private void RefreshStats()
    {
        var tables = TableManager.Instance;
        if (_petSelected is not { } slot || tables.PetTableData.FindData(slot.Index) is not { } row)
            return;
        _currentLevel = slot.PetLevel;
        // Takes the last row as the highest level, so the table has to be sorted by level.
        var highest = tables.PetEnhanceTableData.Infos.LastOrDefault()?.level ?? 0;
        _buttonEnhance.Owner.SetActive(_currentLevel > 0 && _currentLevel < highest);
        _objectMaxLevel.SetActive(_currentLevel >= highest);
        _objectNoEnhance.SetActive(_currentLevel < 1);
        if (tables.PetEnhanceTableData.FindData(_currentLevel) is { } level)
            _costSlotEnhanceLevel.SetCost(level.cost);
        // A pet the player lacks may have rank 0; it is treated as rank 1 so that the tables give
        // it a cap and a price. Awakenings are counted as rank - 1, which then starts at 0.
        var rank = Math.Max(1, slot.Rank);
        _maxLevel = tables.PetRankCostTableData.FindData(rank)?.max_level ?? 0;
        // At the rank's cap the button stays visible but idle. With a cap of 20 and a highest
        // level of 100, level 20 is idle, and only level 100 hides the button in favour of the
        // mark for the maximum.
        _buttonEnhance.IsIdle = _currentLevel >= _maxLevel;
        _costAwakening = new Cost(REWARD_TYPE.PET, slot.Index, amount: Math.Max(0, UserManager.GetPetAwakeningCost(tables, slot.Index, rank)));
        _costSlotAwakening.SetCost(_costAwakening);
        ShowStats(row, rank - 1);
        _objectEquipEnabled.SetActive(slot.HasItem && UserManager.Instance.PetIdx == slot.Index);
        _objectRankEnabled.SetActive(slot.HasItem);
    }

    /// <summary>What it gives while it comes along, and what its awakenings give for good.</summary>
    private void ShowStats(PetTable.PetData row, int awakenings)
    {
        if (row.level_stats is [var own, ..])
        {
            // Two sources make up this line: the bonus for the awakenings, read at level 1, and in
            // brackets the growth from the pet's level. Gains of 10 and 25 read as +10 (+25). Only
            // the first stat of each list is shown, and below level 1 the growth counts as 0.
            var equipped = row.GetEquipStats(awakenings) is [var gain, ..] ? gain.LevelToValue(1) : 0;
            var grown = _currentLevel < 1 ? 0 : own.LevelToValue(_currentLevel);
            _textEquipStat.Text = StringId.PAIR(
                StringId.WHEN_WITH_YOU, $"{own.StatType.ToText()} +{own.StatType.ToText(equipped)} (+{own.StatType.ToText(grown)})");
        }
        // Before the first awakening it already says what will grow.
        if (row.GetRankStats(Math.Max(1, awakenings)) is [var first, ..])
        {
            // The stat was looked up as if awakened once, so its value has to be held at 0 until
            // that is true.
            var lasting = awakenings < 1 ? 0 : first.LevelToValue(1);
            _textRankStat.Text = StringId.PAIR(StringId.BY_AWAKENING, $"{first.StatType.ToText()} +{first.StatType.ToText(lasting)}");
        }
    }

    private void RefreshButtons()
    {
        if (_petSelected is not { } slot)
            return;
        var isEquipped = UserManager.Instance.PetIdx == slot.Index;
        _buttonEquip.Owner.SetActive(slot.HasItem && !isEquipped);
        _objectUnequip.SetActive(slot.HasItem && isEquipped);
        _buttonAwaken.Owner.SetActive(_costAwakening.Amount > 0);
        _buttonSell.Owner.SetActive(_costAwakening.Amount <= 0);
        _buttonSell.IsIdle = !UserManager.Instance.IsRewardRemain(REWARD_TYPE.PET, slot.Index);
        _costSlotSell.SetCost(new Cost(REWARD_TYPE.PET, slot.Index, amount: 0));
        _imageNotifyAwaken.SetActive(UserManager.Instance.IsPetAwakeningAvailable(slot.Index));
        _imageNotifySell.SetActive(UserManager.Instance.HasRefundablePetPeice(slot.Index));
        // Looks at all cards, not just the selected one, because this button awakens every pet
        // that can be.
        _buttonAwakenAll.IsIdle = !_petSlotInstances.Exists(static pet => UserManager.Instance.IsPetAwakeningAvailable(pet.Index));
    }

    /// <param name="reason">Empty for who does not have the pet.</param>
    private bool CanEnhance(out string reason)
    {
        reason = "";
        // The reason stays empty here, so Enhance returns without a message for a pet the player
        // lacks.
        if (_petSelected is not { HasItem: true })
            return false;
        // The cap is checked before the cost, so a player who is held back by both hears about
        // awakening first.
        if (_currentLevel >= _maxLevel)
            reason = StringId.AWAKEN_FOR_LEVELS;
        else if (!UserManager.Instance.HasCost(_costSlotEnhanceLevel.GetCost()))
            reason = StringId.NOT_ENOUGH_COST;
        return reason.Length == 0;
    }

    private void Grow()
    {
        // Needs a successful CanEnhance beforehand, which ensures a selected pet and a level below
        // the cap.
        EnhanceManager.Instance.Add(
            EnhanceManager.TYPE.PET, _petSelected!.Index, _currentLevel + 1, _costSlotEnhanceLevel.GetCost(), SendEnhancePetLevel);
        SoundManager.Instance.PlayLevelUp(isHeld: true);
        // _currentLevel changes only through this refresh; without it a held button would ask for
        // the same level over and over.
        RefreshWindow();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
    }

    private void SendEnhancePetLevel(int petIdx, int targetLevel) =>
        OnlineManager.Instance.SendEnhancePetLevel(petIdx, targetLevel, OnReceiveEnhancePetLevel);

    private void OnReceiveEnhancePetLevel(NetEnhancePetLevel ev)
    {
        // This answer does not pass through a SingleRequest, so it has to be applied here, before
        // the window reads the new state.
        OnlineManager.Instance.OnReceiveEnhancePetLevel(ev);
        RefreshWindow();
    }

    private void OnReceiveEnhancePetRank(NetEnhancePetRank ev)
    {
        if (ev.IsOk)
            ShowAwakening();
    }

    private void OnReceiveEnhancePetRankAll(NetEnhancePetRankAll ev)
    {
        // Having nothing to awaken is the one failure that is explained; others change nothing in
        // the window.
        if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_EXIST)
            UiUtil.SetSimpleMessage(StringId.NOTHING_THERE);
        else if (ev.IsOk)
            ShowAwakening();
    }

    private void OnReceiveSellPet(NetSellPet ev)
    {
        if (!ev.IsOk)
            return;
        UiUtil.SetSimpleMessage(StringId.DONE);
        RefreshWindow();
    }

    private void ShowAwakening()
    {
        UiUtil.SetSimpleMessage(StringId.DONE);
        SoundManager.Instance.PlayAwakening();
        RefreshWindow();
    }

    /// <summary>
    /// The window is refreshed whatever the result, so the equip buttons again match the pet that
    /// is really set.
    /// </summary>
    private void SendEquipPet(int petIdx) => _requestOnce.Send<NetEquipPet>(
        heard => OnlineManager.Instance.SendEquipPet(petIdx, heard), OnlineManager.Instance.OnReceiveEquipPet, _ => RefreshWindow());
}
