namespace Quellmoor.Game;

/// <summary>A place in a window where other windows can live.</summary>
public sealed class UiDockPannel : Component
{
    private readonly Dictionary<string, UiBaseDockWindow> _attachedWindows = [];

    /// <summary>Opens a window inside this place, unless it is here already.</summary>
    public void SetAttach<T>(UiBaseDockWindow child, T parent) where T : UiBaseWindow
    {
        if (_attachedWindows.ContainsKey(child.UIKey))
            return;
        child.Owner.SetParent(Owner);
        child.Open();
        child.SetParent(parent);
        child.OnAttach();
        _attachedWindows.Add(child.UIKey, child);
    }

    /// <summary>Lets it go; it stays open and where it is.</summary>
    public void SetDettach<T>(T child) where T : UiBaseDockWindow
    {
        if (!_attachedWindows.ContainsKey(child.UIKey))
            return;
        child.OnDetach();
        _attachedWindows.Remove(child.UIKey);
    }

    public void Refresh()
    {
        foreach (var window in _attachedWindows.Values)
            window.Refresh();
    }

    public void ClearAttachWindows()
    {
        foreach (var window in _attachedWindows.Values)
            window.OnDetach();
        _attachedWindows.Clear();
    }
}
