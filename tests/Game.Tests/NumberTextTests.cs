/*
 * Pins down the texts a player reads for numbers, money, times, stats and guild messages, and the
 * day on which a week begins. Rows of values and expected texts sit at the borders where a unit or
 * the number of decimals changes. No server or signed-in player is needed; the language, a setting
 * shared by the process, is put back after use.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public class NumberTextTests
{
    /// <summary>
    /// Units begin at 10,000, and below that the number is written out. Three digits are kept, and
    /// decimals go when both are zero: 1001000 is 1 B, while 1.50 B keeps its zero.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(9999, "9,999")]
    [InlineData(12345, "12.3 A")]
    [InlineData(123456, "123 A")]
    [InlineData(1234567, "1.23 B")]
    [InlineData(1500000, "1.50 B")]
    [InlineData(1001000, "1 B")]
    [InlineData(1050000, "1.05 B")]
    [InlineData(-12345, "-12.3 A")]
    public void Prices(long value, string text) => Assert.Equal(text, value.ToPrice());

    /// <summary>
    /// One closing zero is dropped, so 1.20 becomes 1.2 and 1.00 becomes 1.0. With two or three
    /// digits before the letter there are no decimals.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1234, "1.23a")]
    [InlineData(1204, "1.2a")]
    [InlineData(1004, "1.0a")]
    [InlineData(12345, "12a")]
    [InlineData(123456789, "123b")]
    public void Damage(long value, string text) => Assert.Equal(text, value.ToDamagePrice());

    /// <summary>
    /// Unlike damage, stats keep their decimals behind three digits too, less a closing zero:
    /// 100.10 becomes 100.1.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1234, "1.23a")]
    [InlineData(102030, "102.03a")]
    [InlineData(100100, "100.1a")]
    [InlineData(-1234, "-1.23a")]
    public void Stats(long value, string text) => Assert.Equal(text, value.ToStat());

    [Fact]
    public void What_nobody_has_done_yet_is_nothing() => Assert.Equal(("0", "0"), ("".ToPrice(), "".ToDamagePrice()));

    /// <summary>
    /// Letters go up by a thousand, so z, the 26th, stands for 10^78. There is none after it, and
    /// the 12345 stays in front.
    /// </summary>
    [Fact]
    public void After_the_last_letter_the_digits_before_it_grow() =>
        Assert.Equal("12345z", (BigInteger.Pow(10, 78) * 12345).ToDamagePrice());

    /// <summary>
    /// Units go up by ten thousand: 만 is 10^4 and 억 is 10^8. The first row shows two of them and
    /// leaves out the 6789. With a single part the dividing blank stays at the end.
    /// </summary>
    [Theory]
    [InlineData("123456789", "1억 2345만")]
    [InlineData("100000000", "1억 ")]
    [InlineData("1234", "1234 ")]
    [InlineData("-10000000", "-1000만 ")]
    public void Korean_units(string value, string text) => Assert.Equal(text, BigInteger.Parse(value).ToUnitPrefixKr());

    /// <summary>
    /// 1234 counts hundredths for EN and whole units in the other rows.
    /// </summary>
    [Theory]
    [InlineData(LANGUAGE_TYPE.KR, "₩1,234")]
    [InlineData(LANGUAGE_TYPE.JP, "￥1,234")]
    [InlineData(LANGUAGE_TYPE.EN, "$12.34")]
    [InlineData(LANGUAGE_TYPE.CNT, "NT$1,234")]
    [InlineData(LANGUAGE_TYPE.PH, "₱1,234.00")]
    public void Prices_in_money(LANGUAGE_TYPE language, string text)
    {
        var before = GameOptionUtil.Language;
        GameOptionUtil.Language = language;
        Assert.Equal(text, 1234.ToCurrency());
        GameOptionUtil.Language = before;
    }

    /// <summary>
    /// 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds. The short text gives the largest
    /// unit alone. The full one turns days into hours, 24 + 2 = 26, and fills the later units to
    /// two digits.
    /// </summary>
    [Theory]
    [InlineData(90, "1[10453] left", "1[10453] 30[10454]")]
    [InlineData(59, "59[10454] left", "59[10454]")]
    [InlineData(93784, "1[10451] left", "26[10452] 03[10453] 04[10454]")]
    public void Times_that_remain(int seconds, string shortText, string fullText)
    {
        var time = TimeSpan.FromSeconds(seconds);
        Assert.Equal((shortText, fullText), (time.ToRemainTime("left"), time.ToFullRemainTime()));
    }

    /// <summary>
    /// Ratios count in ten-thousandths, so 12500 is 125%. type.ToText(value) and value.ToText(type)
    /// are two methods with formats of their own, as the attack row shows.
    /// </summary>
    [Theory]
    [InlineData(STAT_TYPE.ATK_RATIO, 12500, "125%", "125%")]
    [InlineData(STAT_TYPE.CRI_RATIO, 12345, "123.45%", "123.45%")]
    [InlineData(STAT_TYPE.ATK, 12345, "12.34a", "12.3 A")]
    [InlineData(STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO, 15000, "1.5", "")]
    [InlineData(STAT_TYPE.DEF_IGNORE_RATIO, 15000, "", "")]
    public void Values_of_stats(STAT_TYPE type, long value, string text, string shortText) =>
        Assert.Equal((text, shortText), (type.ToText(value), value.ToText(type)));

    /// <summary>
    /// A backslash before a blank is no valid JSON escape and is kept as written. An entry that
    /// breaks off gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("""{"message":"say \"hi\"\nnow"}""", "say \"hi\"\nnow")]
    [InlineData("""{"message":"a \ b"}""", "a \\ b")]
    [InlineData("""{"message":""", "")]
    public void Guild_members_may_write_quotes_and_line_breaks(string entry, string text) =>
        Assert.Equal(text, new ChatInfo
        {
            ChatCategory = CHAT_CHANNEL_CATEGORY.GUILD,
            ChatCommunityType = CHAT_COMMUNITY_TYPE.GUILD_CHAT,
            ChatText = entry,
        }.GetMessage());

    /// <summary>
    /// 8 July 2026 is a Wednesday; the time of day is dropped along with the days.
    /// </summary>
    [Fact]
    public void A_week_begins_on_Sunday() =>
        Assert.Equal(new DateTime(2026, 7, 5), new DateTime(2026, 7, 8, 15, 30, 0).StartOfWeek());
}
