/*
 * Shows the bag as tabs over a scrolling list built from pooled groups. OpenTabWindow picks a main
 * tab, OnClickSubTabButton fills the list through OpenSubTabWindow and scrolls to the chosen kind,
 * and OnScrolled lights the sub tab of the kind in view. Pressing a slot leads to OnClickItemSlot,
 * which fills the details and frames the slot. An equipment tab fills only the equipment groups
 * and the item tab only the item groups, so RefreshWindow tells from the former what is shown.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The bag: equipment by kinds, and everything else that the player has. What is chosen is explained below the list.</summary>
public sealed partial class UiInventoryPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, ITutorialChangeTabWindow, IDontForcedQuit
{
    public enum TAB_TYPE
    {
        WEAPON, ARMOR, ACCESSORY, SPECIAL, ITEM, MAX,
    }

    public enum ARMOR_SUB_TAB_TYPE
    {
        LEATHER, CLOTH, PLATE, MAX,
    }

    public enum ITEM_SUB_TAB_TYPE
    {
        COMMON, ENHANCE_STONE, MAX,
    }

    private const int ScrollDelay = 5;   // ticks
    private const string TwinkleAnimation = "idle0";

    /// <summary>
    /// The sub tab last used in each main tab, by TAB_TYPE; pressing and scrolling both write it,
    /// and OpenTabWindow returns to it.
    /// </summary>
    private readonly int[] _subTabSelect = new int[(int)TAB_TYPE.MAX];
    private readonly UiBaseMenuTab[] _subTabs = new UiBaseMenuTab[(int)TAB_TYPE.MAX];
    private readonly List<UiEquipmentInventoryGroup> _equipmentInventoryGroups = [];
    private readonly List<UiItemInventoryGroup> _itemInventoryGroups = [];
    private UiBaseMenuTab MainTab;
    private ScrollView _scrollView;
    private UiTransform _groupContainer;
    private SpawnPool _spawnPool;
    private SceneObject _objectDetail;
    private SceneObject _objectEquipmentDetail;
    private SceneObject _objectItemDetail;
    private SceneObject _transfomSelectedSlot;
    private SkeletonView _spineTwinkle;
    private TAB_TYPE _currentMainTabType = TAB_TYPE.WEAPON;

    public UiBaseMenuTab MenuTab => MainTab;

    bool IFullScreen.RequireHalfMute() => true;

    bool IFullScreen.RequireApplyCharacterStat() => true;

    /// <summary>On the tab where it was left.</summary>
    public override void Open()
    {
        base.Open();
        _buttonMaxEnhance.Owner.SetActive(false);
        OpenTabWindow(_currentMainTabType);
    }

    public override void Quit()
    {
        // Levels raised by single presses may still be waiting in EnhanceManager, so they are
        // carried out before the window closes.
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.EQUIPMENT);
        base.Quit();
    }

    public override void RefreshWindow()
    {
        if (_equipmentInventoryGroups.Count > 0)
        {
            _equipmentInventoryGroups.ForEach(static group => group.Refresh(isRefreshSlot: true));
            SetEquipmentDetail(_currentDetailIdx);
            // What it offers holds for the level and the money of now.
            if (_buttonMaxEnhance.Owner.ActiveSelf)
                DisplayMaxEnhanceButton();
        }
        else if (_objectDetail.ActiveSelf)
        {
            SetItemDetail(_detailRewardSlot.GetReward());
        }
    }

    public void OpenTabWindow(TAB_TYPE tab)
    {
        _currentMainTabType = tab;
        MainTab.SetMenuTab((int)tab);
        for (var i = 0; i < _subTabs.Length; i++)
            _subTabs[i].Owner.SetActive(i == (int)tab);
        OnClickSubTabButton(_subTabSelect[(int)tab]);
    }

    public void OnClickTabButton(int tab) => OpenTabWindow((TAB_TYPE)tab);

    /// <summary>All kinds of equipment stand in one list; a tab leads to its own.</summary>
    public void OnClickSubTabButton(int subTab)
    {
        OpenSubTabWindow(subTab);
        // Several kinds can share a sub tab, as the pieces of one armor material do, and the first
        // of them is the goal. Sub tab order need not be list order: leather is tab 0, yet cloth
        // comes first in the list.
        var place = _equipmentInventoryGroups.FindIndex(group => SubTabOf(group.EquipType) == subTab);
        // Position 1 is the top and 0 the bottom. Between them the position is the one at which
        // the line in OnScrolled equals LineOf of the group, so scrolling there lights the tab
        // that was pressed.
        if (place <= 0)
            _scrollView.ResetScrollPosition();
        else if (place == _equipmentInventoryGroups.Count - 1)
            _scrollView.NormalizedPosition = Vector2.Zero;
        else
            _scrollView.NormalizedPosition = new Vector2(0, 1 - LineOf(_equipmentInventoryGroups[place]) / _groupContainer.Height);
    }

    public void OpenSubTabWindow(int subTab)
    {
        // Groups of the previous tab go back to the pool first, since those added below are
        // appended to the same lists.
        ClearInventory();
        _subTabs[(int)_currentMainTabType].SetMenuTab(subTab);
        _subTabSelect[(int)_currentMainTabType] = subTab;
        // Equipment tabs add all their kinds whatever the sub tab; only the item tab chooses its
        // content by it.
        switch (_currentMainTabType)
        {
            case TAB_TYPE.WEAPON: AddEquipment(EQUIP_TYPE.DAGGER, EQUIP_TYPE.MACE); break;
            case TAB_TYPE.ARMOR: AddEquipment(EQUIP_TYPE.CLOTH_CHEST, EQUIP_TYPE.PLATE_SHOES); break;
            case TAB_TYPE.ACCESSORY: AddEquipment(EQUIP_TYPE.RING, EQUIP_TYPE.NECKLACE); break;
            case TAB_TYPE.SPECIAL: AddEquipment(EQUIP_TYPE.SPECIAL, EQUIP_TYPE.SPECIAL); break;
            case TAB_TYPE.ITEM when subTab == (int)ITEM_SUB_TAB_TYPE.COMMON: AddItems(ITEM_DETAIL_TYPE.COMMON); break;
            case TAB_TYPE.ITEM when subTab == (int)ITEM_SUB_TAB_TYPE.ENHANCE_STONE:
                AddItems(ITEM_DETAIL_TYPE.ENHANCE_STONE_TRANSCEND);
                AddItems(ITEM_DETAIL_TYPE.ENHANCE_STONE_AWAKENING);
                break;
        }
        // Must be done at once, because OnClickSubTabButton reads heights and positions right
        // after this returns.
        _groupContainer.RebuildLayoutImmediate();
    }

    public void OnClickItemSlot(UiRewardSlot slot)
    {
        if (_currentMainTabType == TAB_TYPE.ITEM)
            SetItemDetail(slot.GetReward());
        else
            SetEquipmentDetail(slot.GetReward().Index);
        _objectDetail.SetActive(true);
        // The offer of many levels was worked out for the piece chosen before; it comes back with
        // the next enhancement.
        _buttonMaxEnhance.Owner.SetActive(false);
        Mark(slot.Owner);
    }

    /// <summary>For a piece that has ascended.</summary>
    public void Twinkle()
    {
        _spineTwinkle.Owner.SetActive(true);
        _spineTwinkle.Play(TwinkleAnimation, loops: false);
    }

    /// <summary>Opens the list at a piece that can be combined, or else enhanced.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx)
    {
        // Targets up to 2 give the first tab, 3 the second, and 5 the special one.
        var tab = (TAB_TYPE)Math.Max(targetIdx - 2, 0);
        var isMix = purposeIdx == 0;
        // Searched before anything is opened, so without a fitting piece the window stays as it
        // is.
        if (TableManager.Instance.EquipmentTableData.Infos.Find(row => TabOf(row.equip_slots) == tab && IsWanted(row, isMix)) is not { } row)
            return;
        OpenTabWindow(tab);
        // OpenTabWindow has gone to the sub tab used last, so the one of the found piece is opened
        // over it.
        if (row.equip_slot <= EQUIP_TYPE.NECKLACE)
            OpenSubTabWindow(SubTabOf(row.equip_slot));
        DelayActionManager.Instance.AddDelayAction(() => Point(isMix), ScrollDelay, 0);
    }

    public Button? TutorialScrollTo(int targetIdx)
    {
        foreach (var group in _equipmentInventoryGroups)
        {
            if (!group.TryGetSlot(targetIdx, out var slot))
                continue;
            // The button is returned at once, while the list moves only after the delay. A piece
            // outside the list gives null.
            DelayActionManager.Instance.AddDelayAction(() => _scrollView.ScrollCenterOnItem(slot!.Owner.Ui), ScrollDelay, 0);
            return slot!.Owner.Get<Button>();
        }
        return null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _scrollView.Change.Add(OnScrolled);
    }

    private static TAB_TYPE TabOf(EQUIP_SLOT_TYPE slot) => slot switch
    {
        EQUIP_SLOT_TYPE.WEAPON => TAB_TYPE.WEAPON,
        EQUIP_SLOT_TYPE.CHEST or EQUIP_SLOT_TYPE.GLOVES or EQUIP_SLOT_TYPE.SHOES => TAB_TYPE.ARMOR,
        EQUIP_SLOT_TYPE.ACCESSORY_HAND or EQUIP_SLOT_TYPE.ACCESSORY_HEAD => TAB_TYPE.ACCESSORY,
        EQUIP_SLOT_TYPE.SPECIAL => TAB_TYPE.SPECIAL,
        _ => TAB_TYPE.MAX,
    };

    /// <summary>
    /// The cases are upper bounds read from the top, so they depend on the order of EQUIP_TYPE; a
    /// kind added to it in the middle must fall into the right range. Weapons use their own number,
    /// and accessories count from the ring at 0.
    /// </summary>
    private static int SubTabOf(EQUIP_TYPE type) => type switch
    {
        <= EQUIP_TYPE.MACE => (int)type,
        <= EQUIP_TYPE.CLOTH_SHOES => (int)ARMOR_SUB_TAB_TYPE.CLOTH,
        <= EQUIP_TYPE.LEATHER_SHOES => (int)ARMOR_SUB_TAB_TYPE.LEATHER,
        <= EQUIP_TYPE.PLATE_SHOES => (int)ARMOR_SUB_TAB_TYPE.PLATE,
        <= EQUIP_TYPE.NECKLACE => type - EQUIP_TYPE.RING,
        _ => 0,
    };

    private static bool IsWanted(EquipmentTable.EquipmentData row, bool isMix) => UserManager.Instance.FindEquipmentBagData(row.idx) is { } owned
        && (isMix ? EquipmentCopies.CountMixes(TableManager.Instance, row, owned) > 0 : owned.level < MaxLevelOf(owned.rank));

    /// <summary>
    /// A rank without a row gives 0, so such a piece counts as having no level left to gain.
    /// </summary>
    private static int MaxLevelOf(int rank) => TableManager.Instance.EquipmentRankTableData.FindData(rank)?.max_level ?? 0;

    private void Point(bool isMix)
    {
        if (isMix)
        {
            // Only scrolls to the group and chooses nothing; a list of a single group is left
            // where it is.
            if (_equipmentInventoryGroups.Count > 1 && _equipmentInventoryGroups.Find(static group => group.IsMixable) is { } mixable)
                _scrollView.ScrollCenterOnItem(mixable.Owner.Ui);
            return;
        }
        foreach (var group in _equipmentInventoryGroups)
        {
            // Goes from the last slot to the first and presses the first owned piece below its
            // level limit, then stops at that one.
            for (var i = group.ItemSlots.Count - 1; i >= 0; i--)
            {
                if (UserManager.Instance.FindEquipmentBagData(group.ItemSlots[i].GetReward().Index) is not { } owned || owned.level >= MaxLevelOf(owned.rank))
                    continue;
                group.ItemSlots[i].OnClickSlot();
                return;
            }
        }
    }

    /// <summary>
    /// The tab of the kind that is seen is lit. As far as the list is scrolled, so far down the screen is the line that tells: every kind
    /// passes it once, the first as well as the last.
    /// </summary>
    private void OnScrolled(Vector2 position)
    {
        if (_equipmentInventoryGroups is not [var first, ..])
            return;
        // At the top the line is 0 and at the bottom the full height. At position 0.6 in a list
        // 2000 high it is 800, so of groups at 0, 500 and 1000 the second is lit.
        var line = (1 - position.Y) * _groupContainer.Height;
        var tab = (int)_currentMainTabType;
        // FindLast relies on the groups being stored from top to bottom. The first stands in when
        // the line lies above them all.
        var kind = SubTabOf((_equipmentInventoryGroups.FindLast(group => DepthOf(group) <= line) ?? first).EquipType);
        if (kind == _subTabSelect[tab])
            return;
        _subTabSelect[tab] = kind;
        _subTabs[tab].SetMenuTab(kind);
    }

    /// <summary>Where the line passes it while its title stands at the top of the list, or lower where it would have passed half of it.</summary>
    private float LineOf(UiEquipmentInventoryGroup group)
    {
        // The part of the list that does not fit on the screen; at least 1, so a short list does
        // not divide by zero or less.
        var hidden = Math.Max(1, _groupContainer.Height - _scrollView.Owner.Ui.Height);
        // With a height of 2000 and 800 visible, 1200 is hidden. A group 500 high at depth 300
        // gives 500, which puts its title at the top; at depth 480 it gives 800, past its middle,
        // so 730 is used.
        return Math.Min(DepthOf(group) * _groupContainer.Height / hidden, DepthOf(group) + group.Owner.Ui.Height / 2);
    }

    /// <summary>How far it lies below the beginning of the list.</summary>
    private float DepthOf(UiEquipmentInventoryGroup group) =>
        _groupContainer.Rect.Max.Y - group.Owner.Ui.LocalPosition.Y - group.Owner.Ui.Rect.Max.Y;

    private void AddEquipment(EQUIP_TYPE first, EQUIP_TYPE last)
    {
        for (var type = first; type <= last; type++)
        {
            // When the pool gives no group, the remaining kinds are left out too.
            if (_spawnPool.CreateSlot<UiEquipmentInventoryGroup>(_groupContainer.Owner) is not { } group)
                return;
            group.SetEquipmentType(type, OnClickItemSlot);
            _equipmentInventoryGroups.Add(group);
        }
    }

    private void AddItems(ITEM_DETAIL_TYPE type)
    {
        if (_spawnPool.CreateSlot<UiItemInventoryGroup>(_groupContainer.Owner) is not { } group)
            return;
        group.SetItemInventoryType(type, OnClickItemSlot);
        _itemInventoryGroups.Add(group);
    }

    private void ClearInventory()
    {
        // Mark hangs the frame beside the chosen slot, so it is taken out before the groups go
        // back to the pool; otherwise it would go with them.
        _transfomSelectedSlot.SetParent(_objectDetail.Parent);
        _transfomSelectedSlot.SetActive(false);
        _objectDetail.SetActive(false);
        _equipmentInventoryGroups.ForEach(group => _spawnPool.Despawn(group.Owner));
        _equipmentInventoryGroups.Clear();
        foreach (var group in _itemInventoryGroups)
        {
            group.Clear();
            _spawnPool.Despawn(group.Owner);
        }
        _itemInventoryGroups.Clear();
    }

    /// <summary>The frame around what is chosen swells for a moment.</summary>
    private void Mark(SceneObject slot)
    {
        const float Swelling = 1.12f, Seconds = 0.2f;
        var frame = _transfomSelectedSlot.Ui;
        _transfomSelectedSlot.SetActive(true);
        _transfomSelectedSlot.SetParent(slot.Parent);
        _transfomSelectedSlot.MoveToFront();
        // The pivot is centred before size and position are set, because the position places the
        // pivot and the scaling spreads from it.
        frame.Pivot = new Vector2(0.5f);
        frame.SetSize(slot.Ui.Size);
        frame.Position = slot.Ui.ToWorld(new Vector3(slot.Ui.Rect.Center, 0));
        // A tween still running from the last choice would go on changing the scale set below.
        Tweens.Kill(frame);
        frame.LocalScale = new Vector3(Swelling, Swelling, 1);
        frame.Scale(1, Seconds).SetEase(Ease.OutQuad);
    }
}
