/*
 * Turns a sound file into interleaved float samples at the file's own rate and channel count, with
 * a subclass for each format. KindOf tells the format from the first bytes and returns a function,
 * which SoundClip keeps and calls with a newly opened stream for each reader. From then on the
 * reader holds that stream: samples are read forward only, and disposing the reader closes it.
 * StereoReader calls Read until it has enough or gets 0, and makes pairs of the result.
 */
using NLayer;
using NVorbis;

namespace Quellmoor.Engine;

/// <summary>Decodes a sound file piece by piece into interleaved samples.</summary>
internal abstract class SampleReader : IDisposable
{
    public abstract int Rate { get; }

    /// <summary>
    /// Read counts single samples, so callers divide by this: 1000 samples in 2 channels are 500
    /// pairs.
    /// </summary>
    public abstract int Channels { get; }

    /// <summary>How long the sound is, in seconds.</summary>
    public abstract double Length { get; }

    /// <summary>Finds the reader for a file by its first bytes, whatever its name says; none when it is no sound.</summary>
    public static Func<Stream, SampleReader>? KindOf(ReadOnlySpan<byte> beginning) => beginning switch
    {
        [(byte)'O', (byte)'g', (byte)'g', (byte)'S', ..] => static stream => new VorbisSamples(stream),
        [(byte)'R', (byte)'I', (byte)'F', (byte)'F', ..] => static stream => new WaveSamples(stream),
        [(byte)'I', (byte)'D', (byte)'3', ..] or [0xFF, >= 0xE0, ..] => static stream => new Mp3Samples(stream),
        _ => null,
    };

    /// <summary>Reads samples and tells how many: 0 at the end.</summary>
    public abstract int Read(Span<float> samples);

    public abstract void Dispose();
}

/// <summary>Reads Ogg Vorbis.</summary>
internal sealed class VorbisSamples(Stream stream) : SampleReader
{
    /// <summary>
    /// The decoder takes the stream over, so disposing it closes both.
    /// </summary>
    private readonly VorbisReader reader = new(stream, closeOnDispose: true);

    public override int Rate => reader.SampleRate;

    public override int Channels => reader.Channels;

    public override double Length => reader.TotalTime.TotalSeconds;

    public override int Read(Span<float> samples) => reader.ReadSamples(samples);

    public override void Dispose() => reader.Dispose();
}

/// <summary>Reads MP3.</summary>
internal sealed class Mp3Samples(Stream stream) : SampleReader
{
    private readonly MpegFile file = new(stream);

    public override int Rate => file.SampleRate;

    public override int Channels => file.Channels;

    public override double Length => file.Duration.TotalSeconds;

    public override int Read(Span<float> samples) => file.ReadSamples(samples);

    public override void Dispose()
    {
        file.Dispose();
        stream.Dispose();
    }
}

/// <summary>Reads wave files with whole numbers of 8 to 32 bits or floats.</summary>
internal sealed class WaveSamples : SampleReader
{
    private const int FloatFormat = 3;
    private const int ExtensibleFormat = 0xFFFE;

    private readonly Stream stream;
    private readonly int format;
    private readonly int bytesPerSample;
    private readonly long dataSize;
    /// <summary>
    /// Bytes of sound not yet read; at 0 Read returns 0, and chunks behind the data are never taken
    /// for samples.
    /// </summary>
    private long left;
    private byte[] chunk = [];

    public WaveSamples(Stream stream)
    {
        this.stream = stream;
        // ASCII makes four characters exactly four bytes. The stream must stay open, since Read
        // goes on from where the constructor leaves it.
        using var reader = new BinaryReader(stream, System.Text.Encoding.ASCII, leaveOpen: true);
        stream.Position = 12;
        while (true)
        {
            var name = new string(reader.ReadChars(4));
            var size = reader.ReadUInt32();
            var start = stream.Position;
            if (name == "data")
            {
                // A header may promise more than the file holds, so the smaller size counts. The
                // loop ends here with the stream at the first sample; the format chunk must
                // therefore come before the data.
                dataSize = left = Math.Min(size, stream.Length - start);
                break;
            }
            if (name == "fmt ")
            {
                format = reader.ReadUInt16();
                Channels = reader.ReadUInt16();
                Rate = reader.ReadInt32();
                stream.Position = start + 14;
                bytesPerSample = reader.ReadUInt16() / 8;
                if (format == ExtensibleFormat)
                {
                    // The extensible form keeps the real format code further back, in the first
                    // two bytes of its subformat.
                    stream.Position = start + 24;
                    format = reader.ReadUInt16();
                }
            }
            // Chunks begin at even offsets: one of 5 bytes is followed by a padding byte, so the
            // next starts 6 further on.
            stream.Position = start + size + size % 2;
        }
        if (Channels == 0 || Rate <= 0 || bytesPerSample is < 1 or > 4)
            throw new InvalidDataException("Its format is unknown.");
    }

    public override int Rate { get; }

    public override int Channels { get; }

    public override double Length => (double)dataSize / bytesPerSample / Channels / Rate;

    public override int Read(Span<float> samples)
    {
        var size = (int)Math.Min(left, samples.Length * bytesPerSample);
        if (chunk.Length < size)
            chunk = new byte[size];
        size = stream.ReadAtLeast(chunk.AsSpan(0, size), size, throwOnEndOfStream: false);
        left -= size;
        var count = size / bytesPerSample;
        for (var i = 0; i < count; i++)
            samples[i] = Sample(chunk.AsSpan(i * bytesPerSample));
        return count;
    }

    public override void Dispose() => stream.Dispose();

    /// <summary>
    /// Scales to -1 up to just below 1 for whole numbers. Single bytes are unsigned around 128, so
    /// 0 gives -1. Three bytes are shifted to the top of an int to put their sign bit in place: 00
    /// 00 80 gives -1.
    /// </summary>
    private float Sample(ReadOnlySpan<byte> bytes) => bytesPerSample switch
    {
        1 => (bytes[0] - 128) / 128f,
        2 => BitConverter.ToInt16(bytes) / 32768f,
        3 => (bytes[0] << 8 | bytes[1] << 16 | bytes[2] << 24) / 2147483648f,
        _ => format == FloatFormat ? BitConverter.ToSingle(bytes) : BitConverter.ToInt32(bytes) / 2147483648f,
    };
}
