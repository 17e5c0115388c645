/*
 * Shows the record tab, either at once or after a wait. Open works out what is left of the
 * interval since _askedAt and starts a delay, at whose end OnFrame calls RefreshWindow.
 * RefreshWindow asks straight away and begins the interval anew.
 */
namespace Quellmoor.Game;

/// <summary>The page of the player's last duels. However often it is opened, the server is asked every four seconds at most.</summary>
public sealed class UiArenaRecordWindow : UiBaseWindow
{
    private const float SecondsBetween = 4;

    private UiArenaListCtrl _arenaListCtrl;
    private SceneObject _objLoading;

    private double _askedAt = double.MinValue;
    private Delay _timeAutoRefresh;

    public override void Open()
    {
        base.Open();
        _arenaListCtrl.SetTab(Arena.TAB.RECORD);
        // Asked at 10 and opened at 11.5, it waits 2.5 seconds. The first time, the result is far
        // below zero and nothing is waited for.
        _timeAutoRefresh.Start((float)(SecondsBetween - (Clock.Now - _askedAt)));
        _objLoading.SetActive(_timeAutoRefresh.IsRunning);
        if (!_timeAutoRefresh.IsRunning)
            RefreshWindow();
    }

    public override void RefreshWindow()
    {
        _askedAt = Clock.Now;
        _timeAutoRefresh.Start(0);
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
        if (_timeAutoRefresh.Elapse())
            RefreshWindow();
    }
}
