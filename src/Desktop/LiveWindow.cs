using System.Collections;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Shows one window, and shows it anew whenever a template is saved: for whoever works on its look.</summary>
public sealed class LiveWindow : Component
{
    private readonly List<FileSystemWatcher> watchers = [];
    private Func<SceneObject?, SceneObject?> show = static shown => shown;
    private SceneObject? shown;

    /// <summary>When it was first seen: a picture is taken some seconds later, however long the game took to begin.</summary>
    public static double ShownAt { get; private set; } = double.MaxValue;

    /// <summary>Alone on a canvas.</summary>
    /// <param name="folders">Where templates are written, from the root of the repository. Elsewhere the window is only shown.</param>
    public static void Open(string name, SceneObject canvas, params string[] folders)
    {
        var live = canvas.Add<LiveWindow>();
        live.show = shown =>
        {
            // A file that cannot be read leaves the last look there.
            if (Templates.Make(name, canvas) is not { } made)
                return shown;
            shown?.Destroy();
            return made;
        };
        live.Watch(folders);
        live.Show();
    }

    /// <summary>As a player comes to it: over the battle and between the bars.</summary>
    public static void OpenInGame(string name, params string[] folders)
    {
        var owner = new SceneObject(nameof(LiveWindow)) { SurvivesSceneLoads = true };
        var live = owner.Add<LiveWindow>();
        live.show = shown =>
        {
            if (shown.IsAlive())
            {
                shown.Get<UiBaseWindow>()?.Quit();
                shown.DestroyNow();
            }
            return OpenInGame(name);
        };
        live.Watch(folders);
        live.StartRoutine(live.WaitForBattle());
    }

    protected override void OnDestroyed() => watchers.ForEach(static watcher => watcher.Dispose());

    private static SceneObject? OpenInGame(string name)
    {
        var bar = UiUtil.MainUiController!.GetWindow<UiMainBottomBar>();
        if (bar?.IsOpen(true) == false)
            bar.Open();
        if (SampleWindows.Open(name) || bar?.OpenWindow(name) == true)
            return UIManager.Instance.FindWindowUI(name)?.Owner;
        if (!typeof(UiBaseWindow).IsAssignableFrom(ComponentTypes.Find(name)))
            return Templates.Make(name, UiUtil.MainUiController.CanvasOf(name));
        var window = UIManager.Instance.FindToOpen(name);
        if (window is IFullScreen && bar is not null)
            bar.OpenCurrentWindow(window);
        else
            window?.Open();
        return window?.Owner;
    }

    private IEnumerator WaitForBattle()
    {
        while (UiBattleWindow.Instance is null)
            yield return null;
        yield return null;
        Show();
    }

    private void Watch(string[] folders)
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (root is not null && !File.Exists(Path.Combine(root.FullName, "Quellmoor.slnx")))
            root = root.Parent;
        if (root is null)
            return;
        foreach (var folder in folders)
        {
            var written = Path.Combine(root.FullName, folder);
            Assets.Mount(written);
            var watcher = new FileSystemWatcher(Path.Combine(written, "ui"), "*.xml") { EnableRaisingEvents = true };
            watcher.Changed += (_, _) => MainLoop.Post(Show);
            watcher.Created += (_, _) => MainLoop.Post(Show);
            watcher.Renamed += (_, _) => MainLoop.Post(Show);
            watchers.Add(watcher);
        }
    }

    private void Show()
    {
        if (!this.IsAlive())
            return;
        Templates.Forget();
        shown = show(shown);
        ShownAt = Math.Min(ShownAt, Clock.Now);
    }
}
