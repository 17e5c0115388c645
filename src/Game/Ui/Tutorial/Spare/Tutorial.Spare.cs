/*
 * Hands a language change to RefreshSlot and a window click to OnClickNotify, if set.
 */
namespace Quellmoor.Game;

public sealed partial class UiTutorialSlot
{
    public void OnChangeLocalize() => RefreshSlot();
}

public partial class UiTutorialWindow
{
    public void OnClickWindow() => OnClickNotify?.Invoke();
}
