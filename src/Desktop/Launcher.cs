using System.Globalization;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Runs the program from its first to its last frame. What it shows first comes from outside.</summary>
public static class Launcher
{
    private const string Icon = "face_heroine_sword";
    private const int UsageError = 2;
    private const int NoWindow = 3;
    private const int NoPicture = 4;
    private const float SeenBefore = 0.1f;   // some things settle only while they are drawn
    private const float HeadlessFrame = 1f / 30;
    private const int FramesToBegin = 900;
    private const int HeadlessTicks = 1800;

    /// <summary>Runs the program and gives its exit code. <paramref name="begin"/> puts the first objects into the scene.</summary>
    public static int Run(string[] words, Action<CommandLine> begin)
    {
        Cultures.Prepare();
        _ = Device.Culture;   // the player's own, before numbers look the same everywhere
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CommandLine line;
        try
        {
            line = CommandLine.Read(words);
        }
        catch (FormatException exception)
        {
            ParentConsole.Join();
            Console.Error.WriteLine(exception.Message);
            return UsageError;
        }
        if (line.WantsHelp || line.Serves || line.IsHeadless)
            ParentConsole.Join();
        if (line.WantsHelp)
        {
            Console.WriteLine(CommandLine.Help);
            return 0;
        }
        if (!TryUseData(line))
            return UsageError;
        Log.Notes = new NoteFile(Path.Combine(Folders.Persistent, "errors.txt"));
        if (line.Now is { } now)
            Clock.Source = new ShiftedClock(now - DateTime.UtcNow);
        // Who stopped unpacking lacks the last of its folders.
        if (!Directory.Exists(Path.Combine(Folders.Content, "ui")))
            return Refuse(line, "The folder 'content' beside the program is missing or not whole. Please unpack the whole game into one folder.");
        if (line.Serves)
            return SmallServer.Run(line.Place, line.IsDeveloper);
        Assets.Mount(Folders.Content);
        return line.IsHeadless ? RunHeadless(line, begin) : RunWindow(line, begin);
    }

    /// <summary>Keeps everything in the folder that was asked for; false when that cannot be.</summary>
    private static bool TryUseData(CommandLine line)
    {
        try
        {
            if (line.Data is { } folder)
                Folders.UsePersistent(folder);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            ParentConsole.Join();
            Console.Error.WriteLine($"--data: {exception.Message}");
            if (line.Serves && exception.ToNews() is { } news)
                Console.WriteLine(news);   // to the game that started it
            return false;
        }
    }

    /// <summary>Reads the names of classes, pictures and settings, which everything else looks up.</summary>
    private static void ReadNames()
    {
        ComponentTypes.Add(typeof(GameManager).Assembly);
        Sprites.Exists(Icon);
        _ = SystemEnvironment.Instance;
    }

    private static int RunWindow(CommandLine line, Action<CommandLine> begin)
    {
        if (!TryOpenWindow(line))
            return NoWindow;
        SoundOutput.Open();
        Sprites.LoadAtOnce = line.Screenshot is not null;
        var hasBegun = TryBegin(line, begin);
        if (hasBegun)
        {
            RunFrames(line);
            MainLoop.End();
        }
        SoundOutput.Close();
        Window.Close();
        return !hasBegun ? UsageError : line.Screenshot is null || Display.HasSavedPicture ? 0 : NoPicture;
    }

    /// <summary>Opens the window; false when there is none to be had: who started the game knows why.</summary>
    private static bool TryOpenWindow(CommandLine line)
    {
        Display.Kind = line.Screen ?? ScreenKind.Phone;
        var (width, height) = line.Size ?? (line.Screenshot is null ? Window.BestSize() : (540, 960));
        // The system needs about as long for a window.
        var reading = Task.Run(ReadNames);
        // Pictures can be taken on machines without a display.
        var isOpen = Window.Open(
            "Quellmoor", width, height, hasScreen: line.Screenshot is null || Window.FindScreen(), hasAnyShape: line.Screen is not null);
        reading.Wait();
        if (isOpen)
        {
            Font.Prepare();
            if (Sprites.Find(Icon) is { } icon)
                Window.SetIcon(icon);
            if (line.Size is null && line.Screenshot is null)
                Window.Restore();
            return true;
        }
        Window.Close();
        // Without a screen the log has said it all.
        if (Window.FindScreen())
        {
            LocalizeManager.CreateInstance();
            // The plainest boxes of Linux know only Latin letters.
            string[] reasons = [BuiltInStringId.NO_OPENGL, LocalizeManager.Instance.FindTranslateText(TextId.NO_OPENGL, LANGUAGE_TYPE.EN)];
            Refuse(line, string.Join("\n\n", reasons.Distinct()));
        }
        return false;
    }

    private static void RunFrames(CommandLine line)
    {
        var report = line.Ticks is { } ticks ? new FrameReport(ticks) : null;
        while (!MainLoop.IsQuitting && report?.IsComplete != true)
        {
            Window.Pump();
            var isPictured = line.Screenshot is { } file && TryOrderPicture(line, file);
            report?.BeginFrame();
            MainLoop.RunFrame();
            report?.EndFrame();
            // The picture shows this frame, so the next window waits for its end.
            if (isPictured && !LiveWindow.TryGoOn())
                MainLoop.Quit();
            Window.Show();
        }
        if (report is not null)
            Console.WriteLine(report.Finish());
    }

    /// <summary>Whether the coming frame is the one to be saved. Those long before it need not be drawn.</summary>
    private static bool TryOrderPicture(CommandLine line, string file)
    {
        var left = line.After - (Clock.Now - (line.Window is null ? 0 : LiveWindow.ShownAt));
        Display.IsSeen = line.Window is null || left <= SeenBefore;
        if (left > 0)
            return false;
        Display.SavePicture(LiveWindow.NamePicture(file));
        return true;
    }

    /// <summary>Begins what the command line asks for; false when there is no such thing.</summary>
    private static bool TryBegin(CommandLine line, Action<CommandLine> begin)
    {
        try
        {
            begin(line);
            return true;
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return false;
        }
    }

    /// <summary>Says why the game cannot begin: in a box, as players see no console. Where none of them sits, nobody would close it.</summary>
    private static int Refuse(CommandLine line, string reason)
    {
        Console.Error.WriteLine(reason);
        if (line is { Serves: false, IsHeadless: false, Screenshot: null })
            Window.Tell(Device.ProductName, reason);
        return NoWindow;
    }

    private static int RunHeadless(CommandLine line, Action<CommandLine> begin)
    {
        var clock = new ManualClock();
        if (line.Now is { } now)
            clock.MoveWallClock(now - clock.UtcNow);
        Clock.Source = clock;
        Dice.Rules.Seed(line.Seed);
        if (line.Size is var (width, height))
            Display.Fit(width, height);
        ReadNames();
        if (!TryBegin(line, begin))
            return UsageError;
        var report = new BattleReport();
        var ticks = line.Ticks ?? HeadlessTicks;
        // A battle that never begins must not keep the program for ever.
        var frames = (line.IsAgain ? 2 : 1) * ticks + FramesToBegin;
        for (var frame = 0; frame < frames && TickMeter.Ticks < ticks && !MainLoop.IsQuitting; frame++)
        {
            clock.Advance(HeadlessFrame);
            MainLoop.RunFrame();
            report.Watch();
            if (line is { IsAgain: true, Battle: { } battle })
                SampleAccount.EnterAgain(battle);
        }
        Console.WriteLine(report.Finish());
        MainLoop.End();
        return 0;
    }
}
