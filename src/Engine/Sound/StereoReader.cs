namespace Quellmoor.Engine;

/// <summary>Gives every sound file the same form: two channels of 16 bits.</summary>
internal sealed class StereoReader(SampleReader reader) : IDisposable
{
    private float[] samples = [];

    public int Rate => reader.Rate;

    /// <summary>Reads pairs and tells how many: fewer than wanted only at the end.</summary>
    public int Read(Span<short> pairs)
    {
        var channels = reader.Channels;
        var wanted = pairs.Length / 2 * channels;
        if (samples.Length < wanted)
            samples = new float[wanted];
        var got = 0;
        while (got < wanted && reader.Read(samples.AsSpan(got, wanted - got)) is var count and > 0)
            got += count;
        got /= channels;
        for (var i = 0; i < got; i++)
        {
            pairs[2 * i] = Shorten(samples[i * channels]);
            pairs[2 * i + 1] = Shorten(samples[i * channels + Math.Min(1, channels - 1)]);
        }
        return got;
    }

    public void Dispose() => reader.Dispose();

    private static short Shorten(float sample) => (short)Math.Clamp(MathF.Round(sample * short.MaxValue), short.MinValue, short.MaxValue);
}
