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
        int End(int stretches) => Math.Min(sound.Length, Sound.Samples(stretches * seconds));
        int count = (int)Math.Round(sound.Seconds / seconds);
        var energy = Energy(sound, Enumerable.Range(0, count + 1).Select(End));
        return [.. Enumerable.Range(0, count).Select(i => Level((energy[End(i + 1)] - energy[End(i)]) / (End(i + 1) - End(i))))];
    }

    private static double Level(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private static IEnumerable<double> Momentary(Sound sound, double seconds = 0.4)
    {
        int window = Sound.Samples(seconds), step = window / 4;
        int End(int start) => Math.Min(start + window, sound.Length);
        int[] starts = [.. Enumerable.Range(0, Math.Max(0, sound.Length - window) / step + 1).Select(i => i * step)];
        var energy = Energy(sound, starts.Concat(starts.Select(End)));
        return starts.Select(start => (energy[End(start)] - energy[start]) / window);
    }

    /// <summary>Both channels' weighted squares, summed up from the start to each of these places, so that any stretch costs one subtraction.</summary>
    private static Dictionary<int, double> Energy(Sound sound, IEnumerable<int> places)
    {
        Filter leftHead = Filter.HighShelf(1500, 4), leftRumble = Filter.HighPass(38, 0.5), rightHead = leftHead, rightRumble = leftRumble;
        var sums = new Dictionary<int, double>();
        double sum = 0;
        int done = 0;
        foreach (int place in places.Distinct().Order())
        {
            for (; done < place; done++)
            {
                double left = leftRumble.Next(leftHead.Next(sound.Left[done])), right = rightRumble.Next(rightHead.Next(sound.Right[done]));
                sum += left * left + right * right;
            }
            sums.Add(place, sum);
        }
        return sums;
    }
}
