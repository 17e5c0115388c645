/*
 * Lists the open festivals in pooled slots and leads from a clicked one to its offer or its own
 * window. ShowEvents builds all slots anew on opening and at each event or purchase refresh, while
 * RefreshWindow only updates the marks on the slots that are there.
 */
namespace Quellmoor.Game;

/// <summary>The festivals that are on.</summary>
public sealed partial class UiEventListPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private SpawnPool _spawnPool;
    private SceneObject _objectEmpty;
    private readonly Dictionary<int, UiEventListSlot> _eventSlots = [];

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.EVENT, ShowEvents);
        RefreshOn(REFRESH_EVENT_TYPE.PURCHASE, ShowEvents);
        ShowEvents();
    }

    /// <summary>Something may wait in a festival by now, or no longer.</summary>
    public override void RefreshWindow()
    {
        base.RefreshWindow();
        foreach (var slot in _eventSlots.Values)
            slot.RefreshNotify();
    }

    public UiEventListSlot? GetEventListSlot(int eventIdx) => _eventSlots.GetValueOrDefault(eventIdx);

    /// <summary>Closes at once, for something else that comes in its place.</summary>
    public void QuitNoAnimation() => FinishQuit();

    private void ShowEvents()
    {
        _spawnPool.DespawnAll();
        // Emptied together with the pool: old entries would point to despawned slots, and Add
        // below throws on a key that is already in.
        _eventSlots.Clear();
        foreach (var row in SeasonEvents.FindOpen())
        {
            if (_spawnPool.CreateSlot<UiEventListSlot>() is not { } slot)
                continue;
            slot.Set(row, () => OnClickListSlot(row));
            _eventSlots.Add(row.idx, slot);
        }
        _objectEmpty.SetActive(_eventSlots.Count == 0);
    }

    private void OnClickListSlot(EventTable.EventData row)
    {
        if (GetEventListSlot(row.idx) is { SlotType: UiEventListSlot.SLOT_TYPE.SHOP })
        {
            Quit();
            UiShopPurchaseTabWindow.Show(SeasonEvents.FindOffer(row));
            return;
        }
        // Looked up before Quit, so the list stays open when there is no window to go to.
        if (UiUtil.MainUiController?.GetWindow<UiEventDungeonPopupWindow>() is not { } popup)
            return;
        Quit();
        // Has to come before the popup opens, because its Open reads the festival's row through
        // this index.
        popup.SetEventDungeon(row.idx);
        UiMainBottomBar.Opened?.OpenCurrentWindow(popup);
    }
}
