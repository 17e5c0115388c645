using System.Text.RegularExpressions;

namespace Quellmoor.Game;

/// <summary>
/// Particles have two forms: one after a closing consonant, one after a vowel. Texts name both, such as "(이)가", and the word that
/// was put before them decides.
/// </summary>
public static partial class Korean
{
    private const char FirstSyllable = '가';
    private const char LastSyllable = '힣';
    private const int Consonants = 28;   // that can close a syllable, none included
    private const int Rieul = 8;

    /// <summary>After ㄹ this one takes the form for vowels.</summary>
    private const string JOSA_EXCEPTION_PATTERN = "(으)로";

    private static readonly Dictionary<string, (string Josa1, string Josa2)> _josaPatternPair = new()
    {
        ["(이)가"] = ("이", "가"),
        ["(와)과"] = ("과", "와"),
        ["(을)를"] = ("을", "를"),
        ["(은)는"] = ("은", "는"),
        ["(아)야"] = ("아", "야"),
        ["(이)여"] = ("이여", "여"),
        [JOSA_EXCEPTION_PATTERN] = ("으로", "로"),
        ["(이)라"] = ("이라", "라"),
    };

    public static string ReplaceJosa(string text) => JosaRegex().Replace(text, match => GetJosa(text, match));

    private static string GetJosa(string text, Match match)
    {
        var (afterConsonant, afterVowel) = _josaPatternPair[match.Value];
        if (match.Index == 0)
            return afterConsonant;
        var previous = text[match.Index - 1];
        var closing = previous is >= FirstSyllable and <= LastSyllable ? (previous - FirstSyllable) % Consonants : 0;
        return closing == 0 || (closing == Rieul && match.Value == JOSA_EXCEPTION_PATTERN) ? afterVowel : afterConsonant;
    }

    [GeneratedRegex(@"\((?:이\)[가여라]|와\)과|을\)를|은\)는|아\)야|으\)로)")]
    private static partial Regex JosaRegex();
}
