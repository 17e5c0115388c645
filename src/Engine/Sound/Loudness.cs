/*
 * Rates a sound by its loudest stretch, which DecodedSound compares with Grand. Loudest filters
 * each channel, adds up squared samples in blocks of a quarter window, and turns the greatest sum
 * of four neighbouring blocks into decibels.
 */
namespace Quellmoor.Engine;

/// <summary>How loud a sound is to the ear, in the unit of broadcasters (LUFS).</summary>
internal static class Loudness
{
    /// <summary>Common effects lie near -22, grand ones near -15.</summary>
    public const double Grand = -16.5;

    private const double Window = 0.4;
    private const double Silence = -70;

    /// <summary>Measures the loudest 0.4 seconds.</summary>
    public static double Loudest(ReadOnlySpan<short> pairs, int rate)
    {
        // Quarters of the window, each with its own sum, so that the window can move in steps.
        var step = Math.Max(1, (int)(rate * Window / 4));
        // The spare blocks hold the incomplete last step and leave at least one window to test,
        // even for an empty sound.
        var powers = new double[pairs.Length / 2 / step + 4];
        for (var channel = 0; channel < 2; channel++)
        {
            // Filters remember earlier samples, so each channel needs fresh ones.
            var head = Filter.HighShelf(1500, 4, rate);
            var rumble = Filter.HighPass(38, 0.5, rate);
            for (var i = 0; i < pairs.Length / 2; i++)
            {
                var weighted = rumble.Next(head.Next(pairs[2 * i + channel] / 32768.0));
                powers[i / step] += weighted * weighted;
            }
        }
        var loudest = 0.0;
        for (var i = 0; i + 3 < powers.Length; i++)
            loudest = Math.Max(loudest, powers[i] + powers[i + 1] + powers[i + 2] + powers[i + 3]);
        // Silence avoids the logarithm of zero. The divisor is a full window even for shorter
        // sounds, which therefore count as quieter. A mean of 0.01 gives -20.691.
        return loudest == 0 ? Silence : -0.691 + 10 * Math.Log10(loudest / (4 * step));
    }

    /// <summary>A filter of second order.</summary>
    private struct Filter(double b0, double b1, double b2, double a0, double a1, double a2)
    {
        /// <summary>
        /// What earlier samples still add to the next results; samples must come in order, through
        /// the same variable.
        /// </summary>
        private double first;
        private double second;

        public static Filter HighShelf(double frequency, double decibels, int rate)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * frequency / rate);
            // Half the gain in decibels, as an amplitude: 4 gives about 1.26, whose square, 1.58,
            // is the gain of high tones.
            var a = Math.Pow(10, decibels / 40);
            var slope = Math.Sqrt(a) * sin * Math.Sqrt(2);
            return new Filter(
                a * (a + 1 + (a - 1) * cos + slope), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - slope),
                a + 1 - (a - 1) * cos + slope, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - slope);
        }

        public static Filter HighPass(double frequency, double quality, int rate)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * frequency / rate);
            var alpha = sin / (2 * quality);
            return new Filter((1 + cos) / 2, -(1 + cos), (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
        }

        public double Next(double x)
        {
            var y = (b0 * x + first) / a0;
            // Needs the old second, so it comes before second is replaced.
            first = b1 * x - a1 * y + second;
            second = b2 * x - a2 * y;
            return y;
        }
    }
}
