namespace Quellmoor.Game;

/// <summary>Small text helpers that the whole game shares.</summary>
public static class StringUtil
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
}
