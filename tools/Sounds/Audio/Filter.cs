/*
 * Runs samples through a recursive filter that remembers its last two inputs and outputs. LowPass,
 * HighPass and HighShelf hand their formula to Make, which works out the coefficients; Next must
 * then get the samples of one channel in order. As this is a struct, a copy carries its own
 * memory.
 */
namespace Quellmoor.Sounds;

/// <summary>A second-order filter; the formulas are those of the well-known audio EQ cookbook.</summary>
public struct Filter(double b0, double b1, double b2, double a1, double a2)
{
    private double x1, x2, y1, y2;

    public static Filter LowPass(double hertz, double q = 0.707) => Make(hertz, q, (cos, alpha) =>
        ((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha));

    public static Filter HighPass(double hertz, double q = 0.707) => Make(hertz, q, (cos, alpha) =>
        ((1 + cos) / 2, -(1 + cos), (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha));

    public static Filter HighShelf(double hertz, double decibels)
    {
        // Dividing by 40 gives the root of the amplitude gain: 4 dB makes a about 1.259, and the
        // highest tones grow by a * a, about 1.585.
        double a = Math.Pow(10, decibels / 40);
        return Make(hertz, 0.707, (cos, alpha) =>
        {
            double root = 2 * Math.Sqrt(a) * alpha;
            return (a * (a + 1 + (a - 1) * cos + root), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - root),
                a + 1 - (a - 1) * cos + root, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - root);
        });
    }

    public double Next(double x)
    {
        double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        return y;
    }

    public static Sound Apply(Sound sound, Func<Filter> make)
    {
        foreach (float[] channel in new[] { sound.Left, sound.Right })
        {
            // A new filter for each channel keeps the left one's past out of the right.
            Filter filter = make();
            for (int i = 0; i < channel.Length; i++)
                channel[i] = (float)filter.Next(channel[i]);
        }
        return sound;
    }

    private static Filter Make(double hertz, double q, Func<double, double, (double, double, double, double, double, double)> formula)
    {
        // The cap keeps the angle below pi, where the sine would reach 0.
        double angle = 2 * Math.PI * Math.Min(hertz, Sound.Rate * 0.45) / Sound.Rate;
        var (b0, b1, b2, a0, a1, a2) = formula(Math.Cos(angle), Math.Sin(angle) / (2 * q));
        return new Filter(b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
    }
}
