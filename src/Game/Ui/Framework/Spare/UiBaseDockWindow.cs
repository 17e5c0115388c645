/*
 * Base for windows that a dock places inside another window: it remembers the host, fills the area
 * given to it and runs one-time callbacks on attaching and detaching.
 */
namespace Quellmoor.Game;

/// <summary>A window that can live inside another one.</summary>
public abstract class UiBaseDockWindow : UiBaseWindow
{
    public UiBaseWindow? ParentWindow { get; private set; }

    /// <summary>Called once.</summary>
    public Action? EventOnAttach { get; set; }

    /// <summary>Called once.</summary>
    public Action? EventOnDettach { get; set; }

    public virtual void SetParent<T>(T parent) where T : UiBaseWindow
    {
        ParentWindow = parent;
        RefreshRect();
    }

    public virtual void Refresh() { }

    public virtual void OnAttach()
    {
        var attached = EventOnAttach;
        // Emptied before the call, so a callback that sets a new one for the next time does not
        // lose it.
        EventOnAttach = null;
        attached?.Invoke();
    }

    public virtual void OnDetach()
    {
        var detached = EventOnDettach;
        EventOnDettach = null;
        detached?.Invoke();
        // Forgotten last, so the detach callback can still read its host.
        ParentWindow = null;
    }

    public void RefreshRect() => Owner.Ui.FillAnchors();
}
