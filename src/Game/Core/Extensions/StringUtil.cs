namespace Quellmoor.Game;

/// <summary>Small text helpers that the whole game shares.</summary>
public static partial class StringUtil
{
    public static string RemoveWhiteSpace(string text)
    {
        foreach (var character in text)
        {
            if (char.IsWhiteSpace(character))
                return string.Concat(text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        }
        return text;
    }

    /// <summary>Whether a text is empty or has any white space, be it between its words: names have none.</summary>
    public static bool IsEmptyOrWhiteSpace(string? str) => string.IsNullOrEmpty(str) || str.Any(char.IsWhiteSpace);

    /// <summary>Finds where the pattern begins, each time, also where it overlaps itself.</summary>
    public static List<int> SearchString(string source, string pattern, bool isIgnoreCase)
    {
        var places = new List<int>();
        var comparison = isIgnoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        for (var place = -1; pattern.Length > 0 && (place = source.IndexOf(pattern, place + 1, comparison)) >= 0;)
            places.Add(place);
        return places;
    }

    /// <summary>Reads the two texts of an answer of the form {"key":"value"}.</summary>
    public static string[] FromJsonToString(string text) => text[1..^1].Replace("\"", "").Split(':');

    public static string ReplaceJosa(string src) => Korean.ReplaceJosa(src);

    public static void CopyToClipboard(string str) => Clipboard.Text = str;
}
