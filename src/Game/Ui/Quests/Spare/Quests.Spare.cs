/*
 * Turns a tab's enum value into the index OpenWindowTab takes.
 */
namespace Quellmoor.Game;

public sealed partial class UiQuestPopupWindow
{
    public void SetGroupWindowTab(Quest.TAB_TYPE tab) => OpenWindowTab((int)tab);
}
