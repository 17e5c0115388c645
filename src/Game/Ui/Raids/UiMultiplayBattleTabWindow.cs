/*
 * Shows the raid list in its room mode: the tab is set before the refresh, which reads it to
 * choose the request, and quitting clears the rows first.
 */
namespace Quellmoor.Game;

/// <summary>The rooms that wait for players.</summary>
public sealed class UiMultiplayBattleTabWindow : UiBaseWindow
{
    private UiRaidListCtrl _raidListCtrl;

    public override void Open()
    {
        base.Open();
        _raidListCtrl.SetTab(UiMultiplayPopupWindow.TAB.BATTLE);
        RefreshWindow();
    }

    public override void RefreshWindow() => _raidListCtrl.OnClickRefresh();

    public override void Quit()
    {
        _raidListCtrl.ClearList();
        base.Quit();
    }
}
