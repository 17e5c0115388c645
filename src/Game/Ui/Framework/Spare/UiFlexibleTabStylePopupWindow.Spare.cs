namespace Quellmoor.Game;

public abstract partial class UiFlexibleTabStylePopupWindow
{
    public UiBaseWindow? CurrentWindow => _currentWindow;

    /// <summary>Shows all tabs as they are, without the effect of choosing one.</summary>
    public void RefreshTabSlotList() => ShowTabs(isChosenNow: false);

    public int GetTabWindowType(int tabIndex) => _menuInstances.IsValid(tabIndex) ? _menuInstances[tabIndex].WindowType : INVALID_VALUE;

    public int GetTabStyle(int tabIndex) => _menuInstances.IsValid(tabIndex) ? _menuInstances[tabIndex].TabStyle : INVALID_VALUE;
}
