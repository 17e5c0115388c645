namespace Quellmoor.Sounds;

/// <summary>Loudness as broadcasters measure it (ITU-R BS.1770), in LUFS: what the ear weighs, not what the meter peaks at.</summary>
public static class Loudness
{
    private const double Silence = -70;

    /// <summary>The loudness of a whole piece; quiet stretches do not count.</summary>
    public static double Integrated(Sound sound)
    {
        double[] loud = [.. Momentary(sound).Where(power => Level(power) > Silence)];
        if (loud.Length == 0)
            return Silence;
        double gate = Level(loud.Average()) - 10;
        return Level(loud.Where(power => Level(power) > gate).Average());
    }

    /// <summary>The measure for a short effect: its loudest 0.4 s, or its loudest 0.1 s less 2 dB, so that a mere click counts too.</summary>
    public static double Loudest(Sound sound) => Math.Max(Level(Momentary(sound).Max()), Level(Momentary(sound, 0.1).Max()) - 2);

    /// <summary>Loudness over equal stretches, e.g. bars.</summary>
    public static double[] Over(Sound sound, double seconds)
    {
        double[] energy = Energy(sound);
        int count = (int)Math.Round(sound.Seconds / seconds);
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            int from = Sound.Samples(i * seconds), to = Math.Min(sound.Length, Sound.Samples((i + 1) * seconds));
            return Level((energy[to] - energy[from]) / (to - from));
        })];
    }

    private static double Level(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private static IEnumerable<double> Momentary(Sound sound, double seconds = 0.4)
    {
        double[] energy = Energy(sound);
        int window = Sound.Samples(seconds), step = window / 4;
        for (int start = 0; start == 0 || start + window <= sound.Length; start += step)
            yield return (energy[Math.Min(start + window, sound.Length)] - energy[start]) / window;
    }

    /// <summary>Running sum of both channels' weighted squares, so that any stretch costs one subtraction.</summary>
    private static double[] Energy(Sound sound)
    {
        var sum = new double[sound.Length + 1];
        foreach (float[] channel in new[] { sound.Left, sound.Right })
        {
            Filter head = Filter.HighShelf(1500, 4), rumble = Filter.HighPass(38, 0.5);
            for (int i = 0; i < channel.Length; i++)
            {
                double x = rumble.Next(head.Next(channel[i]));
                sum[i + 1] += x * x;
            }
        }
        for (int i = 1; i < sum.Length; i++)
            sum[i] += sum[i - 1];
        return sum;
    }
}
