/*
 * Draws a line through the latest points of a place that winds along two sine waves. OnFrame keeps
 * the points from oldest to newest, adds one after enough distance and drops the oldest beyond the
 * limit.
 */
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Gallery;

/// <summary>Lightning that follows something on its winding way.</summary>
public sealed class UiLineWindow : Component
{
    private const float Step = 1;
    private const int MostPoints = 24;

    private readonly List<Vector2> points = [];
    private LineController? line;

    protected override void OnCreated()
    {
        Owner.Parent!.Children.First(static child => child.Name == "backdrop").Destroy();
        new SceneObject("camera").Add<CameraController>().Camera.Size = 8;
        line = Templates.Make("curse_line", new SceneObject("world"))!.Get<LineController>()!;
        line.Initialize();
    }

    protected override void OnFrame()
    {
        var time = (float)Clock.Now;
        var place = new Vector2(3.5f * MathF.Sin(time * 2), 6 * MathF.Sin(time * 1.3f));
        // Measured from the last point kept, so small moves add up over frames until they exceed
        // Step.
        if (points.Count == 0 || Vector2.Distance(points[^1], place) > Step)
            points.Add(place);
        if (points.Count > MostPoints)
            points.RemoveAt(0);
        line!.Animate();
        // A line needs two points, so nothing is drawn until the second is there.
        if (points.Count > 1)
            line.Draw(points);
    }
}
