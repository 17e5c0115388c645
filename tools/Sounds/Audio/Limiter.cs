namespace Quellmoor.Sounds;

/// <summary>
/// Holds peaks under a ceiling. It knows the whole sound, so the gain sinks before a peak and rises after it, and
/// never jumps; for a loop it also looks round the seam.
/// </summary>
public static class Limiter
{
    private const double Reach = 0.006;

    public static Sound Limit(Sound sound, double ceiling, bool loop)
    {
        float top = Sound.Gain(ceiling);
        int length = sound.Length, reach = Sound.Samples(Reach);
        int At(int i) => loop ? (i % length + length) % length : Math.Clamp(i, 0, length - 1);

        var need = new float[length];
        for (int i = 0; i < length; i++)
            need[i] = Math.Min(1, top / Math.Max(1e-9f, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]))));
        if (need.All(gain => gain >= 1))
            return sound;

        // The lowest gain within reach, then its average over the same reach: smooth, and low enough at every peak.
        var lowest = new float[length + 2 * reach];
        var window = new LinkedList<int>();
        for (int i = -2 * reach; i < length + 2 * reach; i++)
        {
            while (window.Last is { } last && need[At(last.Value)] >= need[At(i)])
                window.RemoveLast();
            window.AddLast(i);
            if (window.First!.Value < i - 2 * reach)
                window.RemoveFirst();
            if (i >= 0)
                lowest[i] = need[At(window.First!.Value)]; // centred on i - reach
        }

        double sum = 0;
        for (int i = 0; i < 2 * reach; i++)
            sum += lowest[i];
        for (int i = 0; i < length; i++)
        {
            float gain = (float)(sum / (2 * reach));
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
            if (i + 2 * reach < lowest.Length)
                sum += lowest[i + 2 * reach] - lowest[i];
        }
        return sound;
    }
}
