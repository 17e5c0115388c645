using System.Numerics;

namespace Quellmoor.Sounds;

/// <summary>
/// A room, as the echo of one clap in it: noise that dies away, its treble first. Convolving with it is a plain sum,
/// so a loop's reverb folds over the seam like everything else.
/// </summary>
public sealed class Reverb
{
    private const int Block = 1 << 17;

    private readonly Sound clap;

    /// <param name="seconds">Until the echo is 60 dB down.</param>
    public Reverb(double seconds)
    {
        clap = new Sound(Math.Min(Sound.Samples(seconds * 1.1), Block / 2));
        var random = new Random(1);
        Fill(clap.Left, random, seconds);
        Fill(clap.Right, random, seconds);
    }

    public double Seconds => clap.Seconds;

    public Sound Of(Sound dry)
    {
        var wet = new Sound(dry.Length + clap.Length);
        Parallel.Invoke(() => Convolve(dry.Left, clap.Left, wet.Left), () => Convolve(dry.Right, clap.Right, wet.Right));
        return wet;
    }

    private static void Fill(float[] channel, Random random, double seconds)
    {
        int preDelay = Sound.Samples(0.012 + 0.006 * seconds);
        double low = 0, bass = 0, energy = 0;
        for (int i = preDelay; i < channel.Length; i++)
        {
            double t = (double)(i - preDelay) / Sound.Rate;
            double cutoff = 900 + 7000 * Math.Exp(-3 * t / seconds); // air and walls swallow the treble
            double noise = (random.NextDouble() * 2 - 1) * Math.Exp(-6.9 * t / seconds) * Math.Min(1, t / 0.004);
            low += (noise - low) * (1 - Math.Exp(-2 * Math.PI * cutoff / Sound.Rate));
            bass += (low - bass) * (1 - Math.Exp(-2 * Math.PI * 220 / Sound.Rate));
            channel[i] = (float)(low - bass); // a rumbling room would blur the bass line
            energy += channel[i] * channel[i];
        }
        float normal = (float)(1 / Math.Sqrt(energy));
        for (int i = 0; i < channel.Length; i++)
            channel[i] *= normal;
    }

    private static void Convolve(float[] dry, float[] response, float[] wet)
    {
        var room = new Complex[Block];
        for (int i = 0; i < response.Length; i++)
            room[i] = response[i];
        Fourier.Forward(room);

        int step = Block - response.Length;
        for (int start = 0; start < dry.Length; start += step)
        {
            var piece = new Complex[Block];
            for (int i = 0; i < step && start + i < dry.Length; i++)
                piece[i] = dry[start + i];
            Fourier.Forward(piece);
            for (int i = 0; i < Block; i++)
                piece[i] *= room[i];
            Fourier.Inverse(piece);
            for (int i = 0; i < Block && start + i < wet.Length; i++)
                wet[start + i] += (float)piece[i].Real;
        }
    }
}
