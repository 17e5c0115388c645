namespace Quellmoor.Engine;

/// <summary>What runs behind the handle of a tween or a sequence.</summary>
internal abstract class Playback
{
    /// <summary>Seconds since its start, the delay included.</summary>
    private double elapsed;

    private int startFrame;

    /// <summary>Grows when it ends, which makes all handles of before void.</summary>
    public int Turn { get; private set; }

    public Ease Ease { get; set; }

    /// <summary>Replaces the ease.</summary>
    public Func<float, float>? Shape { get; set; }

    public float Delay { get; set; }

    /// <summary>The seconds of one round.</summary>
    public float Duration { get; set; }

    public int Rounds { get; set; }

    public bool IsBackAndForth { get; set; }

    public bool IsKept { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Whether it is over for good.</summary>
    public bool IsOver { get; private set; }

    public Action? Done { get; set; }

    public float Length => (float)(Delay + (double)Duration * Rounds);

    public bool HasEnded => elapsed >= Length;

    /// <summary>Whether nothing is left that it could move.</summary>
    public abstract bool IsOrphan { get; }

    /// <summary>Whether it moves this thing, or something below this scene object, and nothing else.</summary>
    public abstract bool Moves(object target);

    /// <summary>Takes the values of a moment; the time includes the delay.</summary>
    public abstract void Show(double time);

    /// <summary>Takes the values of before the start; what never began stays as it is.</summary>
    public abstract void GoBack();

    public void Play()
    {
        if (IsPlaying)
            return;
        if (HasEnded)
            Rewind();
        IsPlaying = true;
        startFrame = Clock.Frame;
    }

    public void Pause() => IsPlaying = false;

    public void Rewind()
    {
        IsPlaying = false;
        elapsed = 0;
        GoBack();
    }

    public void Advance()
    {
        // The frame of the start belongs to whatever was before, perhaps a long loading.
        if (startFrame != Clock.Frame)
            elapsed += Clock.Delta;
        if (HasEnded)
            Complete();
        else
            Show(elapsed);
    }

    /// <summary>Jumps to the end; one without an end just stops.</summary>
    public void Complete()
    {
        var turn = Turn;
        IsPlaying = false;
        if (Rounds != Tween.Endless)
        {
            elapsed = Length;
            Show(elapsed);
            TellDone();
        }
        if (turn == Turn && !IsKept && !IsPlaying)
            End();
    }

    public void End()
    {
        Turn++;
        IsPlaying = false;
        IsOver = true;
    }

    public void TellDone()
    {
        if (Done is { } done && !IsOver && !IsOrphan)
            Guard.Run(done);
    }

    protected void Reset(float duration, Ease ease)
    {
        elapsed = 0;
        Ease = ease;
        Shape = null;
        Delay = 0;
        Duration = duration;
        Rounds = 1;
        IsBackAndForth = IsKept = IsPlaying = IsOver = false;
        Done = null;
    }

    /// <summary>Finds the round into which a time after the delay falls, and the place in it; every second round may run backwards.</summary>
    protected (int Round, float Place) Locate(double time)
    {
        if (time <= 0 || Duration <= 0)
            return (0, 0);
        var round = (int)Math.Min(time / Duration, Rounds - 1);
        var place = (float)Math.Min(time - (double)round * Duration, Duration);
        return (round, IsWayBack(round) ? Duration - place : place);
    }

    protected bool IsWayBack(int round) => IsBackAndForth && round % 2 == 1;

    /// <summary>The share of the way at a place in a round.</summary>
    protected float ShareAt(float place)
    {
        var fraction = Duration > 0 ? place / Duration : 1;
        return Shape is { } shape ? shape(fraction) : Ease.At(fraction);
    }
}
