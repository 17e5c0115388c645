using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using SkiaSharp;

namespace Quellmoor.Engine.Tests;

/// <summary>A window that nobody sees, for tests that look at pictures.</summary>
/// <remarks>OpenGL belongs to one thread and tests change theirs, so everything that draws runs on a thread of this class.</remarks>
internal static class Screen
{
    public const int Width = 270, WidestWidth = 800, Height = 480;

    private static readonly BlockingCollection<Action> work = [];
    private static bool isOpen;

    static Screen() => new Thread(Work) { IsBackground = true }.Start();

    /// <summary>Runs something that draws or fills textures.</summary>
    public static void Run(Action action)
    {
        using var done = new ManualResetEventSlim();
        ExceptionDispatchInfo? failure = null;
        work.Add(() =>
        {
            // Other tests go on without drawing.
            Graphics.IsReady = isOpen;
            try
            {
                action();
            }
            catch (Exception exception)
            {
                failure = ExceptionDispatchInfo.Capture(exception);
            }
            Graphics.IsReady = false;
            done.Set();
        });
        done.Wait();
        failure?.Throw();
    }

    /// <summary>What the window shows of the present scene; a wider window can be tried.</summary>
    public static SKBitmap Photograph(int width = Width)
    {
        var file = Path.GetTempFileName();
        Run(() =>
        {
            Assert.SkipUnless(isOpen, "There is no OpenGL here");
            Display.Fit(width, Height);
            Display.SavePicture(file);
            MainLoop.RunFrame();
        });
        using var stream = File.OpenRead(file);
        var picture = SKBitmap.Decode(stream);
        File.Delete(file);
        return picture;
    }

    private static void Work()
    {
        isOpen = Window.Open("test", WidestWidth, Height, hasScreen: false);
        Graphics.IsReady = false;
        foreach (var action in work.GetConsumingEnumerable())
            action();
    }
}
