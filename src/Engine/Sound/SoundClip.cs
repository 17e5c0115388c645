namespace Quellmoor.Engine;

/// <summary>
/// A sound that sources can play. Nothing is decoded before it is needed: then a short one is decoded whole, once, and a long one
/// piece by piece while it plays; both away from the main thread.
/// </summary>
public sealed class SoundClip
{
    /// <summary>Bytes of a compressed file, and of one that isn't, up to which it counts as short: about 15 seconds.</summary>
    private const int LongestWholeFile = 256 * 1024;
    private const int LongestWholeWave = 10 * LongestWholeFile;

    private readonly AssetFile file;
    private readonly Func<Stream, SampleReader> open;
    private float? length;
    private int isDecoding;

    private SoundClip(AssetFile file, Func<Stream, SampleReader> open, bool isStreamed)
    {
        this.file = file;
        this.open = open;
        IsStreamed = isStreamed;
        FirstTake = this;
    }

    public string Name => file.Name;

    /// <summary>How long it is, in seconds; 0 when the file is damaged.</summary>
    public float Length => length ??= MeasureLength();

    /// <summary>Itself, or the clip that this is another take of: to the ear both are one sound that comes again.</summary>
    public SoundClip FirstTake { get; set; }

    /// <summary>Whether it is long: every play has a <see cref="SoundStream"/> of its own.</summary>
    internal bool IsStreamed { get; }

    /// <summary>The samples of a short clip, once they are decoded.</summary>
    internal volatile DecodedSound? Decoded;

    /// <summary>The newest one-shots of this clip, for <see cref="OneShots"/>.</summary>
    internal readonly Voice?[] Recent = new Voice?[OneShots.MostAtOnce];

    internal double LastOneShot = double.NegativeInfinity;

    /// <summary>Whether its last one-shot came soon after the one before.</summary>
    internal bool IsFrequent;

    /// <summary>Reads a file; none when it holds no sound, whatever it is called.</summary>
    public static SoundClip? Load(AssetFile file)
    {
        using var stream = file.Open();
        Span<byte> beginning = stackalloc byte[4];
        stream.ReadAtLeast(beginning, beginning.Length, throwOnEndOfStream: false);
        var longest = beginning[0] == 'R' ? LongestWholeWave : LongestWholeFile;
        return SampleReader.KindOf(beginning) is { } open ? new SoundClip(file, open, stream.Length > longest) : null;
    }

    internal StereoReader Open() => new(open(file.Open()));

    /// <summary>Begins to decode a short clip, unless that has happened.</summary>
    internal void Prepare()
    {
        if (!IsStreamed && Interlocked.Exchange(ref isDecoding, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(static clip => clip.Decode(), this, preferLocal: false);
    }

    private void Decode()
    {
        try
        {
            using var reader = Open();
            Decoded = DecodedSound.Read(reader);
        }
        catch (Exception exception)
        {
            Log.Error($"The sound {file.Path} cannot be decoded: {exception.Message}");
            Decoded = DecodedSound.Nothing;
        }
    }

    private float MeasureLength()
    {
        try
        {
            using var reader = open(file.Open());
            return (float)reader.Length;
        }
        catch (Exception exception)
        {
            Log.Error($"The sound {file.Path} cannot be read: {exception.Message}");
            return 0;
        }
    }
}
