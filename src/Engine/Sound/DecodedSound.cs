namespace Quellmoor.Engine;

/// <summary>A short sound in memory: pairs of left and right samples.</summary>
internal sealed class DecodedSound(int rate, short[] samples)
{
    public static readonly DecodedSound Nothing = new(SoundMixdown.Rate, []);

    private const int ChunkSize = 1 << 15;

    public int Rate { get; } = rate;

    public short[] Samples { get; } = samples;

    /// <summary>Whether it is so loud that music makes room for it.</summary>
    public bool IsGrand { get; } = Loudness.Loudest(samples, rate) > Loudness.Grand;

    public static DecodedSound Read(StereoReader reader)
    {
        var samples = new short[ChunkSize];
        var length = 0;
        while (reader.Read(samples.AsSpan(length)) is var pairs and > 0)
        {
            length += 2 * pairs;
            if (length == samples.Length)
                Array.Resize(ref samples, 2 * length);
        }
        Array.Resize(ref samples, length);
        return new DecodedSound(reader.Rate, samples);
    }
}
