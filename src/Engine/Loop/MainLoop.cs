using System.Collections.Concurrent;

namespace Quellmoor.Engine;

/// <summary>The order of one frame. Everything that moves hangs in here, with a window and without.</summary>
public static class MainLoop
{
    public const float FixedStep = 1f / 60;

    private const int MostStepsPerFrame = 15;

    private static readonly ConcurrentQueue<Action> posted = new();
    private static double stepsOwed;

    /// <summary>Whether a game is played. Tools and tests that only read say no: then nothing creates managers.</summary>
    public static bool IsPlaying { get; set; } = true;

    public static bool IsQuitting { get; private set; }

    /// <summary>Whether everything is being let go: what is made now would not be kept.</summary>
    public static bool IsEnding { get; private set; }

    /// <summary>Hands work from another thread to the main thread; it runs at the start of the next frame.</summary>
    public static void Post(Action action) => posted.Enqueue(action);

    public static void Quit() => IsQuitting = true;

    public static void RunFrame()
    {
        Clock.BeginFrame();
        // A computer says nothing before it sleeps.
        if (Clock.HasLeapt)
        {
            TimeZoneInfo.ClearCachedData();   // it may wake up in another country
            SetPaused(false);
        }
        Log.Deliver();
        while (posted.TryDequeue(out var action))
            Guard.Run(action);
        Input.BeginFrame();
        RunFixedSteps();
        PointerEvents.Dispatch();
        HookLists.RunStarted();
        HookLists.RunFrame();
        Routines.RunDue();
        Tweens.Advance();
        HookLists.RunLateFrame();
        ScrollView.MoveAll();
        Canvas.FitAll();
        Layout.RebuildMarked();
        Display.Draw();
        Routines.RunEndOfFrame();
        Scenes.FinishFrame();
    }

    /// <summary>Called when the system suspends the program, or lets it go on.</summary>
    internal static void SetPaused(bool paused) => HookLists.RunAppPaused(paused);

    /// <summary>Runs the last hooks; afterwards nothing is left of the scenes.</summary>
    public static void End()
    {
        IsEnding = true;
        HookLists.RunAppQuit();
        Scenes.Clear();
        Log.Deliver();
        IsEnding = false;
    }

    private static void RunFixedSteps()
    {
        stepsOwed = Math.Min(stepsOwed + Clock.Delta / FixedStep, MostStepsPerFrame);
        for (; stepsOwed >= 1; stepsOwed--)
        {
            HookLists.RunFixedStep();
            Routines.RunFixedStep();
        }
    }
}
