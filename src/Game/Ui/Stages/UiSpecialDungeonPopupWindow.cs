/*
 * Shows a special dungeon, takes its groups from the list window, or none without one, and
 * refreshes that list on closing.
 */
namespace Quellmoor.Game;

/// <summary>A special dungeon, with ways to the others.</summary>
public sealed class UiSpecialDungeonPopupWindow : UiDungeonPopupWindow
{
    protected override List<int> Groups => UiUtil.MainUiController?.GetWindow<UiSpecialDungeonListPopupWindow>()?.GroupDatas ?? [];

    public override void Quit()
    {
        UIManager.Instance.RefreshWindowIfIsOpened<UiSpecialDungeonListPopupWindow>();
        base.Quit();
    }
}
