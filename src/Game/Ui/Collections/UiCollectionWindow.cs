/*
 * Lists the collections of one bag type, narrowed by two rows of tabs: the target and, where that
 * row exists, the kind of equipment. Both tab choices live in fields that ReloadCollectionData
 * filters by and RefreshTabs draws, so each click sets its field first and then calls both. The
 * window is itself the source of its CellList, which asks it for count, height and cells and gets
 * a UiCollectionSlot for each index in the filtered list.
 */
namespace Quellmoor.Game;

/// <summary>The collections of heroes, or those of gear.</summary>
public sealed class UiCollectionWindow : UiBaseWindow, ICellSource
{
    private const float TAB_TARGET_POS_X = -30;
    private const float SlideSeconds = 0.2f;

    private readonly List<int> _collectionIndexList = [];
    private CellList _scroller;

    /// <summary>Weapons, armour, jewellery; heroes have none.</summary>
    private UiBaseMenuTab? _menuTab;

    /// <summary>By <see cref="COLLECTION_TARGET_TYPE"/>.</summary>
    private UiBaseMenuTab _targetTab;

    private BAG_TYPE _bagType = BAG_TYPE.EQUIPMENT;

    /// <summary>Lines are stretched to it.</summary>
    private float _lineHeight;

    private int _tabIndex;
    private COLLECTION_TARGET_TYPE _targetType;

    /// <summary>
    /// The one event that redraws this window, chosen by bag type; anything but HERO listens for
    /// equipment.
    /// </summary>
    private REFRESH_EVENT_TYPE OwnEvent => _bagType == BAG_TYPE.HERO ? REFRESH_EVENT_TYPE.HERO : REFRESH_EVENT_TYPE.EQUIPMENT;

    public override void Open()
    {
        base.Open();
        Layout.RebuildNow(Owner.Ui);
        // Has to come before the next two calls, since it may change the tabs that they filter by
        // and draw.
        TurnToReward();
        ReloadCollectionData();
        RefreshTabs(doTween: false);
        RefreshOn(OwnEvent, RefreshWindow);
    }

    public override void RefreshWindow()
    {
        // The list of indexes stays the same here, so the player keeps the place; a change of tab
        // goes through ReloadCollectionData and starts from the top.
        _scroller.Reload(keepsPosition: true);
        NotificationManager.Instance.RefreshCollectionHero();
    }

    public void OnClickTab(int tabIndex)
    {
        _tabIndex = tabIndex;
        ReloadCollectionData();
        RefreshTabs(doTween: true);
    }

    /// <summary>Levels are collected, or awakenings.</summary>
    public void OnClickTargetTab(int targetTabIndex)
    {
        _targetType = (COLLECTION_TARGET_TYPE)targetTabIndex;
        ReloadCollectionData();
        RefreshTabs(doTween: true);
    }

    public int CountCells(CellList list) => _collectionIndexList.Count;

    public float SizeOfCell(CellList list, int index) => _lineHeight;

    public Cell? FillCell(CellList list, int index)
    {
        var line = list.TakeCell<UiCollectionSlot>(nameof(UiCollectionSlot));
        // Cells are taken from the list and filled anew each time, so nothing of an earlier line
        // may be relied on.
        line?.InitializeCollectionSlot(_collectionIndexList[index]);
        return line;
    }

    protected override void OnCreated() => _scroller.Source = this;

    private void ReloadCollectionData()
    {
        _collectionIndexList.Clear();
        _collectionIndexList.AddRange(TableManager.Instance.CollectionTableData.Infos
            .Where(row => row.bag_type == _bagType && IsOnPage(row))
            .Select(static row => row.idx));
        _scroller.Reload(keepsPosition: false);
    }

    /// <summary>A red dot has led here: what it stands for may lie under other bookmarks than those chosen last.</summary>
    private void TurnToReward()
    {
        var rewards = UserManager.Instance.FindCollectionRewards(_bagType).ToList();
        // The chosen tabs stay when nothing waits or when they already show a reward. Otherwise
        // the first reward decides both.
        if (rewards.Count == 0 || rewards.Exists(IsOnPage))
            return;
        _tabIndex = TabOf(rewards[0].equip_slot);
        _targetType = rewards[0].target;
    }

    /// <summary>
    /// Without the equipment row only the target counts, and equip_slot is ignored.
    /// </summary>
    private bool IsOnPage(CollectionTable.CollectionData row) =>
        row.target == _targetType && (_menuTab is null || TabOf(row.equip_slot) == _tabIndex);

    private void RefreshTabs(bool doTween)
    {
        Slide(_menuTab, _tabIndex, doTween);
        Slide(_targetTab, (int)_targetType, doTween);
    }

    /// <summary>The chosen one looks out of the book like a bookmark.</summary>
    private static void Slide(UiBaseMenuTab? tabs, int chosen, bool doTween)
    {
        tabs?.SetMenuTab(chosen);
        // With no tabs the comparison against null is false, so the loop doesn't run.
        for (var i = 0; i < tabs?.ButtonNum; i++)
        {
            var tab = tabs.GetButton(i)!.Owner.Ui;
            var x = i == chosen ? TAB_TARGET_POS_X : 0;
            // A slide still under way would go on moving the tab after its new place is set, so it
            // is stopped first.
            Tweens.Kill(tab);
            if (doTween)
                tab.MoveAnchoredX(x, SlideSeconds).SetEase(Ease.OutQuint);
            else
                tab.AnchoredPosition = tab.AnchoredPosition with { X = x };
        }
    }

    /// <summary>
    /// Rests on the order of EQUIP_TYPE: up to and including MACE is tab 0, from there to just
    /// before RING is tab 1, RING and beyond is tab 2. A new type has to be placed in the enum with
    /// this in mind.
    /// </summary>
    private static int TabOf(EQUIP_TYPE type) => type <= EQUIP_TYPE.MACE ? 0 : type < EQUIP_TYPE.RING ? 1 : 2;
}
