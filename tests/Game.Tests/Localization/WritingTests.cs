/*
 * These tests pin down how Korean particles are chosen, which kinds of characters are found, how
 * bad words are masked and where substrings lie. Most call pure string helpers directly; the
 * bad-word test first loads its own filter tables, because the helpers it checks look words up
 * there.
 */
using static Quellmoor.Game.StringFilter;

namespace Quellmoor.Game.Tests;

/// <summary>Particles, bad words and characters that do not belong.</summary>
public sealed class WritingTests : GameTest
{
    /// <summary>
    /// A word ending in a consonant takes the first form, 곰이, one ending in a vowel the second, 가가.
    /// 길 ends in ㄹ yet takes 로.
    /// </summary>
    [Theory]
    [InlineData("곰(이)가", "곰이")]
    [InlineData("가(이)가", "가가")]
    [InlineData("(이)가", "이")]
    [InlineData("길(으)로 책(으)로 나(으)로", "길로 책으로 나로")]
    [InlineData("ABC(을)를 3(와)과", "ABC를 3와")]
    [InlineData("별(이)라 말(이)여", "별이라 말이여")]
    public void Particles_fit_the_word_before_them(string text, string expected) => Assert.Equal(expected, StringUtil.ReplaceJosa(text));

    /// <summary>
    /// The types are flags, so two can be asked for at once; a line break counts as a symbol.
    /// </summary>
    [Theory]
    [InlineData(STRING_FILTER_TYPE.NONE, "a b!", false)]
    [InlineData(STRING_FILTER_TYPE.WHITESPACE | STRING_FILTER_TYPE.SYMBOL, "é", true)]
    [InlineData(STRING_FILTER_TYPE.WHITESPACE | STRING_FILTER_TYPE.SYMBOL, "Az09곰", false)]
    [InlineData(STRING_FILTER_TYPE.SYMBOL, "\n", true)]
    [InlineData(STRING_FILTER_TYPE.KOREAN_JAMO, "ㅋㅋ", true)]
    [InlineData(STRING_FILTER_TYPE.ALL, "곰", true)]
    public void Kinds_of_characters_are_found(STRING_FILTER_TYPE type, string text, bool isFound) =>
        Assert.Equal(isFound, IsFiltering(text, type));

    [Fact]
    public void Emoji_and_lone_marks_count_as_emoji()
    {
        Assert.True(IsContainsEmoji("hi 😀"));
        Assert.True(IsContainsEmoji("©"));
        Assert.False(IsContainsEmoji("hi 곰!"));
    }

    [Fact]
    public void Bad_words_become_stars()
    {
        LoadTables(
            ("WordFilter", Rows("word_group|idx|word", "d|1|darn", "d|2|dar", "곰|1|곰탱")),
            ("NicknameFilter", Rows("word_group|idx|word", "A|1|Admin")));
        // The longer word wins: "Darn" gives four stars, not three and an n.
        Assert.Equal("**** it, **** 곰!", ValidSlang("Darn it, darn 곰!"));
        Assert.Equal("*** **", ValidSlang("dar 곰탱"));
        Assert.Equal("a friendly line", ValidSlang("a friendly line"));
        Assert.True(IsFilteredSlang("what the DARN"));
        Assert.True(IsFilteredNickName("the_admin"));
        Assert.False(IsFilteredNickName("darn"));
    }

    [Fact]
    public void Searches_find_overlapping_places()
    {
        Assert.Equal([0, 1, 2], StringUtil.SearchString("aaaa", "aa", false));
        // With true, case is ignored, so "AB" matches as well.
        Assert.Equal([0, 2], StringUtil.SearchString("ABab", "ab", true));
        Assert.Empty(StringUtil.SearchString("a", "ab", true));
    }
}
