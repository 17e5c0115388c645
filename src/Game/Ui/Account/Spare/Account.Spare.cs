/*
 * Lets callers open a settings tab by name instead of number.
 */
namespace Quellmoor.Game;

public sealed partial class UiGameOptionPopupWindow
{
    public enum TAB_TYPE
    {
        OPTION, ACCOUNT, MAX,
    }

    public void SetGroupWindowTab(TAB_TYPE tabType) => OpenWindowTab((int)tabType);
}
