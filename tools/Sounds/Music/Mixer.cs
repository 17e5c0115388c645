namespace Quellmoor.Sounds;

/// <summary>Renders a song: to a loop that can be played round and round, unless it ends.</summary>
public sealed class Mixer(Orchestra orchestra)
{
    public const double Target = -16; // LUFS: loud enough for a phone, with room for the effects over it
    private const double Ceiling = -2; // dB; the encoder may add a little to a peak
    private const double Echo = 5, FadeOut = 2.5; // seconds, where a song ends: heard after its last bar, and fading

    public Sound Render(Song song)
    {
        Sound[] stems = [.. song.Parts.AsParallel().AsOrdered().Select(part => Stem(song, part))];
        var dry = new Sound(stems.Max(stem => stem.Length));
        var toRoom = new Sound(dry.Length);
        foreach (var (part, stem) in song.Parts.Zip(stems))
        {
            dry.Add(stem, pan: part.Pan);
            toRoom.Add(stem, pan: part.Pan * 0.5, decibels: part.Hall);
        }
        Sound wet = new Reverb(song.Room).Of(toRoom);
        Sound mix = Filter.Apply(new Sound(wet.Length).Add(dry).Add(wet), () => Filter.HighShelf(4000, song.Air));
        Sound whole = song.IsOnce ? mix.Until(song.Seconds + Echo, FadeOut) : mix.FoldTo(song.Samples);
        FaderRide.Apply(whole, song.BarSeconds);
        whole.Amplify(Target - Loudness.Integrated(whole));
        return Limiter.Limit(whole, Ceiling, loop: !song.IsOnce);
    }

    /// <summary>One part alone, brought to its level by measuring it: samples differ too much in loudness to go by velocity.</summary>
    public Sound Stem(Song song, Part part)
    {
        List<Note> notes = Arranger.Arrange(song, part);
        if (notes.Count == 0)
            return new Sound(1);
        List<Press> presses = Performer.Perform(song, part, notes);
        Sound stem = orchestra.Play(part.Preset, presses, song.Seconds);
        if (!part.IsDrum && orchestra.Breathes(part.Preset))
            Breath.Apply(stem, presses);
        return stem.Amplify(part.Level - 20 - Loudness.Integrated(stem));
    }
}
