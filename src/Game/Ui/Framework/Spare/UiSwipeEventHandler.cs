/*
 * Measures the way and the time between pointer down and pointer up, and raises an event for each
 * axis on which the way is long enough. The start is kept in fields because the two ends fall in
 * different frames.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Hears quick strokes of the finger anywhere on the screen; a slanted one counts both ways.</summary>
public sealed class UiSwipeEventHandler : Component
{
    /// <summary>Pixels.</summary>
    private float swipeThreshold = 50;

    /// <summary>Seconds.</summary>
    private float timeThreshold = 0.3f;

    private Vector2 _fingerDown;
    private double _fingerDownTime;

    public UiEvent OnSwipeLeft { get; set; } = new();

    public UiEvent OnSwipeRight { get; set; } = new();

    public UiEvent OnSwipeUp { get; set; } = new();

    public UiEvent OnSwipeDown { get; set; } = new();

    protected override void OnFrame()
    {
        if (Input.PointerWentDown)
        {
            _fingerDown = Input.PointerPosition;
            _fingerDownTime = Clock.SinceStart;
        }
        // Time is judged only on release; exactly timeThreshold still counts.
        if (Input.PointerWentUp && Clock.SinceStart - _fingerDownTime <= timeThreshold)
            Check(Input.PointerPosition - _fingerDown);
    }

    private void Check(Vector2 way)
    {
        // A way of (80, -60) raises right and then down; exactly 50 raises nothing.
        if (MathF.Abs(way.X) > swipeThreshold)
            (way.X > 0 ? OnSwipeRight : OnSwipeLeft).Invoke();
        if (MathF.Abs(way.Y) > swipeThreshold)
            (way.Y > 0 ? OnSwipeUp : OnSwipeDown).Invoke();
    }
}
