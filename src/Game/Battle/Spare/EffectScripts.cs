using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets the picture flow over its surface.</summary>
public sealed class AnimatedUVs : Component
{
    private Vector2 uvAnimationRate = new(1, 0);
    private Material? material;

    protected override void OnStarted()
    {
        if (Owner.Get<WorldRenderer>() is { } renderer)
            renderer.Material = material = renderer.Material?.Copy(nameof(AnimatedUVs)) ?? new Material(nameof(AnimatedUVs));
    }

    protected override void OnLateFrame()
    {
        if (material is not null)
            material.TextureOffset += uvAnimationRate * Clock.Delta;
    }
}

/// <summary>A curve that three or four objects pull at.</summary>
public sealed class CBezier : Component
{
    private SceneObject[] points = [];

    public IReadOnlyList<SceneObject> Points => points;

    /// <summary>0 is the first object, 1 the last.</summary>
    public Vector2 bezier(float t)
    {
        if (points.Length is not (3 or 4))
            return Vector2.Zero;
        Span<Vector2> places = stackalloc Vector2[points.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = new Vector2(points[i].Transform.Position.X, points[i].Transform.Position.Y);
        for (var left = places.Length - 1; left > 0; left--)
        {
            for (var i = 0; i < left; i++)
                places[i] = Vector2.Lerp(places[i], places[i + 1], t);
        }
        return places[0];
    }
}

/// <summary>Draws a line along the curve on the same object.</summary>
public sealed class CLaserRenderer : Component
{
    private int node_count = 20;

    protected override void OnFrame()
    {
        if (Owner.Get<LineRenderer>() is not { } line || Owner.Get<CBezier>() is not { } curve)
            return;
        Span<Vector2> places = stackalloc Vector2[node_count + 1];
        for (var i = 0; i < places.Length; i++)
            places[i] = curve.bezier((float)i / node_count);
        line.SetPoints(places);
    }
}

/// <summary>Points the end of a curve at one target after the other.</summary>
public sealed class CLaserController : Component
{
    private const float FirstSeconds = 1;
    private const float SecondsEach = 3;

    private SceneObject[] enemies = [];
    private CBezier? curve;
    private float time;

    protected override void OnStarted() => curve = Owner.GetBelow<CBezier>();

    protected override void OnEnabled() => time = -FirstSeconds;

    protected override void OnFrame()
    {
        time += Clock.Delta;
        if (time >= 0 && enemies.Length > 0 && curve is { Points.Count: > 0 })
            curve.Points[^1].Transform.Position = enemies[(int)(time / SecondsEach) % enemies.Length].Transform.Position;
    }
}

/// <summary>Walks to and fro.</summary>
public sealed class CRandomMovement : Component
{
    private Vector3 velocity;
    private float duration;
    private float time;

    protected override void OnStarted() =>
        velocity = new Vector3(Dice.Views.Next(3, 7) * (Dice.Views.Next(0, 2) == 0 ? -1 : 1), 0, 0);

    protected override void OnEnabled() => duration = Dice.Views.Next(1f, 2f);

    protected override void OnFrame()
    {
        time += Clock.Delta;
        if (time >= duration)
        {
            time = 0;
            velocity = -velocity;
        }
        Owner.Transform.LocalPosition += velocity * Clock.Delta;
    }
}

/// <summary>Turns for ever.</summary>
public sealed class CRotator : Component
{
    private float angle;

    protected override void OnStarted() => angle = Dice.Views.Next(45f, 90f);

    protected override void OnFrame() => Owner.Transform.LocalRotation += new Vector3(0, 0, angle * Clock.Delta);
}
