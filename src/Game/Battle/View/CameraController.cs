using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Moves the camera of the battles after a target and keeps what it shows within bounds.</summary>
public sealed class CameraController : Component
{
    private Tween _zoom;
    private Tween _shake;

    /// <summary>The edges of what it may show, in world units; an edge that is none does not stop it.</summary>
    public (float? Left, float? Right, float? Bottom, float? Top) Boundaries { get; set; }

    public Transform? Target { get; set; }

    public Camera Camera => field ??= Owner.Get<Camera>() ?? Owner.Add<Camera>();

    /// <summary>Swings while the camera shakes; the camera itself is placed anew in every frame.</summary>
    private Transform Shaken => field ??= new SceneObject("shake", Owner).Transform;

    /// <summary>How much of the world it shows.</summary>
    public Vector2 ScreenSize => SizeOf(Camera.Area.Size) / Camera.Closeness;

    /// <summary>How much of it an upright window would show: fights are the same in windows of any shape.</summary>
    public Vector2 UprightSize => SizeOf(Camera.Viewport.Size * Display.Size);

    /// <summary>Where its middle would be there.</summary>
    public Vector3 UprightPlace { get; private set; }

    /// <summary>The lowest that it shows of a field on a stage, in world units; none elsewhere.</summary>
    public float? Foot { get; set; }

    /// <summary>How far beside that place it looks on a stage, in world units. Rules never see it.</summary>
    public float Aside { get; set; }

    /// <summary>How far above its target it looks on a stage, in world units: where somebody walks about, there is more to see behind him.</summary>
    public float Above { get; set; }

    /// <summary>Where a stage shows a party that it follows, and how far it has come there from its other place, from 0 to 1.</summary>
    public (float Middle, float Share) Party { get; set; }

    /// <summary>What it shows as long as no effect brings it closer or farther away, in world units.</summary>
    public float UsualHeight { get; set; }

    /// <summary>Brings it closer or farther away, until <paramref name="size"/> is half the height that it shows.</summary>
    public void UpdateScreenSize(float size, float duration, Ease ease)
    {
        _zoom.Kill();
        if (duration <= 0)
            Camera.Size = size;
        else
            _zoom = this.Animate(() => Camera.Size, value => Camera.Size = value, size, duration).SetEase(ease);
    }

    /// <summary>Ends the shake before: there is one at a time.</summary>
    public void Shake(Vector2 amount, float seconds, int swings)
    {
        StopShake();
        _shake = Shaken.Shake(amount, seconds, swings);
    }

    public void StopShake() => _shake.Complete();

    public void Move()
    {
        if (Target is not { } target)
            return;
        UprightPlace = FindPlace(target.Position, UprightSize / 2);
        var place = Display.Stage is null ? UprightPlace : FindPlace(target.Position + new Vector3(0, Above, 0), ScreenSize / 2, Foot);
        Owner.Transform.Position = Foot is null ? place : place with { X = float.Lerp(UprightPlace.X + Aside, Party.Middle, Party.Share) };
    }

    /// <summary>Finds the nearest place from which it sees no more beyond the ends of the land than an upright window.</summary>
    public float KeepOnLand(float place) =>
        Keep(place, Math.Min(ScreenSize.X, UprightSize.X) / 2, Boundaries.Left, Boundaries.Right);

    private Vector3 FindPlace(Vector3 target, Vector2 half, float? foot = null)
    {
        var (left, right, bottom, top) = Boundaries;
        // The middle of what it shows lies that much lower than the camera.
        var raised = Camera.VerticalOffset * half.Y * 2;
        var height = foot is { } lowest
            ? Math.Min(Math.Max(target.Y - raised, lowest + half.Y), (top ?? float.PositiveInfinity) - half.Y)
            : KeepHeight(target.Y - raised, half.Y, bottom, top);
        return new Vector3(Keep(target.X, half.X, left, right), height + raised, target.Z) + Shaken.LocalPosition;
    }

    /// <summary>
    /// A view that is higher than its bounds keeps to the upper one: there is more ground below, but no more sky. A closer one may look
    /// at that ground too, or the figures would sink out of it; but it takes no more of the screen than usually, where the menu covers it.
    /// </summary>
    private float KeepHeight(float place, float half, float? min, float? max)
    {
        if (min is not { } from || max is not { } to)
            return Keep(place, half, min, max);
        var below = Math.Max(0, from + UsualHeight - to) * half * 2 / Math.Max(UsualHeight, half * 2);
        var lowest = from - below + half;
        return Math.Min(Math.Max(place, lowest), to - half);
    }

    private Vector2 SizeOf(Vector2 pixels) => new Vector2(pixels.X / pixels.Y, 1) * Camera.Size * 2;

    /// <summary>A view that is wider than its bounds stays in their middle.</summary>
    private static float Keep(float place, float half, float? min, float? max)
    {
        if (min is { } from && max is { } to && to - from < half * 2)
            return (from + to) / 2;
        return Math.Clamp(place, (min ?? float.NegativeInfinity) + half, (max ?? float.PositiveInfinity) - half);
    }
}
