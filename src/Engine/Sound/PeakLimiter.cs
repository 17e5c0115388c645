namespace Quellmoor.Engine;

/// <summary>
/// Turns everything down for a moment where many sounds come together, instead of cutting their peaks. To hear these
/// ahead it is 6 ms late.
/// </summary>
internal sealed class PeakLimiter
{
    /// <summary>No peak is higher: 1.5 decibels below the most that a device can play.</summary>
    public const float Highest = 0.84f;

    private const int StretchPairs = 128;
    private const float RaisingShare = 0.03f;   // back to full volume within 0.3 seconds

    private float[] playing = new float[2 * StretchPairs];
    private float[] next = new float[2 * StretchPairs];
    private float[] filling = new float[2 * StretchPairs];
    private int at;
    private float gain = 1;
    private float step;        // from one pair to the next
    private float goal = 1;    // where the playing stretch meets the next
    private float nextBears = 1;
    private float peak = Highest;

    public void Limit(Span<float> pairs)
    {
        foreach (ref var sample in pairs)
        {
            (sample, filling[at]) = (playing[at] * gain, sample);
            peak = Math.Max(peak, Math.Abs(filling[at]));
            if (at++ % 2 == 1)
                gain += step;
            if (at == playing.Length)
                Turn();
        }
    }

    /// <summary>Goes on to the next stretch. Where two meet the volume suits both, so it does everywhere between.</summary>
    private void Turn()
    {
        (playing, next, filling) = (next, filling, playing);
        var bears = nextBears;
        var gainNow = goal;
        nextBears = Highest / peak;
        goal = Math.Min(Math.Min(bears, nextBears), gainNow + (1 - gainNow) * RaisingShare);
        gain = gainNow;
        step = (goal - gainNow) / StretchPairs;
        at = 0;
        peak = Highest;
    }
}
