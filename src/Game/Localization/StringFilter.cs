using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Quellmoor.Game;

/// <summary>Guards what players write: kinds of characters that do not belong, and words that nobody should read.</summary>
public static class StringFilter
{
    private const char ValidChangeText = '*';

    /// <summary>Letters and signs that leave nothing but room.</summary>
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>In a bad word: it counts only where a word begins or ends there, so that nobody is refused who wrote "diputado".</summary>
    private const char Edge = '_';

    private const int ShortestName = 2, LongestName = 8;

    /// <summary>Before letters and their accents become one.</summary>
    private const int MostLetters = 40;

    /// <summary>Latin letters with accents, as Vietnamese has them, and those of Japanese names that stand between signs.</summary>
    private const string OtherLetters = @"\u00C0-\u017F\u01A0\u01A1\u01AF\u01B0\u1EA0-\u1EF9\u3005\u3006";

    private const char FirstAccent = '\u00C0', LastAccent = '\u1EF9';

    /// <summary>Latin letters that are no accented ones, and those for which one can take them.</summary>
    private const string LikeOthers = "đĐðÐħĦıĸłŁøØŧŦß", Others = "dDdDhHiklLoOtTs";

    /// <summary>Kinds of characters.</summary>
    [Flags]
    public enum STRING_FILTER_TYPE
    {
        NONE = 0,
        WHITESPACE = 2,
        SYMBOL = 4,
        NUMBER = 8,
        ENGLISH = 16,
        KOREAN = 32,
        KOREAN_JAMO = 64,
        JAPANESE = 128,
        CHINESE = 256,
        ALL = int.MaxValue,
    }

    private static readonly (STRING_FILTER_TYPE Type, string Characters)[] classes =
    [
        (STRING_FILTER_TYPE.WHITESPACE, @"\u0020"),
        (STRING_FILTER_TYPE.SYMBOL, @"\u0001-\u001F\u0021-\u002F\u003A-\u0040\u005B-\u0060\u007B-\u301F"),
        (STRING_FILTER_TYPE.NUMBER, "0-9"),
        (STRING_FILTER_TYPE.ENGLISH, "A-Za-z"),
        (STRING_FILTER_TYPE.KOREAN, @"\uAC00-\uD7AF"),
        (STRING_FILTER_TYPE.KOREAN_JAMO, @"\u3131-\u318F"),
        (STRING_FILTER_TYPE.JAPANESE, @"\u3040-\u309F\u30A0-\u30FF\u31F0-\u31FF"),
        (STRING_FILTER_TYPE.CHINESE, @"\u4E00-\u9FFF\u3400-\u4DBF\uF900-\uFAFF"),
    ];

    /// <summary>Those of the seven languages, and digits.</summary>
    private static readonly Regex letters = new($"[{OtherLetters}]|" + GetRegexPattern(
        STRING_FILTER_TYPE.NUMBER | STRING_FILTER_TYPE.ENGLISH | STRING_FILTER_TYPE.KOREAN | STRING_FILTER_TYPE.JAPANESE | STRING_FILTER_TYPE.CHINESE));

    /// <summary>Empty for no kind.</summary>
    public static string GetRegexPattern(STRING_FILTER_TYPE include_type)
    {
        var characters = string.Concat(classes.Where(known => (known.Type & include_type) != 0).Select(known => known.Characters));
        return characters.Length == 0 ? "" : $"[{characters}]";
    }

    /// <summary>Whether the text has a character of such a kind.</summary>
    public static bool IsFiltering(string input, STRING_FILTER_TYPE type) =>
        GetRegexPattern(type) is { Length: > 0 } pattern && Regex.IsMatch(input, pattern);

    public static bool IsContainsEmoji(char character) => char.GetUnicodeCategory(character) is
        UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol;

    public static bool IsContainsEmoji(string text) => text.Any(IsContainsEmoji);

    /// <summary>Nothing of it would be seen.</summary>
    public static bool IsBlank(string text) => text.All(static letter => char.IsWhiteSpace(letter) || Blanks.Contains(letter)
        || char.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.NonSpacingMark);

    /// <summary>Whether it is one line, as all fields of the game give it: many would push away what others say.</summary>
    public static bool IsLine(string text) => !text.Any(char.IsControl);

    /// <summary>
    /// What was typed, in the form in which it is kept and compared: wide letters of an input method are the same as others. What is too
    /// long for any name stays as it is, for that of many accents would keep everybody waiting, and so do single Korean letters.
    /// </summary>
    public static string Unify(string text) =>
        text.Length > MostLetters || text.Any(char.IsSurrogate) || IsFiltering(text, STRING_FILTER_TYPE.KOREAN_JAMO)
            ? text
            : text.Normalize(NormalizationForm.FormKC);

    /// <summary>Whether players and guilds may be called so. The server asks the same, with its own tables.</summary>
    public static bool IsValidNickName(string name, TableManager? tables = null) =>
        name.Length is >= ShortestName and <= LongestName && name.All(static letter => char.IsLetterOrDigit(letter) && letters.IsMatch([letter]))
        && !IsFilteredNickName(name, tables);

