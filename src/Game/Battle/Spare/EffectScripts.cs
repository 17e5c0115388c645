/*
 * Moves and draws simple effects, each as a component that works frame by frame on its own object.
 * Three of them make up a laser: the controller sets the last point of a curve below it on a
 * target, the curve computes places between its points, and the renderer passes these to the line
 * on the same object. The others scroll a texture, move an object to and fro, and turn it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets the picture flow over its surface.</summary>
public sealed class AnimatedUVs : Component
{
    private Vector2 uvAnimationRate = new(1, 0);
    private Vector2 uvOffset;
    private WorldRenderer? _renderer;

    protected override void OnStarted()
    {
        _renderer = Owner.Get<WorldRenderer>();
        // Works on a copy so that the offset does not move other surfaces with the same material;
        // without a material it starts from a new one.
        _renderer?.Material = _renderer.Material?.Copy(nameof(AnimatedUVs)) ?? new Material(nameof(AnimatedUVs));
    }

    /// <summary>Flows on while it is hidden, and is seen later where it would have come to.</summary>
    protected override void OnLateFrame()
    {
        uvOffset += uvAnimationRate * Clock.Delta;
        if (_renderer is { Enabled: true })
            _renderer.Material?.TextureOffset = uvOffset;
    }
}

/// <summary>A curve that three or four objects pull at; whoever lays it out sees it.</summary>
public sealed class CBezier : Component
{
    private const int PiecesSeen = 20;

    private SceneObject[] points = [];

    public IReadOnlyList<SceneObject> Points => points;

    /// <summary>A place on the curve: 0 is the first object, 1 the last.</summary>
    public Vector2 bezier(float t) => points.Length switch
    {
        3 => bezier2(t),
        4 => bezier3(t),
        _ => Vector2.Zero,
    };

    /// <summary>
    /// Needs at least three objects in the list and uses the first three. Callers that don't know
    /// the number go through bezier, which chooses by it.
    /// </summary>
    public Vector2 bezier2(float t) => Find(stackalloc Vector2[3], t);

    public Vector2 bezier3(float t) => Find(stackalloc Vector2[4], t);

    protected override void OnDrawOverlay()
    {
        if (Camera.Main is not { } camera)
            return;
        // Twenty pieces join 21 places, from t = 0 to t = 1.
        for (var i = 0; i < PiecesSeen; i++)
            DebugDrawing.Line(Seen(i), Seen(i + 1), Color.White);

        Vector2 Seen(int piece) => Vector2.Transform(bezier((float)piece / PiecesSeen), camera.ToScreen);
    }

    private Vector2 Find(Span<Vector2> places, float t)
    {
        for (var i = 0; i < places.Length; i++)
            places[i] = new Vector2(points[i].Transform.Position.X, points[i].Transform.Position.Y);
        // Each round replaces neighbours by the place between them, so one fewer is left, until
        // one remains. Writing in place works because the next entry is read before it is
        // overwritten. With x of 0, 10 and 20 and t = 0.5 come 5 and 15, then 10.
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
    /// <summary>
    /// Counts the pieces between places, which is one less than the places themselves.
    /// </summary>
    private int node_count = 20;

    public void set_vertex_count(int count) => node_count = count - 1;

    protected override void OnFrame()
    {
        if (Owner.Get<LineRenderer>() is not { } line || Owner.Get<CBezier>() is not { } curve)
            return;
        Span<Vector2> places = stackalloc Vector2[node_count + 1];
        // The last i equals node_count, so t reaches exactly 1 and the line ends at the curve's
        // last object.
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
    private CBezier? _curve;
    private float _time;

    protected override void OnStarted() => _curve = Owner.GetBelow<CBezier>();

    /// <summary>
    /// Starts below zero, so the curve keeps its end for the first second after each enabling.
    /// </summary>
    protected override void OnEnabled() => _time = -FirstSeconds;

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        // Each target holds for three seconds, then the row begins again: with two targets, second
        // 7 gives 7 / 3 = 2, and 2 % 2 = 0 is the first one.
        if (_time >= 0 && enemies.Length > 0 && _curve is { Points.Count: > 0 })
            _curve.Points[^1].Transform.Position = enemies[(int)(_time / SecondsEach) % enemies.Length].Transform.Position;
    }
}

/// <summary>Walks to and fro.</summary>
public sealed class CRandomMovement : Component
{
    private Vector3 velocity;
    private float _duration;
    private float _time;
    private int _direction;

    /// <summary>
    /// Speed and first direction are drawn once, and hold when the object is enabled again.
    /// </summary>
    protected override void OnStarted() =>
        velocity = new Vector3(Dice.Views.Next(3, 7) * (Dice.Views.Next(0, 2) == 0 ? -1 : 1), 0, 0);

    protected override void OnEnabled()
    {
        // Drawn once per enabling, so the ways to and fro take about the same time and the object
        // stays near its place.
        _duration = Dice.Views.Next(1f, 2f);
        _time = 0;
        _direction = 1;
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        if (_time >= _duration)
        {
            _time = 0;
            _direction = -_direction;
        }
        Owner.Transform.LocalPosition += velocity * _direction * Clock.Delta;
    }
}

/// <summary>Turns for ever.</summary>
public sealed class CRotator : Component
{
    /// <summary>
    /// Degrees a second, drawn once at the start; always positive, so it turns one way.
    /// </summary>
    private float angle;

    protected override void OnStarted() => angle = Dice.Views.Next(45f, 90f);

    protected override void OnFrame() => Owner.Transform.LocalRotation += new Vector3(0, 0, angle * Clock.Delta);
}
