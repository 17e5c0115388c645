using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Opens windows that nobody sees empty the way the game opens them, with something to show.</summary>
internal static partial class SampleWindows
{
    private static readonly Dictionary<string, Action> openings = new[] { Rewards, Gear, Heroes, Battles, Accounts }.SelectMany(static family => family).ToDictionary();

    /// <summary>False for windows that fill themselves.</summary>
    public static bool Open(string window)
    {
        if (!openings.TryGetValue(window, out var open))
            return false;
        open();
        return true;
    }

    /// <summary>Made when it is new, and not yet open.</summary>
    private static T Find<T>() where T : UiBaseWindow => UiUtil.MainUiController!.GetWindow<T>()!;

    private static T Show<T>() where T : UiBaseWindow => (T)UIManager.Instance.OpenWindow(typeof(T).Name)!;

    private static T OpenByBar<T>() where T : UiBaseWindow
    {
        UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()!.OpenWindow(typeof(T).Name);
        return UIManager.Instance.FindOpenedWindow<T>()!;
    }
}
