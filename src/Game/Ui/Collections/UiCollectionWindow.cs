namespace Quellmoor.Game;

/// <summary>The collections of heroes, or those of gear.</summary>
public sealed class UiCollectionWindow : UiBaseWindow, ICellSource
{
    private readonly List<int> _collectionIndexList = [];
    private CellList _scroller;

    /// <summary>Weapons, armour, jewellery; heroes have none.</summary>
    private UiBaseMenuTab? _menuTab;

    private BAG_TYPE _bagType = BAG_TYPE.EQUIPMENT;

    /// <summary>Of a line; its template stretches to it.</summary>
    private float _lineHeight;

    private int _tabIndex;

    private REFRESH_EVENT_TYPE OwnEvent => _bagType == BAG_TYPE.HERO ? REFRESH_EVENT_TYPE.HERO : REFRESH_EVENT_TYPE.EQUIPMENT;

    public override void Open()
    {
        base.Open();
        Layout.RebuildNow(Owner.Ui);
        OnClickTab(_tabIndex);
        RefreshOn(OwnEvent, RefreshWindow);
    }

    public override void RefreshWindow()
    {
        _scroller.Reload(keepsPosition: true);
        NotificationManager.Instance.RefreshCollectionHero();
    }

    public void OnClickTab(int tabIndex)
    {
        _tabIndex = tabIndex;
        _menuTab?.SetMenuTab(tabIndex);
        _collectionIndexList.Clear();
        _collectionIndexList.AddRange(TableManager.Instance.CollectionTableData.Infos
            .Where(row => row.bag_type == _bagType && (_menuTab is null || TabOf(row.equip_slot) == tabIndex)).Select(static row => row.idx));
        _scroller.Reload(keepsPosition: false);
    }

    public int CountCells(CellList list) => _collectionIndexList.Count;

    public float SizeOfCell(CellList list, int index) => _lineHeight;

    public Cell? FillCell(CellList list, int index)
    {
        var line = list.TakeCell<UiCollectionSlot>(nameof(UiCollectionSlot));
        line?.InitializeCollectionSlot(_collectionIndexList[index]);
        return line;
    }

    protected override void OnCreated() => _scroller.Source = this;

    private static int TabOf(EQUIP_TYPE type) => type <= EQUIP_TYPE.MACE ? 0 : type < EQUIP_TYPE.RING ? 1 : 2;
}
