namespace Quellmoor.Engine;

/// <summary>Adds all voices up to what the loudspeakers get: pairs of left and right samples.</summary>
internal sealed class SoundMixdown
{
    /// <summary>Pairs a second: the rate of the game's own sounds, which then pass unchanged.</summary>
    public const int Rate = 44100;

    private const int BlockPairs = 512;

    private readonly float[] scratch = new float[2 * (BlockPairs * Voice.MostStep + 1 + Voice.History)];
    private readonly List<Voice> voices = [];
    private readonly List<Voice> joining = [];
    private readonly PeakLimiter limiter = new();
    private long blocks;

    /// <summary>How many sound at the moment.</summary>
    public int Count => voices.Count;

    public void Add(Voice voice)
    {
        voice.Prepare();
        lock (joining)
            joining.Add(voice);
    }

    public void Mix(Span<float> pairs)
    {
        pairs.Clear();
        for (; pairs.Length > 0; pairs = pairs[Math.Min(pairs.Length, 2 * BlockPairs)..])
            MixBlock(pairs[..Math.Min(pairs.Length, 2 * BlockPairs)]);
    }

    private void MixBlock(Span<float> block)
    {
        blocks++;
        lock (joining)
        {
            voices.AddRange(joining);
            joining.Clear();
        }
        foreach (var voice in voices)
        {
            if (voice.IsGrandNow)
                voice.Group?.HasGrandSound(blocks);
        }
        var kept = 0;
        for (var i = 0; i < voices.Count; i++)
        {
            var voice = voices[i];
            if (voice.Mix(block, scratch, voice.Group?.GainIn(blocks) ?? 1))
                voices[kept++] = voice;
        }
        voices.RemoveRange(kept, voices.Count - kept);
        limiter.Limit(block);
    }
}
