namespace Quellmoor.Sounds;

/// <summary>A chord symbol such as <c>F#m7</c> or <c>A/C#</c>, as notes of the scale counted from its root.</summary>
public sealed record Chord(string Symbol, int Root, int Bass, int[] Tones)
{
    // third (or what stands for it), fifth, then the colour notes
    private static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["dim"] = [0, 3, 6],
        ["aug"] = [0, 4, 8],
        ["5"] = [0, 7, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim7"] = [0, 3, 6, 9],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14],
        ["7b9"] = [0, 4, 7, 10, 13],
        ["9"] = [0, 4, 7, 10, 14],
        ["m9"] = [0, 3, 7, 10, 14],
        ["maj9"] = [0, 4, 7, 11, 14],
    };

    public static Chord Parse(string symbol)
    {
        string[] halves = symbol.Split('/');
        int nameLength = halves[0].Length > 1 && halves[0][1] is '#' or 'b' ? 2 : 1;
        int root = Pitch.Class(halves[0][..nameLength]);
        if (!kinds.TryGetValue(halves[0][nameLength..], out int[]? tones))
            throw new FormatException($"Unknown chord '{symbol}'.");
        return new Chord(symbol, root, halves.Length > 1 ? Pitch.Class(halves[1]) : root, tones);
    }

    public Chord Moved(int halfTones) => this with { Root = (Root + halfTones + 120) % 12, Bass = (Bass + halfTones + 120) % 12 };

    /// <summary>
    /// The step that a musician's number means above the root: 1, 3, 5 and 7 are the chord's own notes, 8 is the octave,
    /// 10 and 12 are 3 and 5 above it.
    /// </summary>
    public int Step(int degree)
    {
        int octave = (degree - 1) / 7 * 12;
        return octave + ((degree - 1) % 7 + 1) switch
        {
            1 => 0,
            2 => 2,
            3 => Tones[1],
            4 => 5,
            5 => Tones[2],
            6 => 9,
            _ => Tones.FirstOrDefault(t => t is 9 or 10 or 11, 12), // a triad has no seventh: take the octave
        };
    }

    public bool Holds(int key) => (key - Bass) % 12 == 0 || Tones.Any(t => (key - Root - t) % 12 == 0);

    /// <summary>The chord in the close position nearest to what was played before, as a pianist's hand would find it.</summary>
    public int[] Voice(int low, int[] before)
    {
        int[] classes = [.. (Tones.Length > 4 ? Tones.Skip(1) : Tones).Select(t => (Root + t) % 12).Distinct()];
        int[] Closest(int lowest)
        {
            int bottom = Enumerable.Range(low - 2, 14).First(key => key % 12 == classes[lowest]);
            return [.. classes.Select(c => bottom + (c - bottom % 12 + 12) % 12).Order()];
        }
        double Distance(int[] voicing) =>
            (before.Length == 0 ? voicing[0] - low : voicing.Sum(key => before.Min(old => Math.Abs(old - key))))
            + 0.3 * Math.Abs(voicing.Average() - low - 7)
            + (voicing.Zip(voicing.Skip(1)).Any(pair => pair.Second - pair.First == 1) ? 20 : 0); // neighbours a half tone apart grate
        return Enumerable.Range(0, classes.Length).Select(Closest).MinBy(Distance)!;
    }
}

/// <summary>Note names: <c>c4</c> is middle C, key 60.</summary>
public static class Pitch
{
    public static int Class(string name) =>
        ("c d ef g a b".IndexOf(char.ToLowerInvariant(name[0])) + name.Count(c => c == '#') - name.Skip(1).Count(c => c == 'b') + 12) % 12;

    public static int Key(string name)
    {
        int octave = name[^1] - '0';
        return 12 * (octave + 1) + "c d ef g a b".IndexOf(name[0]) + name.Count(c => c == '#') - name.Skip(1).Count(c => c == 'b');
    }

    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);
}
