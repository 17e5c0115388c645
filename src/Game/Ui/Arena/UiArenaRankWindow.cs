/*
 * Sets the ranking tab before the first refresh, because the list control picks its request by
 * tab, and returns the rows to the pool on closing.
 */
namespace Quellmoor.Game;

/// <summary>The page of the season's ranking.</summary>
public sealed class UiArenaRankWindow : UiBaseWindow
{
    private UiArenaListCtrl _arenaListCtrl;

    public override void Open()
    {
        base.Open();
        _arenaListCtrl.SetTab(Arena.TAB.RANK);
        RefreshWindow();
    }

    public override void RefreshWindow() => _arenaListCtrl.OnClickRefresh();

    public override void Quit()
    {
        _arenaListCtrl.ClearList();
        base.Quit();
    }
}
