using Quellmoor.Engine;

namespace Quellmoor.Desktop;

/// <summary>Shows one window, and shows it anew whenever a template is saved: for whoever works on its look.</summary>
public sealed class LiveWindow : Component
{
    private readonly List<FileSystemWatcher> watchers = [];
    private SceneObject? shown;
    private string name = "";

    /// <param name="folders">Where templates are written, from the root of the repository. Elsewhere the window is only shown.</param>
    public static void Open(string name, SceneObject canvas, params string[] folders)
    {
        var live = canvas.Add<LiveWindow>();
        live.name = name;
        foreach (var folder in folders)
            live.Watch(folder);
        live.Show();
    }

    protected override void OnDestroyed() => watchers.ForEach(static watcher => watcher.Dispose());

    private void Watch(string folder)
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (root is not null && !File.Exists(Path.Combine(root.FullName, "Quellmoor.slnx")))
            root = root.Parent;
        if (root is null)
            return;
        var written = Path.Combine(root.FullName, folder);
        Assets.Mount(written);
        var watcher = new FileSystemWatcher(Path.Combine(written, "ui"), "*.xml") { EnableRaisingEvents = true };
        watcher.Changed += (_, _) => MainLoop.Post(Show);
        watcher.Created += (_, _) => MainLoop.Post(Show);
        watcher.Renamed += (_, _) => MainLoop.Post(Show);
        watchers.Add(watcher);
    }

    private void Show()
    {
        if (!this.IsAlive())
            return;
        Templates.Forget();
        // A file that cannot be read leaves the last look there.
        if (Templates.Make(name, Owner) is not { } made)
            return;
        shown?.Destroy();
        shown = made;
    }
}
