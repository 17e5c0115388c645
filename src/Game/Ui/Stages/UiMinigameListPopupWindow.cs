/*
 * Lists the dungeons of the minigame tab and passes the clicked slot's index to
 * UiMinigamePopupWindow, which opens the matching tab.
 */
namespace Quellmoor.Game;

/// <summary>The list of challenges.</summary>
public sealed class UiMinigameListPopupWindow : UiDungeonListPopupWindow
{
    public override void OnClickListSlot(UiDungeonListSlot slot) => UIManager.Instance.OpenWindow<UiMinigamePopupWindow>()?.OpenWindowTab(slot.SlotIndex);

    protected override void OnCreated()
    {
        base.OnCreated();
        _tabType = TAB_TYPE.MINIGAME;
    }
}
