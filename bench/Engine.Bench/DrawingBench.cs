/*
 * Fills a scene with skeletons for the camera and a canvas with panels and texts, then measures
 * the CPU work of preparing its frames. Print is the measuring loop and takes that work as a
 * delegate: Step for the whole frame, DrawCanvases for the canvas part alone. Figures and texts
 * are kept in static lists, so Fill must run before anything is measured. The skeleton views join
 * the canvas only after the whole frames were measured, so they weigh on the last result alone.
 */
using System.Diagnostics;
using System.Numerics;

namespace Quellmoor.Engine.Bench;

/// <summary>
/// The C# side of a full frame: 150 skeletons, 300 panels and 400 texts. What the graphics card does with it is not counted.
/// </summary>
internal static class DrawingBench
{
    private const int Skeletons = 150, Panels = 300, Texts = 400;
    private const int Frames = 400;

    private static readonly List<SkeletonRenderer> figures = [];
    private static readonly List<RichText> texts = [];
    private static int frame;

    public static void Run()
    {
        Assets.Mount(Folders.Content);
        if (!Window.Open("bench", 1080, 1920))
            return;
        Fill();
        Print("frame without a changed text", () => Step(changes: 0));
        Print("a third of the texts changes", () => Step(changes: Texts / 3));
        Console.WriteLine($"{"draw calls",-40} {Batcher.DrawCalls,10}");
        AddViews();
        Print("canvases alone, with 150 skeleton views", DrawCanvases);
        Scenes.Clear();
        Window.Close();
    }

    private static void Fill()
    {
        new SceneObject("camera").Add<Camera>().Size = 9.6f;
        string[] names = ["knight", "witch", "ranger", "priestess", "heroine_sword"];
        for (var i = 0; i < Skeletons; i++)
        {
            var figure = new SceneObject("figure").Add<SkeletonRenderer>();
            // Fifteen to a row, with x from -7 to 7, y from -5 to 4 and a depth of its own for
            // each: figure 37 stands at (0, -3, 37).
            figure.Owner.Transform.LocalPosition = new Vector3(i % 15 - 7, i / 15 - 5, i);
            figure.Initialize(SkeletonData.Find(names[i % names.Length])!);
            // Each is 0.07 further into the animation than the one before, so that they do not all
            // take the same pose.
            figure.State!.Set("run", true)!.Time = i * 0.07f;
            figures.Add(figure);
        }
        var canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>();
        string[] pieces = ["card", "panel", "grade_back_5", "gold"];
        for (var i = 0; i < Panels; i++)
            Place(canvas, i, new Vector2(100, 60)).Add<Image>().Sprite = Sprites.Find(pieces[i % pieces.Length]);
        for (var i = 0; i < Texts; i++)
        {
            var text = Place(canvas, i, new Vector2(160, 30)).Add<RichText>();
            text.Body = i % 2 == 0;
            text.Outline = i % 2 * 0.17f;
            text.SetNumber(1_000_000 + i);
            texts.Add(text);
        }
    }

    /// <summary>The same figures on the canvas; their poses stand still.</summary>
    private static void AddViews()
    {
        for (var i = 0; i < Skeletons; i++)
        {
            // The parent of the first text is the canvas that Fill made.
            var view = Place(texts[0].Owner.Parent!, i, new Vector2(100)).Add<SkeletonView>();
            view.Figure = figures[i].Skeleton!.Data.Name;
            view.IsFrozen = true;
        }
    }

    private static void DrawCanvases()
    {
        Batcher.BeginFrame();
        Canvas.FitAll();
        Layout.RebuildMarked();
        Canvas.DrawAll();
    }

    private static SceneObject Place(SceneObject canvas, int number, Vector2 size)
    {
        var place = SceneObject.ForCanvas("box", canvas);
        place.Ui.SetSize(size);
        // Sixteen to a row: number 20 comes to (4 * 66 - 500, 1 * 70 - 850) = (-236, -780).
        // Panels, texts and views all count from 0, so those with the same number lie on one
        // another.
        place.Ui.AnchoredPosition = new Vector2(number % 16 * 66 - 500, number / 16 * 70 - 850);
        return place;
    }

    /// <summary>
    /// The 60 rounds below zero are warm-up and are not recorded. The time printed is the median,
    /// times[200] after sorting, so a few slow frames hardly move it; the bytes are an average.
    /// </summary>
    private static void Print(string name, Action step)
    {
        var times = new double[Frames];
        var bytes = 0L;
        for (var i = -60; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            step();
            var micros = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            if (i >= 0)
            {
                times[i] = micros;
                bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            // This finishes and shows the frame after time and bytes were read, so its cost stays
            // out of both.
            Batcher.Flush(Display.Drawn);
            Window.Show();
        }
        Array.Sort(times);
        Console.WriteLine($"{name,-40} {times[Frames / 2],10:0} us {bytes / Frames,10} bytes");
    }

    /// <summary>What the loop does for a frame, up to the graphics card.</summary>
    private static void Step(int changes)
    {
        // Rises with every call, so a changed text gets a number 7 higher than in the frame
        // before. With 133 changes the last index is 132 * 3 = 396, still within the 400 texts.
        frame++;
        for (var i = 0; i < changes; i++)
            texts[i * 3].SetNumber(1_000_000 + frame * 7 + i);
        foreach (var figure in figures)
        {
            figure.State!.Advance(1 / 60f);
            figure.Pose();
            figure.RebuildMesh();
        }
        Camera.DrawAll();
        DrawCanvases();
    }
}
