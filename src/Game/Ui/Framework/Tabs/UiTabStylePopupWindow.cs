namespace Quellmoor.Game;

/// <summary>
/// A popup with a strip of tabs and a window for each; a tab may have a strip of its own. One of these windows is open at a time. What was
/// chosen is still chosen when it opens again.
/// </summary>
public abstract partial class UiTabStylePopupWindow : UiPopupWindow
{
    /// <summary>The strip of one main tab.</summary>
    private sealed class SubMenuGroup
    {
        public UiBaseMenuTab? _tab;
        public UiBaseWindow?[] _windows = [];
    }

    private UiBaseMenuTab _menuTab;
    private UiBaseWindow?[] _menuWindows = [];

    /// <summary>By main tab.</summary>
    private SubMenuGroup?[] _subMenu = [];

    private UiBaseWindow? _currentWindow;

    public int CurrentTabIndex => _menuTab.CurrentTabIndex;

    public UiBaseMenuTab MenuTab => _menuTab;

    public UiBaseMenuTab? SubMenuTab => CurrentSubMenu?._tab;

    public UiBaseWindow? GetCurrentWindow => _currentWindow;

    private SubMenuGroup? CurrentSubMenu => _subMenu.IsValid(CurrentTabIndex) ? _subMenu[CurrentTabIndex] : null;

    public override void Open()
    {
        base.Open();
        OpenWindowTab(Math.Max(CurrentTabIndex, 0));
    }

    public override void Quit()
    {
        _currentWindow?.Quit();
        _currentWindow = null;
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshTabWindow();
    }

    /// <summary>For events that change what the open tab shows.</summary>
    public void RefreshTabWindow() => _currentWindow?.RefreshWindow();

    /// <summary>A tab without a window leaves the open one as it is.</summary>
    public virtual void OpenWindowTab(int tabIndex)
    {
        _menuTab.SetMenuTab(tabIndex);
        if (_menuWindows.IsValid(tabIndex))
            OpenWindow(_menuWindows[tabIndex]);
        for (var i = 0; i < _subMenu.Length; i++)
        {
            if (_subMenu[i]?._tab is not { } tabs)
                continue;
            tabs.Owner.SetActive(i == tabIndex);
            if (i == tabIndex)
                OpenWindowSubTab(Math.Max(tabs.CurrentTabIndex, 0));
        }
    }

    public virtual void OpenWindowSubTab(int subTabIndex)
    {
        if (CurrentSubMenu is not { } menu)
            return;
        menu._tab?.SetMenuTab(subTabIndex);
        if (menu._windows.IsValid(subTabIndex))
            OpenWindow(menu._windows[subTabIndex]);
    }

    public void OpenWindow(UiBaseWindow? window)
    {
        if (window is null)
            return;
        var previous = _currentWindow;
        _currentWindow = window;
        if (previous == window)
        {
            window.RefreshWindow();
            return;
        }
        previous?.Quit();
        window.Open();
    }

    /// <summary>It closes by itself, and its tab goes dark.</summary>
    protected void ForgetWindow(UiBaseWindow window, int tabIndex)
    {
        if (_currentWindow != window)
            return;
        _currentWindow = null;
        _menuTab.SetMenuTab(tabIndex);
    }

    public void OnClickTabButton(int index) => OpenWindowTab(index);
}
