using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A value on its way to another one. It starts by itself; the start value is read when its delay is over.</summary>
/// <remarks>
/// <c>panel.MoveAnchored(place, 0.3f).SetEase(Ease.OutBack).SetDelay(0.1f).OnDone(Close);</c> Once ended, by itself or because its
/// object died, it does nothing any more, whatever is asked of it.
/// </remarks>
public readonly struct Tween : ITween
{
    /// <summary>The number of rounds of a tween without an end.</summary>
    public const int Endless = int.MaxValue;

    private readonly ValuePlayback? playback;
    private readonly int turn;

    internal Tween(ValuePlayback playback)
    {
        this.playback = playback;
        turn = playback.Turn;
    }

    Playback? ITween.Live => Live;

    private ValuePlayback? Live => playback is { } live && live.Turn == turn ? live : null;

    /// <summary>Jumps to the value that was given and returns to the present one.</summary>
    public Tween From()
    {
        Live?.Reverse();
        return this;
    }

    /// <summary>Jumps to a value and goes on from there.</summary>
    public Tween From(float start) => From(new Vector4(start));

    public Tween From(Vector2 start) => From(new Vector4(start, 0, 0));

    public Tween From(Color start) => From(TweenProperty.Pack(start));

    /// <summary>Takes the value that was given as a way to go, not as the place to reach.</summary>
    public Tween Relative()
    {
        Live?.SetRelative();
        return this;
    }

    private Tween From(Vector4 start)
    {
        Live?.BeginAt(start);
        return this;
    }
}
