namespace Quellmoor.Engine;

/// <summary>Tweens and calls that play after and beside each other as one. It waits for <see cref="TweenControls"/>' Play.</summary>
/// <remarks>
/// <c>new Sequence().Append(icon.Scale(1.2f, 0.1f)).Append(icon.Scale(1, 0.2f)).Join(icon.Fade(1, 0.2f)).Play();</c> Delays and
/// rounds of a tween are set before it is added.
/// </remarks>
public readonly struct Sequence : ITween
{
    private readonly SequencePlayback? playback;

    public Sequence()
    {
        playback = new SequencePlayback();
        Tweens.Add(playback);
    }

    Playback? ITween.Live => Live;

    private SequencePlayback? Live => playback is { IsOver: false } ? playback : null;

    /// <summary>Plays a tween after everything so far.</summary>
    public Sequence Append<T>(T tween) where T : struct, ITween => Insert(Live?.Duration ?? 0, tween);

    /// <summary>Plays a tween together with what was added last.</summary>
    public Sequence Join<T>(T tween) where T : struct, ITween => Insert(Live?.LastStart ?? 0, tween);

    /// <summary>Plays a tween at a time of its own.</summary>
    public Sequence Insert<T>(float seconds, T tween) where T : struct, ITween
    {
        if (Live is not { } live || tween.Live is not { } step)
            return this;
        Tweens.HandOver(step);
        live.Insert(seconds, step, null);
        return this;
    }

    /// <summary>Pauses after everything so far.</summary>
    public Sequence Wait(float seconds)
    {
        if (Live is { } live)
            live.Duration += seconds;
        return this;
    }

    /// <summary>Calls something after everything so far.</summary>
    public Sequence Call(Action action) => Call(Live?.Duration ?? 0, action);

    public Sequence Call(float seconds, Action action)
    {
        Live?.Insert(seconds, null, action);
        return this;
    }
}
