namespace Quellmoor.Engine;

/// <summary>One sound while it plays. The main thread steers it, the mixing thread draws its samples.</summary>
internal sealed class Voice
{
    public const int MostStep = 8;

    /// <summary>Pairs around the present one, from which the curve between samples is drawn.</summary>
    public const int History = 3;

    private const float GrandSeconds = 1;

    private readonly SoundClip clip;
    private readonly SoundControl control;
    private readonly SoundStream? stream;
    private readonly float volume;
    private readonly float detune;
    private readonly float[] history = new float[2 * History];
    private int pairsToWait;
    private int position;
    private double fraction;
    private double playedSeconds;
    private float gain;
    private bool hasBegun;
    private volatile bool isLooping;
    private volatile bool isStopping;
    private volatile bool isOver;

    public Voice(SoundClip clip, SoundControl control, float delay = 0, float volume = 1, float detune = 1, bool isLooping = false)
    {
        this.clip = clip;
        this.control = control;
        this.volume = volume;
        this.detune = detune;
        StartsAt = Clock.SinceStart + delay;
        pairsToWait = (int)(delay * SoundMixdown.Rate);
        if (clip.IsStreamed)
            stream = new SoundStream(clip);
        IsLooping = isLooping;
    }

    public double StartsAt { get; }

    /// <summary>Whether it is over. Without a device nobody draws the samples, so the clock tells.</summary>
    public bool IsOver => isOver
        || SoundOutput.IsSilent && (isStopping || !isLooping && Clock.SinceStart >= StartsAt + clip.Length / control.Pitch);

    public bool IsLooping
    {
        set
        {
            isLooping = value;
            stream?.IsLooping = value;
        }
    }

    /// <summary>What is left of its volume among many others; grand sounds keep theirs.</summary>
    public float ShareInCrowd { private get; init; } = 1;

    /// <summary>Whether it comes every few seconds: then it is no great moment, however loud.</summary>
    public bool IsFrequent { private get; init; }

    public SoundGroup? Group => control.Group;

    /// <summary>Whether music makes room for it: while it begins.</summary>
    public bool IsGrandNow => hasBegun && playedSeconds < GrandSeconds && IsGrand && !IsFrequent;

    private bool IsGrand => clip.Decoded is { IsGrand: true };

    /// <summary>Decodes its first samples ahead.</summary>
    public void Prepare()
    {
        clip.Prepare();
        stream?.Fill();
    }

    /// <summary>Fades out within a block, so that it doesn't click.</summary>
    public void Stop() => isStopping = true;

    /// <summary>Adds its next samples to a block; false when it is over.</summary>
    public bool Mix(Span<float> block, Span<float> scratch, float groupGain)
    {
        var isSilenced = isStopping || control.IsPaused;
        if (isSilenced && gain == 0 || !hasBegun && isSilenced)
            return !isStopping || End();
        var rate = stream?.Rate ?? clip.Decoded?.Rate ?? 0;
        if (rate == 0)
            return stream is not { IsOver: true } || End();
        if (pairsToWait > 0)
        {
            var wait = Math.Min(pairsToWait, block.Length / 2);
            pairsToWait -= wait;
            block = block[(2 * wait)..];
            if (block.IsEmpty)
                return true;
        }
        var goal = isSilenced ? 0 : control.Volume * volume * (IsGrand ? 1 : ShareInCrowd) * groupGain;
        if (!hasBegun)
            gain = goal;
        hasBegun = true;
        var isEnding = Draw(block, scratch, Math.Clamp(control.Pitch * detune * rate / SoundMixdown.Rate, 0, MostStep), goal);
        gain = goal;
        return !isEnding && !isStopping || End();
    }

    private bool End()
    {
        stream?.Close();
        isOver = true;
        return false;
    }

    /// <summary>Draws the next samples; true when they were the last ones.</summary>
    private bool Draw(Span<float> block, Span<float> scratch, double step, float goal)
    {
        var pairs = block.Length / 2;
        var needed = (int)(fraction + step * pairs);
        history.CopyTo(scratch);
        var fresh = scratch.Slice(history.Length, 2 * needed);
        var got = Read(fresh);
        fresh[(2 * got)..].Clear();
        var gainStep = (goal - gain) / pairs;
        for (var i = 0; i < pairs; i++)
        {
            var at = fraction + step * i;
            var pair = (int)at;
            var between = (float)(at - pair);
            var near = scratch.Slice(2 * pair, 8);
            var loud = gain + gainStep * (i + 1);
            block[2 * i] += loud * Curve(near[0], near[2], near[4], near[6], between);
            block[2 * i + 1] += loud * Curve(near[1], near[3], near[5], near[7], between);
        }
        scratch.Slice(2 * needed, history.Length).CopyTo(history);
        fraction += step * pairs - needed;
        playedSeconds += (double)pairs / SoundMixdown.Rate;
        return got < needed && (stream?.IsOver ?? true);
    }

    /// <summary>Finds a place on a smooth line through the two samples in the middle.</summary>
    private static float Curve(float before, float from, float to, float after, float between)
    {
        if (between == 0)
            return from;
        var slope = (to - before) / 2;
        var bend = before - 2.5f * from + 2 * to - after / 2;
        var twist = (after - before) / 2 + 1.5f * (from - to);
        return ((twist * between + bend) * between + slope) * between + from;
    }

    private int Read(Span<float> pairs)
    {
        if (stream is not null)
            return stream.Read(pairs);
        var samples = clip.Decoded!.Samples;
        var got = 0;
        while (got < pairs.Length)
        {
            if (position == samples.Length)
            {
                if (!isLooping || samples.Length == 0)
                    break;
                position = 0;
            }
            var count = Math.Min(pairs.Length - got, samples.Length - position);
            for (var i = 0; i < count; i++)
                pairs[got + i] = samples[position + i] * (1f / 32768);
            got += count;
            position += count;
        }
        return got / 2;
    }
}
