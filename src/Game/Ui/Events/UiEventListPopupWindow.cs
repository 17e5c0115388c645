namespace Quellmoor.Game;

/// <summary>The festivals that are on.</summary>
public sealed class UiEventListPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private SpawnPool _spawnPool;
    private SceneObject _objectEmpty;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.EVENT, ShowEvents);
        ShowEvents();
    }

    /// <summary>Something else comes in its place.</summary>
    public void QuitNoAnimation() => FinishQuit();

    private void ShowEvents()
    {
        _spawnPool.DespawnAll();
        foreach (var row in SeasonEvents.FindOpen())
            _spawnPool.Spawn(nameof(UiEventListSlot))?.Get<UiEventListSlot>()?.Set(row, () => OnClickListSlot(row));
        _objectEmpty.SetActive(_spawnPool.Count == 0);
    }

    private void OnClickListSlot(EventTable.EventData row)
    {
        if (SeasonEvents.IsOffer(row))
        {
            Quit();
            UiShopPurchaseTabWindow.Show(SeasonEvents.FindOffer(row));
            return;
        }
        if (UiUtil.MainUiController?.GetWindow<UiEventDungeonPopupWindow>() is not { } popup)
            return;
        Quit();
        popup.SetEventDungeon(row.idx);
        UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()?.OpenCurrentWindow(popup);
    }
}
