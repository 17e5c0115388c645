namespace Quellmoor.Sounds;

/// <summary>A piece as written down: who plays, and what, section by section.</summary>
/// <param name="Swing">How much longer the first half of a beat is, as a share of the beat.</param>
/// <param name="Room">Seconds that the room's echo lasts.</param>
/// <param name="Air">Decibels that the treble is lifted by; soft samples are dull.</param>
/// <param name="Key">Half tones that it sounds higher than written.</param>
/// <param name="IsOnce">It ends, instead of going round and round.</param>
public sealed record Song(
    string Name, double Tempo, int Beats, double Swing, double Room, double Air, int Key, bool IsOnce, IReadOnlyList<Part> Parts,
    IReadOnlyList<Section> Form)
{
    public int Bars => Form.Sum(section => section.Chords.Count);

    /// <summary>
    /// A whole number of the encoder's blocks, so that it meets the seam in step; the tempo bends by less than 0.02 % for it.
    /// </summary>
    public int Samples => (int)Math.Round(Bars * Beats * 60 / Tempo * Sound.Rate / OggFile.Block) * OggFile.Block;

    public double Seconds => (double)Samples / Sound.Rate;

    public double BarSeconds => Seconds / Bars;

    public double BeatSeconds => BarSeconds / Beats;
}

/// <summary>One player.</summary>
/// <param name="IsDrum">It has no pitch, so it cannot clash with anyone.</param>
/// <param name="Preset">The instrument, by its name in the SoundFont.</param>
/// <param name="Level">How loud it is heard while it plays, in dB against a part at 0. Measured, not guessed.</param>
/// <param name="Hall">How much of it goes into the room, in dB against the dry sound.</param>
/// <param name="Low">The lowest note for chord tones and chords; for a drum, its key.</param>
/// <param name="Hold">How long notes ring, as a share of their written length.</param>
/// <param name="Roll">Seconds between the notes of a chord, as a hand strums it.</param>
/// <param name="Early">Seconds that the player starts before the beat: bows and voices need time to sound.</param>
public sealed record Part(
    string Name, bool IsDrum, string Preset, double Level, double Pan, double Hall, int Low, double Hold, double Roll, double Early);

/// <summary>Some bars with their chords and what each part does over them. A part's bars repeat until the section ends.</summary>
/// <param name="Key">Half tones that its notes sound higher than written; its chords are moved already.</param>
public sealed record Section(
    string Name, IReadOnlyList<Chord[]> Chords, IReadOnlyDictionary<string, Line> Lines, double LoudAtStart, double LoudAtEnd, int Key);

/// <summary>A part's bars in a section, or another part's bars played higher or lower.</summary>
public sealed record Line(IReadOnlyList<string> Bars, string? As = null, int Transpose = 0);
