/*
 * Arranges the pitched parts of a song into one list sorted by start, then goes through it twice:
 * for pairs that stay a semitone apart too long, and for long notes outside their chord. Place and
 * Name put each find into words. Clashes is lazy, so the work runs while its result is enumerated.
 */
namespace Quellmoor.Sounds;

/// <summary>Finds in the score what would hurt the ear, for those who write it without hearing it.</summary>
public static class Counterpoint
{
    private const double Passing = 0.5; // seconds; a shorter clash is only a passing note

    public static IEnumerable<string> Clashes(Song song)
    {
        var notes = song.Parts.Where(part => !part.IsDrum)
            .SelectMany(part => Arranger.Arrange(song, part).Select(note => (Part: part.Name, Note: note))).OrderBy(n => n.Note.Start).ToList();

        // The sort lets the inner loop stop at the first note that starts once this one has ended.
        for (int i = 0; i < notes.Count; i++)
            for (int j = i + 1; j < notes.Count && notes[j].Note.Start < notes[i].Note.End; j++)
            {
                var (low, high) = notes[i].Note.Key < notes[j].Note.Key ? (notes[i], notes[j]) : (notes[j], notes[i]);
                double together = Math.Min(low.Note.End, high.Note.End) - notes[j].Note.Start;
                // Keys 60 and 61 clash, as do 60 and 73, since 13 % 12 = 1; at tempo 120 one beat
                // together is 0.5 s and counts.
                if (together * 60 / song.Tempo >= Passing && (high.Note.Key - low.Note.Key) % 12 == 1)
                    yield return $"{Place(song, notes[j].Note)}: {low.Part} {Name(low.Note)} rubs against {high.Part} {Name(high.Note)} for {together:0.#} beats";
            }

        foreach (var (part, note) in notes)
            if (note.Length >= 1.5 && !note.Chord.Holds(note.Key))
                yield return $"{Place(song, note)}: {part} rests on {Name(note)}, which {note.Chord.Symbol} does not hold";
    }

    private static string Place(Song song, Note note)
    {
        int bar = (int)(note.Start / song.Beats + 1e-6);
        int first = 0;
        foreach (Section section in song.Form)
        {
            if (bar < first + section.Chords.Count)
                return $"{section.Name} bar {bar - first + 1} beat {note.Start % song.Beats + 1:0.##}";
            first += section.Chords.Count;
        }
        return "?";
    }

    /// <summary>
    /// Key 61 takes the second pair of characters, c#, and 61 / 12 - 1 = 4: c#4.
    /// </summary>
    private static string Name(Note note) => "c c#d d#e f f#g g#a a#b "[(note.Key % 12 * 2)..(note.Key % 12 * 2 + 2)].Trim() + (note.Key / 12 - 1);
}
