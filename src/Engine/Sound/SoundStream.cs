namespace Quellmoor.Engine;

/// <summary>Decodes a long sound a little ahead of its playing. Loops go on from the first sample without a gap.</summary>
internal sealed class SoundStream(SoundClip clip) : IThreadPoolWorkItem
{
    private const int BlockPairs = 8192;

    /// <summary>How much is decoded ahead: three seconds. While a battle opens, the computer has other things to do.</summary>
    private const int Blocks = 16;

    /// <summary>How much is needed to begin: with less it falters at once.</summary>
    private const int BlocksToBegin = 4;

    private readonly short[][] blocks = [.. Enumerable.Range(0, Blocks).Select(static _ => new short[2 * BlockPairs])];
    private readonly int[] pairsInBlock = new int[Blocks];
    private StereoReader? reader;
    private int isFilling;
    private int readInBlock;
    private volatile int filled;
    private volatile int emptied;
    private volatile int rate;
    private volatile bool isLooping;
    private volatile bool isDecoded;
    private volatile bool isClosed;

    /// <summary>Pairs a second; 0 until the first seconds are there.</summary>
    public int Rate => filled >= BlocksToBegin || isDecoded ? rate : 0;

    public bool IsOver => isDecoded && emptied == filled;

    public bool IsLooping
    {
        set => isLooping = value;
    }

    /// <summary>Gives what is there; fewer pairs at the end, or when decoding lags behind.</summary>
    public int Read(Span<float> pairs)
    {
        var got = 0;
        while (2 * got < pairs.Length && emptied < filled)
        {
            var place = emptied % Blocks;
            var count = Math.Min(pairs.Length / 2 - got, pairsInBlock[place] - readInBlock);
            var samples = blocks[place].AsSpan(2 * readInBlock, 2 * count);
            for (var i = 0; i < samples.Length; i++)
                pairs[2 * got + i] = samples[i] * (1f / 32768);
            got += count;
            readInBlock += count;
            if (readInBlock < pairsInBlock[place])
                break;
            readInBlock = 0;
            emptied++;
        }
        Fill();
        return got;
    }

    /// <summary>Lets a worker decode what has room.</summary>
    public void Fill()
    {
        if (!isDecoded && filled - emptied < Blocks && Interlocked.Exchange(ref isFilling, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    public void Close()
    {
        isClosed = true;
        if (!isDecoded && Interlocked.Exchange(ref isFilling, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try
        {
            while (!isClosed && !isDecoded && filled - emptied < Blocks)
                DecodeBlock();
        }
        catch (Exception exception)
        {
            Log.Error($"The sound {clip.Name} cannot be decoded: {exception.Message}");
            isDecoded = true;
        }
        if (isClosed || isDecoded)
        {
            isDecoded = true;
            reader?.Dispose();
            reader = null;
        }
        Volatile.Write(ref isFilling, 0);
        if (isClosed && !isDecoded)
            Close();
    }

    private void DecodeBlock()
    {
        reader ??= clip.Open();
        rate = reader.Rate;
        var block = blocks[filled % Blocks];
        var pairs = reader.Read(block);
        while (pairs < BlockPairs && isLooping)
        {
            // A reader of its own for each round: seeking back would lose the first samples of some files.
            reader.Dispose();
            reader = clip.Open();
            var more = reader.Read(block.AsSpan(2 * pairs));
            if (more == 0)
                break;
            pairs += more;
        }
        pairsInBlock[filled % Blocks] = pairs;
        if (pairs > 0)
            filled++;
        isDecoded = pairs < BlockPairs;
    }
}
