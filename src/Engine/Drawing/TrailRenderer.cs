using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The line that a moving object leaves behind for a while.</summary>
public class TrailRenderer : LineRenderer
{
    private const float LeastWay = 0.05f;

    private readonly List<double> times = [];

    /// <summary>How long each point stays, in seconds.</summary>
    public float Seconds { get; set; } = 0.3f;

    /// <summary>Forgets the way so far; call it before the object jumps.</summary>
    public void Clear()
    {
        Points.Clear();
        times.Clear();
        MarkDirty();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Clear();
    }

    protected override void OnLateFrame()
    {
        var position = Owner.Transform.Position;
        var point = new Vector2(position.X, position.Y);
        if (Points.Count == 0 || Vector2.Distance(Points[^1], point) > LeastWay)
        {
            Points.Add(point);
            times.Add(Clock.Now);
            MarkDirty();
        }
        while (times.Count > 0 && Clock.Now - times[0] > Seconds)
        {
            times.RemoveAt(0);
            Points.RemoveAt(0);
            MarkDirty();
        }
    }
}
