namespace Quellmoor.Engine;

/// <summary>Keeps effects pleasant that come again and again: none too often, none twice the same, and a crowd not much louder than a few.</summary>
internal static class OneShots
{
    public const int MostAtOnce = 3;

    private const double SecondsApart = 0.05;
    private const double FrequentApart = 0.16;   // more than six blows a second are only a noise
    private const double FrequentWithin = 4;
    private const float PitchSpread = 0.07f;
    private const float DecibelSpread = 1.5f;

    /// <summary>Seconds. Only shorter effects vary in pitch: longer ones are sung or played in tune with the music.</summary>
    private const float LongestBlow = 0.5f;

    /// <summary>From so many sounds at once on, each further one is softer.</summary>
    private const float Few = 1.5f;

    private static readonly Random random = new();

    /// <summary>Plays an effect; none when the same one, in whatever take, has only just begun: the two would merely be louder.</summary>
    /// <param name="others">How many effects sound already.</param>
    public static Voice? Play(SoundClip clip, SoundControl control, float volume, int others)
    {
        var first = clip.FirstTake;
        var sinceLast = Clock.SinceStart - first.LastOneShot;
        if (sinceLast < (first.IsFrequent ? FrequentApart : SecondsApart))
            return null;
        first.LastOneShot = Clock.SinceStart;
        first.IsFrequent = sinceLast < FrequentWithin;
        var detune = 1f;
        if (first.IsFrequent)
        {
            if (clip.Length < LongestBlow)
                detune += PitchSpread * Spread();
            volume *= MathF.Pow(10, DecibelSpread * Spread() / 20);
        }
        var voice = new Voice(clip, control, volume: volume, detune: detune)
        {
            ShareInCrowd = MathF.Sqrt(Few / Math.Max(Few, others + 1)),
            IsFrequent = first.IsFrequent,
        };
        ref var place = ref PlaceFor(first.Recent);
        place?.Stop();
        place = voice;
        SoundOutput.Add(voice);
        return voice;
    }

    private static float Spread() => 2 * random.NextSingle() - 1;

    /// <summary>Finds a place for a voice: a free one, or that of the oldest.</summary>
    private static ref Voice? PlaceFor(Voice?[] recent)
    {
        var oldest = 0;
        for (var i = 0; i < recent.Length; i++)
        {
            if (recent[i] is not { IsOver: false } voice)
                return ref recent[i];
            if (voice.StartsAt < recent[oldest]!.StartsAt)
                oldest = i;
        }
        return ref recent[oldest];
    }
}
