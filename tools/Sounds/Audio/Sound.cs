namespace Quellmoor.Sounds;

/// <summary>A stretch of stereo sound, the one currency that everything here takes and gives.</summary>
public sealed class Sound(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    public int Length => Left.Length;

    public double Seconds => (double)Length / Rate;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));

    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>Lays another sound over this one. Pan runs from -1 (left) to 1 (right) at constant power.</summary>
    public Sound Add(Sound other, double at = 0, double decibels = 0, double pan = 0)
    {
        int start = Samples(at);
        float gain = Gain(decibels) * MathF.Sqrt(2);
        float left = gain * (float)Math.Cos((pan + 1) * Math.PI / 4), right = gain * (float)Math.Sin((pan + 1) * Math.PI / 4);
        int count = Math.Min(other.Length, Length - start);
        for (int i = 0; i < count; i++)
        {
            Left[start + i] += left * other.Left[i];
            Right[start + i] += right * other.Right[i];
        }
        return this;
    }

    /// <summary>A copy of the samples from one up to another.</summary>
    public Sound Between(int start, int end)
    {
        var part = new Sound(end - start);
        Left.AsSpan(start, part.Length).CopyTo(part.Left);
        Right.AsSpan(start, part.Length).CopyTo(part.Right);
        return part;
    }

    public Sound Amplify(double decibels)
    {
        float gain = Gain(decibels);
        for (int i = 0; i < Length; i++) { Left[i] *= gain; Right[i] *= gain; }
        return this;
    }

    /// <summary>
    /// Cuts the sound to a loop: what rings on past the end is laid over the beginning, where the next round plays it.
    /// The seam is then no different from any other place.
    /// </summary>
    public Sound FoldTo(int loopLength)
    {
        var loop = new Sound(loopLength);
        for (int i = 0; i < Length; i++)
        {
            loop.Left[i % loopLength] += Left[i];
            loop.Right[i % loopLength] += Right[i];
        }
        return loop;
    }

    public float Peak => Math.Max(Left.Max(MathF.Abs), Right.Max(MathF.Abs));
}
