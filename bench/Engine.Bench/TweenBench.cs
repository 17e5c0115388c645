/*
 * Measures main loop frames on a clock that is moved by hand, so each frame advances exactly one
 * sixtieth of a second however long it really takes. The second measurement keeps the tweens of
 * the first running and adds short ones on top.
 */
namespace Quellmoor.Engine.Bench;

/// <summary>A frame with 200 running tweens, and one in which ten more start and end.</summary>
internal static class TweenBench
{
    private const int Running = 200;
    private const int Started = 10;
    private const int Frames = 5000;
    private const double FrameTime = 1 / 60.0;

    public static void Run()
    {
        var clock = new ManualClock();
        Clock.Source = clock;
        var panels = new UiTransform[Running];
        for (var i = 0; i < Running; i++)
        {
            panels[i] = SceneObject.ForCanvas("panel").Ui;
            // Repeating back and forth keeps them running; a single move of one second would be
            // over after 60 frames.
            panels[i].MoveAnchoredX(100, 1).Repeat(backAndForth: true);
        }
        Measure.Steps("frame, 200 tweens", Frames, () =>
        {
            clock.Advance(FrameTime);
            MainLoop.RunFrame();
        });
        Measure.Steps("the same, 10 start and end in it", Frames, () =>
        {
            for (var i = 0; i < Started; i++)
                panels[i].ScaleX(1, 0.01f);
            clock.Advance(FrameTime);
            MainLoop.RunFrame();
        });
    }
}
