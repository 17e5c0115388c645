using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Carries on all tweens, once a frame.</summary>
public static class Tweens
{
    private static readonly List<Playback?> playing = [];   // in the order of their making: the newest writes last
    private static readonly Stack<ValuePlayback> spare = [];

    /// <summary>
    /// Ends the tweens of a transform or a component, for a scene object those of everything below it too. A sequence ends when
    /// it moves nothing else.
    /// </summary>
    public static void Kill(object target, bool complete = false)
    {
        var count = playing.Count;
        for (var i = 0; i < count; i++)
        {
            if (playing[i] is not { IsOver: false } playback || !playback.Moves(target))
                continue;
            var turn = playback.Turn;
            if (complete)
                Run(playback, static playback => playback.Complete());
            if (turn == playback.Turn)
                playback.End();
        }
    }

    internal static Tween Start(object target, TweenProperty property, Vector4 end, float duration)
    {
        if (!spare.TryPop(out var playback))
            playback = new ValuePlayback();
        playback.Aim(target, property, end, duration);
        playback.Play();
        playing.Add(playback);
        return new Tween(playback);
    }

    internal static void Add(SequencePlayback sequence) => playing.Add(sequence);

    /// <summary>Leaves a tween to a sequence, which carries it on from now on.</summary>
    internal static void HandOver(Playback playback)
    {
        playback.Pause();
        var place = playing.LastIndexOf(playback);
        if (place >= 0)
            playing[place] = null;
    }

    internal static void Advance()
    {
        var count = playing.Count;
        for (var i = 0; i < count; i++)
        {
            if (playing[i] is not { IsOver: false } playback)
                continue;
            if (playback.IsOrphan)
                playback.End();
            else if (playback.IsPlaying)
                Run(playback, static playback => playback.Advance());
        }
        playing.RemoveAll(Remove);
    }

    private static void Run(Playback playback, Action<Playback> action)
    {
        try
        {
            action(playback);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            playback.End();
        }
    }

    private static bool Remove(Playback? playback)
    {
        if (playback is not { IsOver: true })
            return playback is null;
        if (playback is ValuePlayback value)
        {
            value.Forget();
            spare.Push(value);
        }
        return true;
    }
}
