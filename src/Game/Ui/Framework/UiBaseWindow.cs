namespace Quellmoor.Game;

/// <summary>Anything on the screen that opens and closes. <see cref="UIManager"/> makes it, hidden, and knows when it is open.</summary>
public abstract partial class UiBaseWindow : Component, IWindow
{
    private readonly Subscriptions _subscriptions = new();
    private UI_WINDOW_TYPE _currentWindowType;
    private Action? _quitCB;

    /// <summary>The name of its class.</summary>
    public string UIKey { get; set; } = "";

    public UI_WINDOW_TYPE WindowType => _currentWindowType;

    public bool IsOpen(bool isSelf) => isSelf ? Owner.ActiveSelf : Owner.ActiveInHierarchy;

    public virtual void Open()
    {
        UIManager.Instance.AddOpenWindow(this);
        AddToBackKey();
        SetDisplay(true);
    }

    public void OnClickX() => OnBackKey();

    public virtual void Quit()
    {
        StopListening();
        RemoveFromBackKey();
        SetDisplay(false);
        if (!UIManager.Instance.ContainsOpenedWindow(this))
            return;
        UIManager.Instance.RemoveOpenWindow(this);
        var callback = _quitCB;
        _quitCB = null;
        callback?.Invoke();
    }

    /// <summary>Called once, after the next close.</summary>
    public UiBaseWindow SetQuitCallBack(Action? callback)
    {
        _quitCB = callback;
        return this;
    }

    /// <summary>A newer full-screen window covers it.</summary>
    public void PushWindow()
    {
        Owner.SetActive(false);
        RemoveFromBackKey();
    }

    /// <summary>Nothing covers it any more.</summary>
    public void PopWindow()
    {
        Owner.SetActive(true);
        AddToBackKey();
        RefreshWindow();
    }

    public virtual void RefreshWindow() { }

    /// <summary>The player wants to close it.</summary>
    protected virtual void OnBackKey() => Quit();

    /// <summary>Calls that whenever the account changes so, until the window closes.</summary>
    protected void RefreshOn(REFRESH_EVENT_TYPE change, Action callback) => _subscriptions.Add(change, callback);

    /// <summary>Calls that whenever the whole account was loaded anew, such as after a lost connection, until the window closes.</summary>
    protected void RefreshOnLoad(Action callback) => _subscriptions.AddLoaded(callback);

    /// <summary>Calls that whenever it happens in the battle, until the window closes.</summary>
    protected void Observe<T>(NotifyCallback<T> callback) where T : GameEvent<T>, new() => _subscriptions.Add(callback);

    protected void StopListening() => _subscriptions.End();

    /// <summary>A scene takes its windows along without closing them.</summary>
    protected override void OnDestroyed() => StopListening();

    /// <summary>Shows or hides it without opening or closing it.</summary>
    public virtual void SetDisplay(bool display) => Owner.SetActive(display);

    /// <summary>Once, however often it was opened: each press closes something.</summary>
    private void AddToBackKey()
    {
        RemoveFromBackKey();
        if (this is IAddToEscape)
            EscapeManager.Instance.Add(OnBackKey);
        else if (this is IBlockEscape)
            EscapeManager.Instance.AddEmptyAction(UIKey);
    }

    private void RemoveFromBackKey()
    {
        if (this is IAddToEscape)
            EscapeManager.Instance.Delete(OnBackKey);
        else if (this is IBlockEscape)
            EscapeManager.Instance.DeleteEmptyAction(UIKey);
    }
}
