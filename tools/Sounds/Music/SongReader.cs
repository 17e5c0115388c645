/*
 * Turns the text of a song into a Song, line by line. Lines before the first heading in brackets
 * are settings or players; after it, each line goes to the Draft of the section opened last. A
 * Draft gathers chords and bars, and may start as a copy of an earlier section. Only when the
 * whole text is read does Parse follow the "form" setting and let Finish make a Section for each
 * name in it, so the form may stand above the sections it names.
 */
using System.Globalization;

namespace Quellmoor.Sounds;

/// <summary>Reads the notation of the .song files; README.md explains it.</summary>
public static class SongReader
{
    public static IEnumerable<string> Names => typeof(SongReader).Assembly.GetManifestResourceNames()
        .Where(name => name.EndsWith(".song")).Select(name => Path.GetFileNameWithoutExtension(name)).Order();

    public static Song Read(string name)
    {
        // The name is the resource's own without its ending, just as Names lists it; an unknown
        // one gives a null stream, on which StreamReader throws.
        using var reader = new StreamReader(typeof(SongReader).Assembly.GetManifestResourceStream(name + ".song")!);
        return Parse(name, reader.ReadToEnd());
    }

    public static Song Parse(string name, string text)
    {
        var settings = new Dictionary<string, string>();
        var parts = new List<Part>();
        var sections = new Dictionary<string, Draft>();
        Draft? draft = null;

        // What follows "--" is a comment. Trim also takes the '\r' of Windows line ends.
        foreach (string line in text.Split('\n').Select(line => line.Split("--")[0].Trim()).Where(line => line != ""))
        {
            if (line[0] == '[')
            {
                string[] names = line.Trim('[', ']').Split('=', StringSplitOptions.TrimEntries);
                // "[b = a]" starts b as a copy of a, so a must stand higher up; otherwise the
                // lookup throws.
                draft = names.Length > 1 ? sections[names[1]].Copy() : new Draft();
                sections[names[0]] = draft;
                continue;
            }
            string[] words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
            if (draft is not null)
                draft.Take(words[0], words[1]);
            else if (words[0] is "part" or "drum")
                parts.Add(ParsePart(words[1], words[0] == "drum"));
            else
                settings[words[0]] = words[1];
        }

        double Setting(string key, double otherwise) => settings.TryGetValue(key, out string? value) ? Number(value) : otherwise;
        // "form a b a" finishes a twice and gives three sections. A form is required, and so is
        // each section it names.
        Section[] form = [.. settings["form"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key => sections[key].Finish(key))];
        // Within a section, a word that is no keyword counts as a part's name, so a misspelt one
        // comes to light only here, and only in sections that the form uses.
        string? stranger = form.SelectMany(section => section.Lines.Keys).FirstOrDefault(key => parts.All(part => part.Name != key));
        if (stranger is not null)
            throw new FormatException($"{name}: no part is called '{stranger}'.");
        return new Song(name, Setting("tempo", 100), (int)Setting("beats", 4), Setting("swing", 0), Setting("room", 1.8), Setting("air", 0),
            (int)Setting("key", 0), Setting("once", 0) > 0, parts, form);
    }

    /// <summary><c>flute = Flute  level 0  pan 10 …</c></summary>
    private static Part ParsePart(string text, bool isDrum)
    {
        string[] halves = text.Split('=', StringSplitOptions.TrimEntries);
        string[] words = halves[1].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A value is the word right after its key; a key that is absent gives the default.
        string Value(string key, string otherwise) => Array.IndexOf(words, key) is >= 0 and var at ? words[at + 1] : otherwise;
        // The preset's name may have several words and ends at "level", so "level" must come
        // before the other settings, or they become part of the name.
        string preset = string.Join(' ', words.TakeWhile(word => word != "level"));
        // Pan is written in hundredths and times in milliseconds: "pan 10" becomes 0.1, "roll 20"
        // becomes 0.02 seconds.
        return new Part(halves[0], isDrum, preset, Number(Value("level", "0")), Number(Value("pan", "0")) / 100, Number(Value("hall", "-10")),
            Pitch.Key(Value("low", "c3")), Number(Value("hold", "0.95")), Number(Value("roll", "0")) / 1000, Number(Value("early", "0")) / 1000);
    }

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>A section while it is being read.</summary>
    private sealed class Draft
    {
        private readonly List<Chord[]> chords = [];
        private readonly Dictionary<string, Line> lines = [];
        /// <summary>
        /// Keys whose content still comes from the copied section: the first line for such a key
        /// replaces it, later ones add to it.
        /// </summary>
        private readonly HashSet<string> inherited = [];
        private double from = 1, to = 1;
        private int halfTones;

        public Draft Copy()
        {
            var copy = new Draft { from = from, to = to, halfTones = halfTones };
            copy.chords.AddRange(chords);
            copy.inherited.Add("chords");
            foreach (var (key, line) in lines)
            {
                // The Line can be shared, because Take puts a new one in its place and never
                // changes it.
                copy.lines[key] = line;
                copy.inherited.Add(key);
            }
            return copy;
        }

        public void Take(string key, string value)
        {
            string[] words = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            string[] bars = value.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            // Remove is true only the first time. If a copy inherits four bars for the flute, its
            // first flute line drops them and its second adds to the first.
            bool first = inherited.Remove(key);
            // "loud 0.6 1" swells from 0.6 to 1; a single number is both first and last word, so
            // the loudness stays level.
            if (key == "loud")
                (from, to) = (Number(words[0]), Number(words[^1]));
            else if (key == "key")
                halfTones = int.Parse(value);
            else if (key == "chords")
            {
                if (first)
                    chords.Clear();
                chords.AddRange(bars.Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Chord.Parse).ToArray()));
            }
            else if (value == "rest")
                lines.Remove(key);
            else if (words[0] == "as")
                lines[key] = new Line([], words[1], words.Length > 2 ? int.Parse(words[2]) : 0);
            else
                lines[key] = new Line([.. first || !lines.TryGetValue(key, out Line? line) ? [] : line.Bars, .. bars]);
        }

        /// <summary>
        /// Chords are moved only now, so "key" may stand before or after them. The half tones are
        /// passed on too, because Arranger adds them to notes written by name.
        /// </summary>
        public Section Finish(string name) =>
            new(name, [.. chords.Select(bar => bar.Select(chord => chord.Moved(halfTones)).ToArray())], lines, from, to, halfTones);
    }
}
