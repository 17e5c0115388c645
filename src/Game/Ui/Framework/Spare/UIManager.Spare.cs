/*
 * Finds windows by type and hides them by key, by window or by transform, where each overload
 * passes on to the next until the one with the key does the work.
 */
namespace Quellmoor.Game;

public sealed partial class UIManager
{
    /// <summary>The first that was opened as that type, open or not.</summary>
    public UiBaseWindow? FindWindowType(UI_WINDOW_TYPE type) => _windowTypeWindows.GetValueOrDefault(type);

    /// <summary>Without closing it.</summary>
    public void HideWindowUI(string key, bool isRemove)
    {
        // An unknown key skips the hiding, but isRemove still leads to RemoveWindowUI.
        FindWindowUI(key)?.SetDisplay(false);
        if (isRemove)
            RemoveWindowUI(key);
    }

    public void HideWindowUI(UiBaseWindow window, bool isRemove) => HideWindowUI(window.UIKey, isRemove);

    public void HideWindowUI(Transform transform, bool isRemove)
    {
        // Searches the open collection one by one; without a living match nothing happens.
        if (_uiBaseWindows.Values.FirstOrDefault(window => window.IsAlive() && window.Owner.Transform == transform) is { } window)
            HideWindowUI(window, isRemove);
    }
}
