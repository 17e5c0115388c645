using System.Collections;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Shows one window, and shows it anew whenever a template is saved: for whoever works on its look.</summary>
public sealed class LiveWindow : Component
{
    /// <summary>Seconds: by then a window is gone that does not want to be seen.</summary>
    private const float LongestClosing = 0.4f;

    /// <summary>Seconds: by then the server has answered, or it never will.</summary>
    private const float LongestOpening = 10;

    /// <summary>How many frames lists and layouts need; on a busy machine they are long.</summary>
    private const int FramesToFill = 15;

    /// <summary>How many windows lie over the battle at most and stay there.</summary>
    private const int MostLayers = 3;

    private static readonly Queue<string> coming = [];
    private static readonly HashSet<string> complaints = [];
    private static LiveWindow? inGame;
    private static bool isOneOfSeveral;

    private readonly List<FileSystemWatcher> watchers = [];
    private Func<SceneObject?, SceneObject?> show = static shown => shown;
    private SceneObject? shown;

    /// <summary>When it was first seen: a picture is taken some seconds later, however long the game took to begin.</summary>
    public static double ShownAt { get; private set; } = double.MaxValue;

    /// <summary>Which window of the game is shown.</summary>
    public static string Name { get; private set; } = "";

    /// <summary>Shows a window alone on a canvas.</summary>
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
        live.StartRoutine(Fill());
    }

    /// <summary>Shows a window as a player comes to it: over the battle and between the bars. Of several it is the first.</summary>
    public static void OpenInGame(string[] names, params string[] folders)
    {
        isOneOfSeveral = names.Length > 1;
        foreach (var name in names)
            coming.Enqueue(name);
        var owner = new SceneObject(nameof(LiveWindow)) { SurvivesSceneLoads = true };
        var live = inGame = owner.Add<LiveWindow>();
        live.show = shown =>
        {
            // The sheets of a hero go with the whole page.
            shown = shown?.GetAbove<UiTabStylePopupWindow>()?.Owner ?? shown;
            // The battle goes on below all others.
            if (shown.IsAlive() && (Name == nameof(UiBattleWindow) || shown.Get<UiBattleWindow>() is null))
            {
                shown.Get<UiBaseWindow>()?.Quit();
                shown.DestroyNow();
            }
            return OpenInGame(Name);
        };
        live.Watch(folders);
        TryGoOn();
    }

    /// <summary>Shows the next of several windows; false behind the last.</summary>
    public static bool TryGoOn()
    {
        if (!coming.TryDequeue(out var next))
            return false;
        inGame!.StartRoutine(inGame.ShowInGame(SampleWindows.ClassOf(next), SampleWindows.ClassOf(Name)));
        Name = next;
        ShownAt = double.MaxValue;
        return true;
    }

    /// <summary>Names the file of a picture; that of one of several carries the window's name.</summary>
    public static string NamePicture(string file) =>
        isOneOfSeveral ? Path.ChangeExtension(file, $"{Name.Replace(':', '.')}{Path.GetExtension(file)}") : file;

    protected override void OnDestroyed() => watchers.ForEach(static watcher => watcher.Dispose());

    private static SceneObject? OpenInGame(string name)
    {
        var bar = UiUtil.MainUiController!.GetWindow<UiMainBottomBar>();
        if (bar?.IsOpen(true) == false)
            bar.Open();
        var isOpen = SampleWindows.Open(name);
        name = SampleWindows.ClassOf(name);
        if (isOpen || bar?.OpenWindow(name) == true)
            return UIManager.Instance.FindWindowUI(name)?.Owner ?? UiUtil.MainUiController.CanvasOf(name).Children.LastOrDefault(made => made.Name == name);
        if (!typeof(UiBaseWindow).IsAssignableFrom(ComponentTypes.Find(name)))
            return Templates.Make(name, UiUtil.MainUiController.CanvasOf(name));
        var window = UIManager.Instance.FindToOpen(name);
        if (window is IFullScreen && bar is not null)
            bar.OpenCurrentWindow(window);
        else
            window?.Open();
        return window?.Owner;
    }

    private static IEnumerator Fill()
    {
        for (var frame = 0; frame < FramesToFill; frame++)
            yield return null;
        ShownAt = Clock.Now;
    }

    private IEnumerator ShowInGame(string name, string before)
    {
        yield return GoHome();
        UiBattleWindow.Instance?.SetDisplay(true);   // a story had hidden it
        CameraEffectController.Instance.Clear();   // a result had blurred the field
        GM.Instance?.GetSleepController()?.WakeUp();
        // Some stay until the player himself closes them.
        if (before != nameof(UiBattleWindow) && UIManager.Instance.IsOpenedWindow(before))
            UIManager.Instance.FindWindowUI(before)!.Quit();
        UIManager.Instance.QuitOpenedWindow<UiDialogPopupWindow>();   // a greeting
        UIManager.Instance.QuitOpenedWindow<UiGrowthPopupWindow>();   // it lay beside a result
        UIManager.Instance.QuitAllPopupWindow();
        for (var layer = 0; layer < MostLayers && UIManager.Instance.FindOpenedWindow<IModalWindow>() is UiBaseWindow modal; layer++)
        {
            modal.Quit();
            yield return Wait.Seconds(LongestClosing);
        }
        // Back to the battle, step by step.
        for (var left = UIManager.Instance.GetOpendFullScreenWindowCount(); left > 0; left--)
            UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()?.OnClickMiddle();
        yield return null;
        MainLoop.Post(Show);   // one that cannot be made keeps nobody from seeing the next
        var latest = Clock.Now + LongestOpening;
        for (var frame = 0; frame < FramesToFill || (SampleWindows.IsWaiting && Clock.Now < latest); frame++)
            yield return null;
        if (name != nameof(UiContentsGuideWindow))
            UIManager.Instance.QuitOpenedWindow<UiContentsGuideWindow>();   // it came over the battle
        ShownAt = Clock.Now;
        yield return Wait.Seconds(LongestClosing);
        // In a story they walk before they talk.
        if (typeof(UiBaseWindow).IsAssignableFrom(ComponentTypes.Find(name)) && !IsSeen(name) && !StoryManager.HasStory)
            Console.WriteLine($"{Name} is not open: it has closed itself, or this player cannot get there yet.");
        yield return Wait.EndOfFrame;
        // What several windows share is named once.
        foreach (var fault in TextRoom.FindFaults().Where(complaints.Add))
            Console.WriteLine($"{Name} in {GameOptionUtil.Language}: {fault}");
    }

    /// <summary>Leads back to the road, where a fight is under way: some samples are a battle themselves, its end, or a walk through the town.</summary>
    private static IEnumerator GoHome()
    {
        yield return Wait.Until(IsAtRest);
        if (UiBattleWindow.IsIdleStage && !OnlineManager.IsTownEntered && !SampleWindows.HasEndedFight)
            yield break;
        SampleWindows.HasEndedFight = false;
        Battles.Leave();
        yield return Wait.Until(static () => IsAtRest() && UiBattleWindow.IsIdleStage);

        static bool IsAtRest() =>
            UiBattleWindow.Instance is not null && !UiLoadingPopupWindow.IsLoading && !Battles.IsChanging && NetManager.Instance.WaitingCount == 0;
    }

    /// <summary>Whether a window is seen, be it as a page of another.</summary>
    private static bool IsSeen(string name) => (UIManager.Instance.FindWindowUI(name)
        ?? UIManager.Instance.CurrentWindow?.Owner.GetAllBelow<UiBaseWindow>().Find(page => page.GetType().Name == name))?.IsOpen(isSelf: false) == true;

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
            var watcher = new FileSystemWatcher(Path.Combine(written, "ui"), "*.xml") { IncludeSubdirectories = true, EnableRaisingEvents = true };
            watcher.Changed += (_, _) => MainLoop.Post(ShowAnew);
            watcher.Created += (_, _) => MainLoop.Post(ShowAnew);
            watcher.Renamed += (_, _) => MainLoop.Post(ShowAnew);
            watchers.Add(watcher);
        }
    }

    private void ShowAnew()
    {
        Templates.Forget();
        Show();
    }

    private void Show()
    {
        if (!this.IsAlive())
            return;
        shown = show(shown);
    }
}
