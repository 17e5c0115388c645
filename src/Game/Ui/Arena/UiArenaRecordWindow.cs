namespace Quellmoor.Game;

/// <summary>The page of the player's last duels. However often it is opened, the server is asked every four seconds at most.</summary>
public sealed class UiArenaRecordWindow : UiBaseWindow
{
    private const float SecondsBetween = 4;

    private UiArenaListCtrl _arenaListCtrl;
    private SceneObject _objLoading;

    private double _askedAt = double.MinValue;
    private float _timeAutoRefresh;

    public override void Open()
    {
        base.Open();
        _arenaListCtrl.SetTab(Arena.TAB.RECORD);
        _timeAutoRefresh = (float)(SecondsBetween - (Clock.Now - _askedAt));
        _objLoading.SetActive(_timeAutoRefresh > 0);
        if (_timeAutoRefresh <= 0)
            RefreshWindow();
    }

    public override void RefreshWindow()
    {
        (_askedAt, _timeAutoRefresh) = (Clock.Now, 0);
        _objLoading.SetActive(false);
        _arenaListCtrl.OnClickRefresh();
    }

    public override void Quit()
    {
        _arenaListCtrl.ClearList();
        base.Quit();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_timeAutoRefresh > 0 && (_timeAutoRefresh -= Clock.Delta) <= 0)
            RefreshWindow();
    }
}
