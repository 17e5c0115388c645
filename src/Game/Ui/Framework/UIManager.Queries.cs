namespace Quellmoor.Game;

/// <summary>What is open.</summary>
public sealed partial class UIManager
{
    /// <summary>With a window or a question. Those that serve others, tell something in passing or only hint at something do not count.</summary>
    public bool IsPlayerBusy
    {
        get
        {
            DropDead();
            return _listOpenedWindow.Exists(TakesPlayer);
        }
    }

    /// <summary>The player works in the menu while the fight beside it ends: in a window, or he looks for one in the list of all.</summary>
    public bool IsMenuTaken => Display.IsMenu && (UiBattleWindow.Instance is { IsMenuOpen: true }
        || _listOpenedWindow.Exists(static window => window is not UiStageResultWindow && TakesPlayer(window)));

    public bool ContainsOpenedWindow(UiBaseWindow window) => _listOpenedWindow.Contains(window);

    public bool ContainsBottomRemoveWindow() => IsOpenedWindow<IBottomRemoveWindow>();

    /// <summary>By the name of its class, open or not; none when it was not needed yet.</summary>
    public UiBaseWindow? FindWindowUI(string key) =>
        _uiBaseWindows.GetValueOrDefault(key) is { } window && window.IsAlive() ? window : null;

    public bool IsOpenedWindow(UI_WINDOW_TYPE type) => FindOpenedWindow(type) is not null;

    public UiBaseWindow? FindOpenedWindow(UI_WINDOW_TYPE type)
    {
        DropDead();
        return _openedWindowSet.GetValueOrDefault(type);
    }

    /// <summary>The newest of that class.</summary>
    public T? FindOpenedWindow<T>() where T : class
    {
        DropDead();
        return _listOpenedWindow.FindLast(static window => window is T) as T;
    }

    public bool IsOpenedWindow<T>() where T : class => FindOpenedWindow<T>() is not null;

    /// <summary>By the name of its class.</summary>
    public bool IsOpenedWindow(string key) => _uiBaseWindows.TryGetValue(key, out var window) && window.IsAlive() && window.IsOpen(true);

    public void RefreshWindowIfIsOpened<T>() where T : class, IWindow => FindOpenedWindow<T>()?.RefreshWindow();

    /// <summary>Whether there was one.</summary>
    public bool QuitOpenedWindow<T>() where T : class, IWindow
    {
        var window = FindOpenedWindow<T>();
        window?.Quit();
        return window is not null;
    }

    public UiBaseWindow? GetCurrentFullScreenWindow() => FindOpenedWindow<IFullScreen>() as UiBaseWindow;

    /// <summary>When there is one, it covers the battle.</summary>
    public int GetOpendFullScreenWindowCount()
    {
        DropDead();
        return _fullScreenWindows.Count;
    }

    private static bool TakesPlayer(UiBaseWindow window) =>
        window is UiMessagePopupWindow or not (IAssistantWindow or IStaticWindow or UiBannerPopupWindow or UiDialogPopupWindow { IsHint: true });
}
