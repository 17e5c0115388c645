namespace Quellmoor.Game;

/// <summary>Makes the windows, one of each class, and knows which are open. Of the full-screen ones only the newest is seen.</summary>
public sealed partial class UIManager : MonoSingleton<UIManager>
{
    private readonly Dictionary<string, UiBaseWindow> _uiBaseWindows = [];
    private readonly Dictionary<UI_WINDOW_TYPE, UiBaseWindow> _openedWindowSet = [];

    /// <summary>The first that was ever opened as each type.</summary>
    private readonly Dictionary<UI_WINDOW_TYPE, UiBaseWindow> _windowTypeWindows = [];

    private readonly List<UiBaseWindow> _listOpenedWindow = [];
    private readonly List<UiBaseWindow> _fullScreenWindows = [];
    private readonly List<UiBaseWindow> _prevOpenedWindows = [];
    private bool _flagCacheFullScreenWindow;

    /// <summary>A window of a kind that was not open yet opens.</summary>
    public event Action<UiBaseWindow, UI_WINDOW_TYPE>? OpenWindowEvent;

    /// <summary>The newest window that neither serves others nor lies above all scenes.</summary>
    public UiBaseWindow? CurrentWindow { get; private set; }

    /// <summary>Opens a window by the name of its class, as buttons do; none when there is no such window.</summary>
    public UiBaseWindow? OpenWindow(string key)
    {
        var window = FindToOpen(key);
        window?.Open();
        return window;
    }

    public T? OpenWindow<T>() where T : UiBaseWindow => OpenWindow(typeof(T).Name) as T;

    /// <summary>For a window that has to know what it shows before it opens.</summary>
    public T? OpenWindow<T>(Action<T> prepare) where T : UiBaseWindow
    {
        if (FindToOpen(typeof(T).Name) is not T window)
            return null;
        prepare(window);
        window.Open();
        return window;
    }

    /// <summary>What the game does not have yet is locked like everything else that the player has not reached.</summary>
    public UiBaseWindow? FindToOpen(string key)
    {
        var isStatic = typeof(IStaticWindow).IsAssignableFrom(ComponentTypes.Find(key));
        var canvas = isStatic ? null : UiUtil.MainUiController?.CanvasOf(key);
        var window = FindOrCreate(key, canvas ?? UiUtil.GetUiStaticCanvas());
        if (window is null)
            UiUtil.SetSimpleMessage(StringId.LOCKED);
        return window;
    }

    /// <summary>New ones are hidden. None, with a line in the log, when there is no template.</summary>
    public UiBaseWindow? FindOrCreate(string key, SceneObject parent)
    {
        if (_uiBaseWindows.TryGetValue(key, out var known) && known.IsAlive())
            return known;
        if (Templates.Make(key, parent) is not { } made)
            return null;
        if (made.Get<UiBaseWindow>() is not { } window)
        {
            Log.Warning($"{key} is no window");
            made.Destroy();
            return null;
        }
        window.UIKey = key;
        window.SetDisplay(false);
        RemoveWindowUI(key);
        AddWindowUI(key, window);
        return window;
    }

    /// <summary>The one that is known already stays.</summary>
    public void AddWindowUI(string key, UiBaseWindow window) => _uiBaseWindows.TryAdd(key, window);

    /// <summary>Forgets it; it stays where it is.</summary>
    public void RemoveWindowUI(string key)
    {
        if (_uiBaseWindows.Remove(key, out var window))
            _windowTypeWindows.Remove(window.WindowType);
    }

    /// <summary>Only windows call this, when they open.</summary>
    public void AddOpenWindow(UiBaseWindow window)
    {
        DropDead();
        SetCurrentWindow(window);
        if (!_listOpenedWindow.Contains(window))
            _listOpenedWindow.Add(window);
        if (window.WindowType != UI_WINDOW_TYPE.NONE && _openedWindowSet.TryAdd(window.WindowType, window))
            OpenWindowEvent?.Invoke(window, window.WindowType);
        _windowTypeWindows.TryAdd(window.WindowType, window);
        if (UiUtil.MainUiController is not { } controller)
            return;
        if (window is IFullScreen)
        {
            _fullScreenWindows.Remove(window);
            if (_fullScreenWindows.Count > 0)
                _fullScreenWindows[^1].PushWindow();
            _fullScreenWindows.Add(window);
            ShowTopBar(controller);
            FindOpenedWindow<UiMainBottomBar>()?.AddSubWindow(window);
        }
        Settle(controller);
    }

    /// <summary>Only windows call this, when they have closed. One that is not open changes nothing.</summary>
    public void RemoveOpenWindow(UiBaseWindow window)
    {
        DropDead();
        if (!_listOpenedWindow.Remove(window))
            return;
        _openedWindowSet.Remove(window.WindowType);
        if (CurrentWindow == window)
            SetCurrentWindow(_listOpenedWindow.LastOrDefault());
        if (UiUtil.MainUiController is not { } controller)
            return;
        if (window is IFullScreen)
            Uncover(window);
        else if (window is IQuitRefresh && _fullScreenWindows.Count > 0)
        {
            _fullScreenWindows[^1].RefreshWindow();
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        }
        Settle(controller);
    }

