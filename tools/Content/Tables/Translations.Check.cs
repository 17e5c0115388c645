/*
 * Check first searches the text table for words to avoid, then takes each language file in turn:
 * texts it does not cover, lines that no text uses any more, and lines whose translation is
 * faulty. Coverage is decided by Find, the lookup that also serves sentences and other numbers,
 * while FindStale compares masked texts and sentences the other way round. Findings come while the
 * caller enumerates them.
 */
using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <remarks>What is wrong in the translations.</remarks>
public sealed partial class Translations
{
    /// <summary>Names, abbreviations, and words that a language has taken over.</summary>
    private const string Unchanged = $"{Folder}/unchanged{Extension}";

    /// <summary>Words for which the game has another one, by the columns of the text table.</summary>
    private const string Avoided = $"{Folder}/avoided{Extension}";

    /// <summary>Whatever keeps a player from reading the game in his own language alone.</summary>
    public static IEnumerable<string> Check(Tables tables)
    {
        // A row without English text needs no translation and is not searched for avoided words
        // either.
        var texts = tables.Texts.Where(static text => text["english"].Length > 0).ToArray();
        var avoided = new Table();
        avoided.Read(Repository.PathOf(Avoided));
        foreach (var row in avoided.Rows)
        {
            // This is a column of the text table, such as "japaneses", whereas the list of
            // unchanged words goes by file name, "japanese".
            var column = row["language"];
            // Matches anywhere in a text, even inside a word, unless the pattern itself sets
            // boundaries.
            var pattern = new Regex(row["pattern"], RegexOptions.IgnoreCase);
            foreach (var text in texts.Where(text => pattern.IsMatch(text[column])))
                yield return $"{text.Place}: \"{text[column]}\" has a word for which the game says another: {row["instead"]} ({row.Place})";
        }
        var names = new Table();
        names.Read(Repository.PathOf(Unchanged));
        foreach (var (_, file) in Languages)
        {
            // Throws if the file has the same text twice. A file that does not exist counts as
            // empty, so its texts turn up as missing.
            var translations = new Translations(file);
            var missing = texts.Where(text => translations.Find(text["korean"], text["english"]) is null).ToArray();
            // One finding stands for all: with five texts missing, it quotes the first and says
            // "and 4 more".
            if (missing.Length > 0)
                yield return $"{missing[0].Place}: {Folder}/{file}{Extension} has no line for \"{missing[0]["english"]}\""
                    + (missing.Length > 1 ? $" and {missing.Length - 1} more; \"untranslated FOLDER\" lists them" : "");
            foreach (var line in translations.FindStale(texts))
                yield return $"{line.Place}: the game has no text \"{line["english"]}\" any more";
            var kept = names.Rows.Where(row => row["language"] == "all" || row["language"] == file).SelectMany(static row => WordsOf(row["words"]))
                .ToHashSet(StringComparer.OrdinalIgnoreCase);
            foreach (var line in translations.Rows)
            {
                // Marks come sorted, so a translator may move them: "{0} of {1}" may become "{1}:
                // {0}", but none may be lost, added or doubled.
                if (line["text"].Length == 0 || !Marks(line["text"]).SequenceEqual(Marks(line["english"])))
                    yield return $"{line.Place}: placeholders, tags or line breaks differ from the English text";
                // Every word must be on the list for the same text to pass. A text without words,
                // such as "100%", passes by itself.
                if (line["text"] == line["english"] && !kept.IsSupersetOf(WordsOf(line["text"])))
                    yield return $"{line.Place}: \"{line["text"]}\" is English; words that are the same in both languages stand in {Unchanged}";
            }
        }
    }

    /// <summary>Lines that serve no text with whatever numbers.</summary>
    private IEnumerable<Row> FindStale(Row[] texts)
    {
        // Numbers are masked, so "Level 5" and "Level 12" are the same part and either keeps the
        // line in use.
        var parts = texts.SelectMany(static text => PartsOf(text)).ToHashSet();
        // A line with "{place}" is a frame for many texts and equals none of them, so it is left
        // out. For others, one sentence still in use is enough.
        return Rows.Where(line => !line["english"].Contains(Place, StringComparison.Ordinal) && !parts.Overlaps(PartsOf(line)));
    }

    /// <summary>The whole text and its sentences.</summary>
    private static IEnumerable<(string, string)> PartsOf(Row text)
    {
        var (korean, english) = (Mask(text["korean"]), Mask(text["english"]));
        var (koreans, englishes) = (Sentences(korean), Sentences(english));
        // Sentences are paired by position, which only works if both languages have equally many;
        // otherwise the whole text alone counts.
        return koreans.Length == englishes.Length ? koreans.Zip(englishes).Append((korean, english)) : [(korean, english)];
    }

    /// <summary>
    /// Marks give way to a blank, not to nothing, so that the words on either side of a tag do not
    /// run together.
    /// </summary>
    private static IEnumerable<string> WordsOf(string text) => Word().Matches(Mark().Replace(text, " ")).Select(static match => match.Value);

    private static IEnumerable<string> Marks(string text) =>
        Mark().Matches(text).Select(static match => match.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// Finds "{0}", "{0:N0}", "&lt;color=#ff0000&gt;", "&lt;/color&gt;" and a line break written as
    /// backslash and n. Tag names must begin with a small letter.
    /// </summary>
    [GeneratedRegex(@"\{\w+[^}]*\}|</?[a-z]+[^>]*>|\\n")]
    private static partial Regex Mark();

    /// <summary>
    /// Letters only, so digits and apostrophes divide: "don't" gives "don" and "t".
    /// </summary>
    [GeneratedRegex(@"\p{L}+")]
    private static partial Regex Word();
}
