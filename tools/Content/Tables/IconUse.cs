using System.Text.RegularExpressions;
using Quellmoor.Kit;

namespace Quellmoor.Content;

/// <summary>Finds icons that nobody ever sees: no row, window or line of code names them.</summary>
public static partial class IconUse
{
    /// <summary>Shorter pieces of names would fit everything.</summary>
    private const int ShortestPart = 3;

    public static IEnumerable<string> FindUnused(Tables tables)
    {
        var named = tables.All.Where(static table => table.Key != "String")
            .SelectMany(static table => table.Value.Rows).SelectMany(static row => row.Cells.Values)
            .Concat(Quoted("src/Game", "*.cs")).Concat(Quoted("content/ui", "*.xml")).ToHashSet();
        var words = named.SelectMany(static text => Word().Matches(text)).Select(static word => word.Value).ToHashSet();
        var parts = words.Where(IsPart).ToArray();
        var endings = parts.Where(static part => part[0] == '_').ToArray();
        var whole = new Regex($"^({string.Join('|', parts.Except(endings).Select(PatternOf))})$");
        // Those with a second name are asked for by that.
        return Icons.Names.Where(icon => !SecondNames.Of(icon).Any() && !words.Contains(icon) && !whole.IsMatch(icon)
            && !Array.Exists(endings, ending => icon.EndsWith(ending, StringComparison.Ordinal) && words.Contains(icon[..^ending.Length])));
    }

    /// <summary>Something comes into it, before it or behind it while the game runs.</summary>
    private static bool IsPart(string word) =>
        Hole().Replace(word, "").Length >= ShortestPart && (Hole().IsMatch(word) || word[0] == '_' || word[^1] == '_');

    private static string PatternOf(string part) =>
        string.Join(@"\w+", Hole().Split(part).Select(Regex.Escape)) + (part[^1] == '_' ? @"\w+" : "");

    private static IEnumerable<string> Quoted(string folder, string files) =>
        Directory.EnumerateFiles(Repository.PathOf(folder), files, SearchOption.AllDirectories)
            .SelectMany(static file => Text().Matches(File.ReadAllText(file))).Select(static text => text.Value);

    [GeneratedRegex("\"[^\"\\n]*\"")]
    private static partial Regex Text();

    /// <summary>With what is filled in while the game runs: {grade}, $it.</summary>
    [GeneratedRegex(@"(?:\w|\{[^}\s]*\}|\$[a-z]+)+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\{[^}]*\}|\$[a-z]+")]
    private static partial Regex Hole();
}
