namespace Quellmoor.Sounds;

/// <summary>A note to be played. Times are in beats from the start of the piece.</summary>
public sealed record Note(int Key, double Start, double Length, double Strength, Chord Chord)
{
    public double End => Start + Length;
}

/// <summary>Turns a part's written bars into notes: patterns follow the chords, chords are voiced smoothly.</summary>
public sealed class Arranger(Song song, Part part)
{
    private readonly List<Note> notes = [];
    private int sounding;           // how many of the last notes a '-' makes longer
    private int[] hand = [];        // the chord voiced last
    private double sectionStart;
    private Section section = song.Form[0];
    private int transpose;
    private int ground = part.Low;  // the root or bass note counted from last

    public static List<Note> Arrange(Song song, Part part) => new Arranger(song, part).Run();

    private List<Note> Run()
    {
        foreach (Section next in song.Form)
        {
            section = next;
            if (section.Lines.TryGetValue(part.Name, out Line? line))
            {
                transpose = line.Transpose;
                IReadOnlyList<string> bars = line.As is null ? line.Bars : section.Lines[line.As].Bars;
                for (int bar = 0; bar < section.Chords.Count; bar++)
                    Play(Tokens(bars[bar % bars.Count]), sectionStart + bar * song.Beats, song.Beats);
            }
            sounding = 0;
            sectionStart += section.Chords.Count * song.Beats;
        }
        return notes;
    }

    /// <summary>The tokens of a bar share its time equally; those in brackets share one token's time.</summary>
    private void Play(List<string> tokens, double start, double length)
    {
        double each = length / tokens.Count;
        for (int i = 0; i < tokens.Count; i++)
        {
            double at = start + i * each;
            string token = tokens[i];
            if (token[0] == '[')
                Play(Tokens(token[1..^1]), at, each);
            else if (token == ".")
                sounding = 0;
            else if (token == "-")
                Lengthen(each);
            else if (token == "~")
                PlayEachChord(at, each);
            else
                Strike(token, at, each);
        }
    }

    private static List<string> Tokens(string bar)
    {
        var tokens = new List<string>();
        int depth = 0, from = 0;
        for (int i = 0; i <= bar.Length; i++)
        {
            char c = i < bar.Length ? bar[i] : ' ';
            if (c == '[')
                depth++;
            if (c == ']')
                depth--;
            if (c != ' ' || depth > 0)
                continue;
            if (i > from)
                tokens.Add(bar[from..i]);
            from = i + 1;
        }
        return tokens;
    }

    private void Lengthen(double by)
    {
        for (int i = notes.Count - sounding; i < notes.Count; i++)
            notes[i] = notes[i] with { Length = notes[i].Length + by };
    }

    private void PlayEachChord(double at, double length)
    {
        int count = ChordsAt(at).Length;
        for (int i = 0; i < count; i++)
            Strike("*", at + i * length / count, length / count);
    }

    private void Strike(string token, double at, double length)
    {
        double strength = token[^1] switch { '!' => 1.2, '?' => 0.72, _ => 1 } * Metre(at) * Swell(at);
        Chord[] chords = ChordsAt(at);
        Chord chord = chords[(int)(((at - sectionStart) / song.Beats % 1 + 1e-6) * chords.Length)];

        int[] keys = [.. token.TrimEnd('!', '?').Split('+').SelectMany(name => name switch
        {
            "x" => [part.Low],
            "*" => hand = chord.Voice(part.Low, hand),
            _ when char.IsDigit(name[0]) => [Above(chord, int.Parse(name))],
            _ => new[] { Pitch.Key(name) + section.Key },
        })];
        notes.AddRange(keys.Select(key => new Note(key + transpose, at, length, strength, chord)));
        sounding = keys.Length;
    }

    /// <summary>A note counted from the chord's root, or for 0 the written bass note; of two octaves the nearer one, so that bass lines step.</summary>
    private int Above(Chord chord, int degree)
    {
        int wanted = degree == 0 ? chord.Bass : chord.Root;
        ground = Enumerable.Range(part.Low, 17).Where(key => key % 12 == wanted).MinBy(key => Math.Abs(key - ground));
        return degree == 0 ? ground : ground + chord.Step(degree);
    }

    private Chord[] ChordsAt(double beat) => section.Chords[(int)((beat - sectionStart) / song.Beats + 1e-6)];

    /// <summary>Players lean on the first beat, and a little on every other beat.</summary>
    private double Metre(double at)
    {
        double inBar = at % song.Beats;
        return inBar < 0.01 ? 1.06 : Math.Abs(inBar - Math.Round(inBar)) < 0.01 ? 1 : 0.92;
    }

    private double Swell(double at) =>
        section.LoudAtStart + (section.LoudAtEnd - section.LoudAtStart) * (at - sectionStart) / (section.Chords.Count * song.Beats);
}
