namespace Quellmoor.Engine;

/// <summary>What has to be known of characters to set them: who joins whom, and where a line may end.</summary>
internal static class Script
{
    // May not begin a line; may not end one.
    private const string Closing = "、。，．・：；？！）」』】〕〉》ー々ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ゛゜ゝゞヽヾ〜～…‥％,.!?:;)]}%’”";
    private const string Opening = "（「『【〔〈《([{‘“＜￥＄$";

    /// <summary>Whether the letters round it stand closer or wider by what their neighbours are.</summary>
    public static bool IsJoined(char character) => character is
        (>= 'A' and <= 'Z') or (>= 'a' and <= 'z') or (>= '\u00C0' and < '\u2000') or
        (>= '\uA960' and < '\uA980') or (>= '\uD7B0' and < '\uD800');

    /// <summary>Whether it belongs to the word before it: signs do, digits never, as they change too often.</summary>
    public static bool ContinuesWord(char character) =>
        IsJoined(character) || character is (> ' ' and < '0' and not '<') or ':' or ';' or '?' or '!' or '\u2019' or '\u200D';

    /// <summary>Whether it is an accent or a part of a syllable: drawn by the font of the letter that it belongs to.</summary>
    public static bool IsPart(char character) =>
        character is (>= '\u0300' and < '\u0370') or (>= '\u1160' and < '\u1200') or (>= '\uD7B0' and < '\uD800') or '\u200D';

    /// <summary>Whether it is the first part of a Korean syllable.</summary>
    public static bool BeginsSyllable(char character) => character is (>= '\u1100' and < '\u1160') or (>= '\uA960' and < '\uA980');

    /// <summary>Whether it only tells how other characters are meant.</summary>
    public static bool IsUnseen(int character) =>
        character is < ' ' or (>= 0x7F and < 0xA0) or 0xAD or (>= 0x200B and < 0x2010) or (>= 0x2028 and < 0x202F) or
            (>= 0x2060 and < 0x2070) or (>= 0xFE00 and < 0xFE10) or 0xFEFF or (>= 0x1F3FB and < 0x1F400);

    /// <summary>Whether a line may end here: after blanks and hyphens, and between characters of scripts that write without them.</summary>
    public static bool MayBreakBetween(int before, int after)
    {
        if (before is ' ' or 0x200B)
            return after != ' ';
        if (IsIn(Closing, after) || IsIn(Opening, before))
            return false;
        return IsFree(before) || IsFree(after) || (before == '-' && after <= char.MaxValue && char.IsLetter((char)after));
    }

    /// <summary>Whether lines may end beside it: Kana and Han. Korean breaks at blanks like other languages.</summary>
    private static bool IsFree(int character) =>
        character is (>= 0x2E80 and < 0xA960) or (>= 0xF900 and < 0xFB00) or (>= 0xFF00 and < 0xFFEF) or > 0x1F000;

    private static bool IsIn(string signs, int character) => character <= char.MaxValue && signs.Contains((char)character);
}