    /// <summary>
    /// They are remembered, the newest first, until some are open again when the next ones close. Those that stay unless forced do; the
    /// bottom bar closes and remembers all that it opened.
    /// </summary>
    public void QuitAllFullScreenWindow(bool isForce)
    {
        FindOpenedWindow<UiMainBottomBar>()?.SaveCurrentWindow();
        if (_fullScreenWindows.Count > 0)
            _prevOpenedWindows.Clear();
        foreach (var window in _fullScreenWindows.ToArray().Reverse())
        {
            if (!_fullScreenWindows.Contains(window) || !isForce && window is IDontForcedQuit)
                continue;
            _prevOpenedWindows.Add(window);
            window.Quit();
        }
    }

    /// <summary>Closes the one that is seen.</summary>
    public void QuitFullScreenWindow()
    {
        DropDead();
        _fullScreenWindows.LastOrDefault()?.Quit();
    }

    public void QuitAllPopupWindow()
    {
        DropDead();
        foreach (var window in _listOpenedWindow.ToArray().Reverse())
        {
            if (window is UiPopupWindow and not IDontForcedQuit && _listOpenedWindow.Contains(window))
                window.Quit();
        }
    }

    /// <summary>What <see cref="QuitAllFullScreenWindow"/> closed, once.</summary>
    public List<UiBaseWindow> PopPrevOpenedWindows()
    {
        List<UiBaseWindow> windows = [.. _prevOpenedWindows];
        _prevOpenedWindows.Clear();
        return windows;
    }

    /// <summary>The next battle begins behind the curtain, without any full-screen window.</summary>
    public void SetCacheFullScreenWindowFlag() => _flagCacheFullScreenWindow = true;

    public bool PopCacheFullScreenWindowFlag()
    {
        var isSet = _flagCacheFullScreenWindow;
        _flagCacheFullScreenWindow = false;
        return isSet;
    }

    /// <summary>Forgets the windows of a scene that ends; those above all scenes stay known.</summary>
    public void ClearUIManager()
    {
        foreach (var (key, window) in _uiBaseWindows)
        {
            if (window is not IStaticWindow)
                RemoveWindowUI(key);
        }
        _windowTypeWindows.Clear();
        _openedWindowSet.Clear();
        _listOpenedWindow.RemoveAll(static window => window is not IStaticWindow);
        _prevOpenedWindows.Clear();
    }

    /// <summary>Made anew when they are needed, they speak the language of then. What is open follows by itself.</summary>
    public void ForgetClosedWindows()
    {
        DropDead();
        foreach (var (key, window) in _uiBaseWindows)
        {
            if (window is IStaticWindow || _listOpenedWindow.Contains(window))
                continue;
            RemoveWindowUI(key);
            if (window.IsAlive())
                window.Owner.Destroy();
        }
        _prevOpenedWindows.Clear();
    }

    /// <summary>Hides and hushes the battle that a full-screen window covers. On a stage it goes on to be seen and, but for great moments, heard.</summary>
    public void Settle(MainUiController controller)
    {
        controller.ShowBattle(_fullScreenWindows.Count == 0);
        if (_fullScreenWindows.Exists(static window => window is IFullScreen shown && (Display.Stage is null ? shown.RequireHalfMute() : shown.HasShow())))
            SoundManager.Instance.TemproryHalfMute();
        else if (!SoundManager.IsNull())
            SoundManager.Instance.TemproryHalfMuteRecover();
    }

    private void SetCurrentWindow(UiBaseWindow? window)
    {
        if (window is not (null or IStaticWindow or IAssistantWindow))
            CurrentWindow = window;
    }

    private void Uncover(UiBaseWindow window)
    {
        var wasSeen = _fullScreenWindows.LastOrDefault() == window;
        _fullScreenWindows.Remove(window);
        if (_fullScreenWindows.Count == 0)
        {
            FindOpenedWindow<UiFullScreenTopBar>()?.Quit();
        }
        else if (wasSeen)
        {
            FindOpenedWindow<UiFullScreenTopBar>()?.RestoreCostData();
            _fullScreenWindows[^1].PopWindow();
        }
        if (((IFullScreen)window).RequireApplyCharacterStat())
        {
            UserManager.Instance.ApplyPlayerStat();
            UserManager.Instance.ApplyCharacterStat();
        }
    }

    /// <summary>With the currencies of the window that just opened.</summary>
    private void ShowTopBar(MainUiController controller)
    {
        if (FindOpenedWindow<UiFullScreenTopBar>() is { } bar)
            bar.RefreshCostData();
        else
            controller.GetWindow<UiFullScreenTopBar>()?.Open();
    }

    /// <summary>A scene takes its windows along without closing them.</summary>
    private void DropDead()
    {
        _listOpenedWindow.RemoveAll(static window => !window.IsAlive());
        _fullScreenWindows.RemoveAll(static window => !window.IsAlive());
        foreach (var (type, window) in _openedWindowSet)
        {
            if (!window.IsAlive())
                _openedWindowSet.Remove(type);
        }
    }
}
