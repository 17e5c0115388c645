using System.Text.RegularExpressions;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>
/// One language as its translators wrote it: a line a text, found by the Korean and English one together. What the tools write
/// from numbers needs no line of its own: a line serves its sentences with all other numbers too. One with "{place}" serves every place that
/// has a line.
/// </summary>
public sealed partial class Translations
{
    private const string Folder = "content/languages", Extension = ".tsv", Place = "{place}";

    /// <summary>Columns of the text table, but for those that authors write themselves, and the files that fill them.</summary>
    public static readonly (string Column, string File)[] Languages =
    [
        .. typeof(TextRow).GetFields().Select(static field => field.Name)
            .Except([nameof(TextRow.idx), nameof(TextRow.string_key), nameof(TextRow.korean), nameof(TextRow.english)])
            .Select(static column => (column, column == nameof(TextRow.japaneses) ? "japanese" : column)),
    ];

    private readonly Dictionary<(string Korean, string English), string> lines = [];
    private readonly Dictionary<(string Korean, string English), Line> patterns = [];
    private readonly List<Line> frames = [];

    /// <summary>Between two sentences.</summary>
    private readonly string blank;

    public Translations(string file)
    {
        Name = file;
        blank = file is "japanese" or "chinese_traditional" ? "" : " ";
        var rows = new Table();
        if (Repository.PathOf($"{Folder}/{file}{Extension}") is var path && File.Exists(path))
            rows.Read(path);
        Rows = rows.Rows;
        foreach (var row in Rows)
        {
            var line = new Line(row["korean"], row["english"], row["text"]);
            if (!lines.TryAdd((line.Korean, line.English), line.Text))
                throw new InvalidDataException($"{row.Place}: this text stands above already");
            AddPattern(line);
            if (line.English.Contains(Place, StringComparison.Ordinal))
                frames.Add(line);
            var korean = Sentences(line.Korean);
            var english = Sentences(line.English);
            var text = Sentences(line.Text);
            if (korean.Length == 1 || korean.Length != english.Length || korean.Length != text.Length)
                continue;
            for (var i = 0; i < korean.Length; i++)
                AddPattern(new Line(korean[i], english[i], text[i]));
        }
    }

    public string Name { get; }

    public IReadOnlyList<Row> Rows { get; }

    /// <summary>
    /// Null when nobody has translated it yet. The files have numbers as English has them, 1,234.5; Indonesian and Vietnamese players read 1.234,5.
    /// </summary>
    public string? Find(string korean, string english)
    {
        var text = FindWritten(korean, english) ?? (korean == english ? english : null);   // a name, such as that of a language
        return text is not null && Name is ("indonesian" or "vietnamese")
            ? Separator().Replace(text, static mark => mark.Value == "," ? "." : ",") : text;
    }

    /// <summary>In the form of the files themselves, so that a translator fills the last column and appends them.</summary>
    public static void WriteMissing(Tables tables, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (_, file) in Languages)
        {
            var translations = new Translations(file);
            var texts = tables.Texts.Select(static row => (Korean: row["korean"], English: row["english"])).Distinct()
                .Where(text => text.English.Length > 0 && translations.Find(text.Korean, text.English) is null).ToArray();
            string[] heading = translations.Rows.Count > 0 ? [] : ["korean\tenglish\ttext"];
            File.WriteAllLines(Path.Combine(folder, file + Extension), [.. heading, .. texts.Select(static text => $"{text.Korean}\t{text.English}\t")]);
            Console.WriteLine($"{file}: {texts.Length}");
        }
    }

    private string? FindWritten(string korean, string english)
    {
        if (lines.TryGetValue((korean, english), out var text))
            return text;
        if (FromPattern(korean, english) is { } whole)
            return whole;
        if (FromPlace(korean, english) is { } place)
            return place;
        var (koreans, englishes) = (Sentences(korean), Sentences(english));
        if (koreans.Length == 1 || koreans.Length != englishes.Length)
            return null;
        var sentences = koreans.Zip(englishes, FromPattern).ToArray();
        return sentences.Contains(null) ? null : string.Join(blank, sentences);
    }

    /// <summary>Behind the name of a spring stands its number, whatever is said about it.</summary>
    private string? FromPlace(string korean, string english)
    {
        var number = NumberOfSpring().Match(english).Value;
        if (!korean.EndsWith(number, StringComparison.Ordinal))
            return null;
        var end = number.Length;
        var ofName = number.Length > 0 ? " {0}-{1}" : "";
        foreach (var frame in frames)
        {
            if (NameIn(frame.Korean, korean[..^end]) is { } inKorean && NameIn(frame.English, english[..^end]) is { } inEnglish
                && FindWritten(inKorean + ofName, inEnglish + ofName) is { } name)
                return frame.Text.Replace(Place, name[..^ofName.Length], StringComparison.Ordinal) + number;
        }
        return null;
    }

    private static string? NameIn(string frame, string text)
    {
        var parts = frame.Split(Place);
        return text.Length > parts[0].Length + parts[1].Length && text.StartsWith(parts[0], StringComparison.Ordinal)
            && text.EndsWith(parts[1], StringComparison.Ordinal) ? text[parts[0].Length..^parts[1].Length] : null;
    }

    private void AddPattern(Line line)
    {
        // Equal numbers cannot be told apart afterwards: a line in which all differ is the better pattern.
        var key = (Mask(line.Korean), Mask(line.English));
        if (!patterns.TryGetValue(key, out var known) || known.Numbers.Distinct().Count() < line.Numbers.Distinct().Count())
            patterns[key] = line;
    }

    private string? FromPattern(string korean, string english)
    {
        if (!patterns.TryGetValue((Mask(korean), Mask(english)), out var line))
            return null;
        var numbers = NumbersOf(english);
        if (!numbers.Order().SequenceEqual(NumbersOf(korean).Order()))
            return null;
        return Number().Replace(line.Text, match => Array.IndexOf(line.Numbers, match.Value) is >= 0 and var i ? numbers[i] : match.Value);
    }

    private static string Mask(string text) => Number().Replace(text, "#");

    private static string[] NumbersOf(string text) => [.. Number().Matches(text).Select(static match => match.Value)];

    private static string[] Sentences(string text) => SentenceEnd().Split(text);

    private sealed record Line(string Korean, string English, string Text)
    {
        public string[] Numbers { get; } = NumbersOf(English);
    }

    /// <summary>Not the number of a placeholder or a colour.</summary>
    [GeneratedRegex(@"(?<![{#A-Za-z\d.])\d+(?:\.\d+)?(?![}A-Za-z\d])")]
    private static partial Regex Number();

    /// <summary>Not of a version.</summary>
    [GeneratedRegex(@"(?<=(?<!OpenGL )\d)(,(?=\d{3})|\.(?=\d))")]
    private static partial Regex Separator();

    [GeneratedRegex(@"( (\{0\}-\{1\}|\d+-\d+))?$")]
    private static partial Regex NumberOfSpring();

    [GeneratedRegex(@"(?<=[^\d ][.!?]) (?=\S)|(?<=[。！？])(?=[^」』）。！？])")]
    private static partial Regex SentenceEnd();
}
