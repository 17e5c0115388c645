using System.Numerics;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Play.Tests;

/// <summary>Somebody with a fresh computer: the whole game with its own content and the small server, without a display, as fast as it runs.</summary>
public sealed class Player : IDisposable
{
    private const float Frame = 1f / 30;

    private readonly string folder = Directory.CreateTempSubdirectory("play-tests-").FullName;
    private readonly List<LogEntry> errors = [];
    private readonly ManualClock clock = new();
    private readonly GameServer server;
    private readonly Pointer pointer;

    public Player()
    {
        Clock.Source = clock;
        Display.Fake(new Vector2(1080, 1920));
        Folders.UsePersistent(folder);
        Assets.Mount(Folders.Content);
        ComponentTypes.Add(typeof(GameManager).Assembly);
        Log.Received += Note;
        server = new GameServer(new GameServerOptions { Accounts = Path.Combine(folder, "accounts"), Time = new GameTime(clock) });
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = server.Address };
        GameOptionUtil.Language = LANGUAGE_TYPE.EN;
        pointer = new Pointer(Step);
    }

    /// <summary>Errors and exceptions since the start.</summary>
    public IReadOnlyList<LogEntry> Errors
    {
        get
        {
            Log.Deliver();
            return errors;
        }
    }

    public void Dispose()
    {
        Scenes.Clear();
        Preferences.Forget();   // nothing is left to be written where the next one plays
        server.Dispose();
        Log.Received -= Note;
        Directory.Delete(folder, recursive: true);
    }

    public void Wait(float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end;)
            Step();
    }

    /// <summary>Plays on until it is so; fails when it does not come to that in time.</summary>
    public void WaitUntil(Func<bool> condition, string what, float seconds)
    {
        for (var end = clock.FrameTime + seconds; !condition();)
        {
            Assert.True(clock.FrameTime < end, $"In {seconds} s it did not come to this: {what}. On the screen: {Screen}");
            Step();
        }
    }

    /// <summary>Waits until it can be seen, then presses it.</summary>
    public void Press(string name, float seconds = 30)
    {
        WaitUntil(() => IsSeen(name), name, seconds);
        Wait(0.5f);   // until the window stands still
        pointer.Click(name);
    }

    /// <summary>Waits until nothing lies over it any more.</summary>
    public void Press(SceneObject button)
    {
        WaitUntil(() => PointerEvents.IsOnTop(button), $"a free {button.Name}", 10);
        pointer.Click(button);
        Wait(0.5f);
    }

    public static IEnumerable<T> FindAll<T>() where T : class => Scenes.Roots.SelectMany(static root => root.GetAllBelow<T>()).ToList();

    public static bool IsSeen(string name) => Scenes.Roots.Any(root => IsSeen(root, name));

    private static string Screen => string.Join(" | ", Scenes.Roots.SelectMany(static root => root.GetAllBelow<RichText>())
        .Where(static text => text.Owner.ActiveInHierarchy).Select(static text => text.Text));

    private static bool IsSeen(SceneObject at, string name) =>
        at.ActiveSelf && (at.Transform is UiTransform && (at.Name == name || at.Get<RichText>()?.Text == name) || at.Children.Any(child => IsSeen(child, name)));

    /// <summary>The server works on threads of its own: outside of battles it gets a moment of real time in each frame.</summary>
    private void Step()
    {
        clock.Advance(Frame);
        MainLoop.RunFrame();
        Thread.Sleep(GM.Instance is null ? 1 : 0);
    }

    private void Note(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            errors.Add(entry);
    }

    private sealed class GameTime(ManualClock clock) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(clock.UtcNow, TimeSpan.Zero);
    }
}
