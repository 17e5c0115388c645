using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quellmoor.Game.Tests;

/// <summary>A fresh program with clocks and a folder of its own; the test says which content it has.</summary>
public abstract class GameTest : IDisposable, IAsyncDisposable
{
    private const int ErrorsTold = 3;

    /// <summary>Both have to pass: on a busy computer two minutes are only a few moments of the game.</summary>
    private const int FramesWaited = 3600;

    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    private readonly List<LogEntry> errors = [];

    protected GameTest()
    {
        Log.Deliver();   // what tests without this base left
        Clock.Source = Time = new ManualClock();
        Clock.TimeScale = 1;
        (Display.HasWorld, Display.Place) = (false, ScreenPlace.Menu);
        Display.Fake(new Vector2(1080, 1920));
        Folders.UsePersistent(Folder);
        Preferences.Forget();
        GameOptionUtil.Language = LANGUAGE_TYPE.EN;
        Directory.CreateDirectory(Path.Combine(Folder, "installed"));
        Assets.Mount(Path.Combine(Folder, "installed"));
        SystemEnvironment.Instance = new SystemEnvironment();
        Log.Received += Note;
    }

    protected ManualClock Time { get; }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("game-tests-").FullName;

    /// <summary>Errors and exceptions logged since the start of the test.</summary>
    protected IReadOnlyList<LogEntry> Errors
    {
        get
        {
            Log.Deliver();
            return errors;
        }
    }

    public virtual void Dispose()
    {
        if (!UIManager.IsNull())
            UIManager.Instance.ClearUIManager();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.MAX);
        GM.Clear();
        Scenes.Clear();
        foreach (var name in ABConstants.FromStreamingAssets.Concat(ABConstants.FromCDN))
            ResourceManager.Forget(AssetBundleUtile.GetFileName(name));
        SystemEnvironment.Instance = null;
        Log.Deliver();
        Log.Received -= Note;
        Assets.Unmount(Path.Combine(Folder, "installed"));
        Assets.Unmount(Path.Combine(AppContext.BaseDirectory, "content"));
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>The engine goes on after an exception; the test fails, but only when everything is tidied up.</summary>
    ValueTask IAsyncDisposable.DisposeAsync()
    {
        Dispose();
        var thrown = errors.FindAll(static error => error.Type == LogType.Exception);
        Assert.Empty(thrown);
        return ValueTask.CompletedTask;
    }

    /// <summary>Those that the test wanted: nobody minds them any more.</summary>
    protected List<LogEntry> TakeErrors()
    {
        List<LogEntry> taken = [.. Errors];
        errors.Clear();
        return taken;
    }

    /// <summary>Runs frames of the given length.</summary>
    protected void Frames(int count, float seconds = 1f / 60)
    {
        for (var i = 0; i < count; i++)
        {
            Time.Advance(seconds);
            MainLoop.RunFrame();
        }
    }

    /// <summary>
    /// Runs frames until something outside the program has happened. They fly by, but not for long while a server owes an answer: on a busy
    /// computer the game would lose patience after a second.
    /// </summary>
    protected void FramesUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        const int Flying = 120, FrameMilliseconds = 16;
        var owed = 0;
        var since = Stopwatch.StartNew();
        for (var frame = 0; frame < FramesWaited || since.Elapsed < LongestWait; frame++)
        {
            if (condition())
                return;
            var isOwed = !NetManager.IsNull() && (NetManager.Instance.WaitingCount > 0 || NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector);
            owed = isOwed ? owed + 1 : 0;
            Thread.Sleep(owed > Flying ? FrameMilliseconds : 1);
            Frames(1);
        }
        var window = UIManager.IsNull() ? null : UIManager.Instance.FindOpenedWindow<UiBaseWindow>();
        Assert.Fail($"""
            It did not come to this: {awaited}
            On top: {window?.GetType().Name} {(window is null ? "" : string.Join(" | ", Texts(window.Owner)))}
            Last errors: {string.Join(" | ", Errors.TakeLast(ErrorsTold).Select(static error => error.Message))}
            """);
    }

    protected void PressBack()
    {
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
        Input.Feed(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Frames(1);
    }

    /// <summary>The texts and windows that the program brings.</summary>
    protected static void InstallContent()
    {
        Assets.Mount(Path.Combine(AppContext.BaseDirectory, "content"));
        ComponentTypes.Add(typeof(GameManager).Assembly);
    }

    /// <summary>From now on windows open as in the running game, over a battle that never begins.</summary>
    protected static void EnterMainScene()
    {
        new SceneObject("camera").Add<Camera>();
        new SceneObject("main").Add<MainSceneManager>().Enabled = false;
        SceneController.SetSceneType(SceneController.SCENE_TYPE.MainScene);
    }

    protected static T Open<T>() where T : UiBaseWindow => Assert.IsType<T>(UIManager.Instance.OpenWindow(typeof(T).Name));

    /// <summary>What can be read there now.</summary>
    protected static IEnumerable<string> Texts(SceneObject below) =>
        below.GetAllBelow<RichText>().Where(static text => text.Owner.ActiveInHierarchy).Select(static text => text.Text);

    /// <summary>Puts a file into the installed program.</summary>
    protected void Install(string path, string text) => Write(Path.Combine(Folder, "installed", path), text);

    /// <summary>Pictures of which only the names matter.</summary>
    protected void Draw(params string[] names) => Install("atlases/test.atlas", "page\ttest.webp\t8\t8\n" + string.Join('\n',
        names.Select(name => $"sprite\t{name}\t0\t0\t0\t8\t8\t1{string.Concat(Enumerable.Repeat("\t0", 12))}\t0.5\t0.5")));

    /// <summary>Two seconds of silence. No byte is above 127, because the files of tests are texts.</summary>
    protected static string Silence()
    {
        const int rate = 8000, samples = 0x3E00;
        var header = new MemoryStream();
        using var writer = new BinaryWriter(header);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("data"u8);
        writer.Write(samples);
        return System.Text.Encoding.Latin1.GetString(header.ToArray()) + new string('\x7F', samples);
    }

    /// <summary>Puts a bundle where downloaded ones lie.</summary>
    protected void Download(string bundle, params (string Path, string Text)[] files)
    {
        var source = Path.Combine(Folder, "packing");
        foreach (var (path, text) in files)
            Write(Path.Combine(source, ResourceManager.Root, path), text);
        Zip.Pack(source, Path.Combine(DevicePathUtil.AssetBundlePath, AssetBundleUtile.GetFileName(bundle)));
        Directory.Delete(source, recursive: true);
    }

    /// <summary>Downloads the tables and reads them. Those that are not named are empty, but there are an actor, a portrait and its frame: the game needs them.</summary>
    protected void LoadTables(params (string Name, string Rows)[] tables)
    {
        DownloadTables(tables);
        TableManager.Instance.Initialize();
    }

    protected void DownloadTables(params (string Name, string Rows)[] tables)
    {
        var rows = tables.ToDictionary();
        foreach (var name in (string[])["Actor", "Portrait", "Border"])
            rows.TryAdd(name, "idx\n1");
        Download(ABConstants.TableScriptableObject,
            [.. TableManager.TableProperties.Select(property => property.PropertyType.Name[..^"Table".Length])
                .Select(name => ($"tablescriptableobject/{name}.asset", rows.GetValueOrDefault(name, "")))]);
    }

    /// <summary>A table whose cells are separated by bars here.</summary>
    protected static string Rows(params string[] lines) => string.Join('\n', lines).Replace('|', '\t');

    private static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private void Note(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            errors.Add(entry);
    }
}
