namespace Quellmoor.Sounds;

/// <summary>
/// Rides the fader as an engineer would: loud bars come down and quiet ones up, half of the way, gliding from bar to bar.
/// Dynamics stay, but a quiet verse is still heard on a phone in the street.
/// </summary>
public static class FaderRide
{
    private const double Share = 0.55;

    public static Sound Apply(Sound loop, double barSeconds)
    {
        double[] bars = Loudness.Over(loop, barSeconds);
        double usual = Loudness.Integrated(loop);
        double[] ride = [.. bars.Select(level => Math.Clamp(Share * (usual - level), -8, 8))];
        // each bar's own ride counts half, its neighbours' a quarter each
        double[] smooth = [.. ride.Select((gain, i) => gain / 2 + (ride[(i + 1) % ride.Length] + ride[(i + ride.Length - 1) % ride.Length]) / 4)];
        for (int i = 0; i < loop.Length; i++)
        {
            double at = i / (barSeconds * Sound.Rate) - 0.5 + bars.Length; // gains belong to the middles of bars
            int bar = (int)at;
            double way = at - bar;
            float gain = Sound.Gain(smooth[bar % bars.Length] * (1 - way) + smooth[(bar + 1) % bars.Length] * way);
            loop.Left[i] *= gain;
            loop.Right[i] *= gain;
        }
        return loop;
    }
}