    /// <summary>Whether a guild may greet so. The server asks the same, with its own tables.</summary>
    public static bool IsValidGreeting(string text, TableManager? tables = null) =>
        IsLine(text) && !IsContainsEmoji(text) && !IsFilteredSlang(text, tables);

    public static bool IsFilteredNickName(string text, TableManager? tables = null) => Contains(
        text, group => (tables ?? TableManager.Instance).NicknameFilterTableData.FindGroupData(group)?.Select(static row => row.word));

    public static bool IsFilteredSlang(string text, TableManager? tables = null) => Contains(text, group => SlangOf(group, tables));

    /// <summary>The text with a star for each letter of a bad word.</summary>
    public static string ValidSlang(string text)
    {
        var masked = text;
        foreach (var group in GroupsOf(text))
        {
            foreach (var word in (SlangOf(group) ?? []).OrderByDescending(static word => word.Trim(Edge).Length))
                masked = ReplaceValidText(masked, word.Trim(Edge).Length, FindPlaces(masked, word));
        }
        return masked;
    }

    /// <summary>For fields that take a name: the character, or 0 for one that does not belong there.</summary>
    public static char TMPInputFilter(InputField field, char input, bool isAllowNextLine, STRING_FILTER_TYPE filterType)
    {
        if (input == '\n' && isAllowNextLine)
            return input;
        var isRefused = !(field.Font ?? Font.Body).Covers(input) || IsContainsEmoji(input) || IsFiltering(input.ToString(), filterType)
            || char.GetUnicodeCategory(input) == UnicodeCategory.Format;    // what joins the parts of an emoji
        return isRefused ? '\0' : input;
    }

    /// <summary>
    /// Takes blanks and signs out of a name, but no letter. False when there were some: then the player shall hear of it before the name counts.
    /// </summary>
    public static bool FilterName(InputField field, string text)
    {
        var name = Unify(text);
        field.Text = string.Concat(name.EnumerateRunes().Where(Rune.IsLetterOrDigit));
        return field.Text == name;
    }

    private static IEnumerable<string>? SlangOf(char group, TableManager? tables = null) =>
        (tables ?? TableManager.Instance).WordFilterTableData.FindGroupData(group)?.Select(row => row.word);

    private static bool Contains(string text, Func<char, IEnumerable<string>?> wordsOf) =>
        GroupsOf(text).SelectMany(group => wordsOf(group) ?? []).Any(word => FindPlaces(text, word).Count > 0);

    /// <summary>Words are grouped by a letter, so that only those are looked for whose letter is there.</summary>
    private static IEnumerable<char> GroupsOf(string text) => (text + WithoutAccents(text))
        .SelectMany(static letter => (char[])[char.ToLowerInvariant(letter), char.ToUpperInvariant(letter)]).Distinct();

    /// <summary>Letter by letter, so that places stay the same.</summary>
    private static string WithoutAccents(string text) =>
        text.AsSpan().ContainsAnyInRange(FirstAccent, LastAccent) ? string.Concat(text.Select(WithoutAccent)) : text;

    private static char WithoutAccent(char letter) => letter switch
    {
        < FirstAccent or > LastAccent => letter,
        _ when LikeOthers.IndexOf(letter) is >= 0 and var i => Others[i],
        _ => letter.ToString().Normalize(NormalizationForm.FormD)[0],
    };

    /// <summary>A word that is written without accents is found with any; one that has some means these alone.</summary>
    private static List<int> FindPlaces(string text, string word)
    {
        var core = word.Trim(Edge);
        var places = StringUtil.SearchString(core == WithoutAccents(core) ? WithoutAccents(text) : text, core, true);
        if (word.StartsWith(Edge))
            places.RemoveAll(place => !IsEdge(text, place));
        if (word.EndsWith(Edge))
            places.RemoveAll(place => !IsEdge(text, place + core.Length));
        return places;
    }

    /// <summary>Names have no blanks: there a word begins with a capital, or with letters of another kind.</summary>
    private static bool IsEdge(string text, int place)
    {
        if (place == 0 || place == text.Length)
            return true;
        var (before, after) = (text[place - 1], text[place]);
        return !IsInWord(before) || !IsInWord(after) || HasSizes(before) != HasSizes(after) || (char.IsLower(before) && char.IsUpper(after));
    }

    /// <summary>Koreans laugh and weep in single letters, right behind a word.</summary>
    private static bool IsInWord(char letter) => char.IsLetter(letter) && !IsFiltering($"{letter}", STRING_FILTER_TYPE.KOREAN_JAMO);

    private static bool HasSizes(char letter) => char.IsLower(letter) || char.IsUpper(letter);

    private static string ReplaceValidText(string original, int length, List<int> places)
    {
        var characters = original.ToCharArray();
        foreach (var place in places)
            characters.AsSpan(place, length).Fill(ValidChangeText);
        return new string(characters);
    }
}
