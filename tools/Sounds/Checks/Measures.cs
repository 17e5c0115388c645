namespace Quellmoor.Sounds;

/// <summary>Numbers that stand in for ears.</summary>
public static class Measures
{
    private static readonly double[] edges = [20, 80, 250, 500, 2000, 5000, 20000];

    /// <summary>Share of the power, in dB, of sub, bass, low mids, mids, presence and air.</summary>
    public static double[] Balance(Sound sound)
    {
        const int window = 8192;
        var power = new double[edges.Length - 1];
        for (int start = 0; start == 0 || start + window <= sound.Length; start += window)
        {
            double[] spectrum = Pictures.Spectrum(sound, start, window);
            for (int bin = 0; bin < spectrum.Length; bin++)
                for (int band = 0; band < power.Length; band++)
                    if (bin * (double)Sound.Rate / window is var hertz && hertz >= edges[band] && hertz < edges[band + 1])
                        power[band] += spectrum[bin];
        }
        return [.. power.Select(p => 10 * Math.Log10(Math.Max(1e-12, p / power.Sum())))];
    }

    /// <summary>
    /// The step that the encoder leaves at a loop's seam, in dB of full scale. The loop itself has none, so only the
    /// encoder's own error counts, where it jumps from the last sample to the first.
    /// </summary>
    public static double Seam(Sound loop, Sound heard)
    {
        double Step(float[] wanted, float[] got) => Math.Abs(got[0] - wanted[0] - (got[^1] - wanted[^1]));
        return Sound.Decibels(Math.Max(Step(loop.Left, heard.Left), Step(loop.Right, heard.Right)));
    }

    /// <summary>How much quieter a sound is on a phone, whose speaker gives nothing below 300 Hz.</summary>
    public static double LostOnPhone(Sound sound)
    {
        var small = new Sound(sound.Length).Add(sound);
        Filter.Apply(Filter.Apply(small, () => Filter.HighPass(300)), () => Filter.HighPass(300));
        return Loudness.Loudest(sound) - Loudness.Loudest(small);
    }

    /// <summary>Milliseconds until a sound is there: late feels like a slow game.</summary>
    public static double Onset(Sound sound) => Until(sound, 0.1f);

    /// <summary>Milliseconds until anything at all is heard.</summary>
    public static double Silence(Sound sound) => Until(sound, 0.01f);

    /// <summary>The peak between the samples, where a player's converter will find it.</summary>
    public static double TruePeak(Sound sound)
    {
        const int taps = 12;
        double peak = sound.Peak;
        foreach (float[] channel in new[] { sound.Left, sound.Right })
            for (int i = taps; i < channel.Length - taps; i++)
            {
                if (Math.Abs(channel[i]) < peak * 0.7)
                    continue;
                foreach (double part in new[] { 0.25, 0.5, 0.75 })
                {
                    double sum = 0;
                    for (int k = 1 - taps; k <= taps; k++)
                    {
                        double x = Math.PI * (part - k);
                        sum += channel[i + k] * Math.Sin(x) / x * (0.5 + 0.5 * Math.Cos(x / (taps + 1)));
                    }
                    peak = Math.Max(peak, Math.Abs(sum));
                }
            }
        return Sound.Decibels(peak);
    }

    private static double Until(Sound sound, float share)
    {
        float heard = sound.Peak * share;
        return Array.FindIndex(sound.Left, x => Math.Abs(x) >= heard) * 1000.0 / Sound.Rate;
    }
}
