namespace Quellmoor.Game;

/// <summary>The player's settings: the game on one tab, the account on the other.</summary>
public sealed class UiGameOptionPopupWindow : UiTabStylePopupWindow, IAddToEscape, IModalWindow
{
    public enum TAB_TYPE
    {
        OPTION, ACCOUNT, MAX,
    }

    public void SetGroupWindowTab(TAB_TYPE tabType) => OpenWindowTab((int)tabType);
}
