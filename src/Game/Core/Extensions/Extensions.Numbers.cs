using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Amounts, prices and times as the player reads them. A letter stands for each factor of 1000; digits are cut, never rounded.</summary>
public static partial class Extensions
{
    private const int Letters = 26;
    private const int SecondsPerDay = 86400;
    private const int SecondsPerHour = 3600;
    private const int SecondsPerMinute = 60;

    private static CultureInfo Plain => CultureInfo.InvariantCulture;

    private static string Point => LocalizeUtil.Numbers.NumberFormat.NumberDecimalSeparator;

    /// <summary>Reads a large number, which travels as text; what is none counts as 0.</summary>
    public static BigInteger ToBigInteger(this string? text) => BigInteger.TryParse(text, Plain, out var number) ? number : 0;

    /// <summary>Writes 12.3 A.</summary>
    public static string ToPrice(this BigInteger value) => ToPrice(value.ToString(Plain));

    public static string ToPrice(this long value) => ToPrice(value.ToString(Plain));

    public static string ToPrice(this string number) => WithSign(number, BuildPriceString);

    /// <summary>Writes 12a.</summary>
    public static string ToDamagePrice(this BigInteger value) => ToDamagePrice(value.ToString(Plain));

    public static string ToDamagePrice(this long value) => ToDamagePrice(value.ToString(Plain));

    public static string ToDamagePrice(this string number) => WithSign(number, BuildDamageString);

    /// <summary>Writes 12a, or a dash for what is no number.</summary>
    public static string ToDamageText(this string? text) => BigInteger.TryParse(text, Plain, out var number) ? number.ToDamagePrice() : "-";

    /// <summary>Writes 12.34a.</summary>
    public static string ToStat(this BigInteger value) => WithSign(value.ToString(Plain), BuildStatString);

    public static string ToStat(this long value) => WithSign(value.ToString(Plain), BuildStatString);

    /// <summary>Writes 1,234,567.</summary>
    public static string ToCount(this int value) => ToCount((long)value);

    public static string ToCount(this long value) => value == 0 ? "0" : value.ToString("#,###", LocalizeUtil.Numbers);

    /// <summary>Writes a price in real money, with cents where people pay with them.</summary>
    public static string ToCurrency(this int price) => GameOptionUtil.Language switch
    {
        LANGUAGE_TYPE.KR => price.InCurrency("ko-KR"),
        LANGUAGE_TYPE.CNS => price.InCurrency("zh-CN", "C2"),
        LANGUAGE_TYPE.CNT => "NT" + price.InCurrency("zh-TW"),
        LANGUAGE_TYPE.JP => price.InCurrency("ja-JP"),
        LANGUAGE_TYPE.ID => price.InCurrency("id-ID"),
        LANGUAGE_TYPE.PH => price.InCurrency("fil-PH", "C2"),
        LANGUAGE_TYPE.VN => price.InCurrency("vi-VN"),
        _ => (price / 100.0).ToString("C", Cultures.Find("en-US")),
    };

    /// <summary>Writes a time in the largest unit that it reaches.</summary>
    public static string ToRemainTime(this TimeSpan time, string trailing)
    {
        var seconds = (long)time.TotalSeconds;
        var (count, unit) = seconds switch
        {
            >= SecondsPerDay => (seconds / SecondsPerDay, StringId.DAY),
            >= SecondsPerHour => (seconds / SecondsPerHour, StringId.HOURS),
            >= SecondsPerMinute => (seconds / SecondsPerMinute, StringId.MIN),
            _ => (seconds, StringId.SEC),
        };
        return $"{count}{unit} {trailing}";
    }

    /// <summary>Hours, minutes and seconds, from the first that is not 0.</summary>
    public static string ToFullRemainTime(this TimeSpan time)
    {
        var hours = (int)time.TotalHours;
        if (hours >= 1)
            return $"{hours}{StringId.HOURS} {time.Minutes:00}{StringId.MIN} {time.Seconds:00}{StringId.SEC}";
        return time.Minutes >= 1
            ? $"{time.Minutes}{StringId.MIN} {time.Seconds:00}{StringId.SEC}"
            : $"{time.Seconds}{StringId.SEC}";
    }

    public static string ToSizePercent(this string text, int size) => $"<size={size}%>{text}</size>";

    public static string ToColor(this string text, string color) => $"<color={color}>{text}</color>";

    public static string ToGradient(this string text, string preset) => $"<gradient=\"{preset}\">{text}</gradient>";

    public static string ToBold(this string text) => $"<b>{text}</b>";

    /// <summary>Prepares what a player wrote for use between other words: tags in it are read as they stand.</summary>
    public static string ToLiteral(this string text) => text.Replace("<", "<\u2060");   // joins words and cannot be seen

    private static string InCurrency(this int price, string culture, string format = "C0") =>
        price.ToString(format, Cultures.Find(culture));

    /// <summary>Servers say nothing of what nobody has done yet: that is 0.</summary>
    private static string WithSign(string number, Func<string, string> build) => number switch
    {
        "" => "0",
        ['-', ..] => '-' + build(number[1..]),
        _ => build(number),
    };

    private static string BuildPriceString(string digits)
    {
        if (digits.Length <= 4)
            return int.Parse(digits, Plain).ToCount();
        var lead = LeadOf(digits, out var thousands);
        var suffix = (char)('A' + thousands - 1);
        if (lead >= 3)
            return $"{digits[..lead]} {suffix}";
        var decimals = digits[lead..3];
        return decimals.Trim('0') == "" ? $"{digits[..lead]} {suffix}" : $"{digits[..lead]}{Point}{decimals} {suffix}";
    }

    private static string BuildDamageString(string digits)
    {
        if (digits.Length < 4)
            return digits;
        var lead = LeadOf(digits, out var thousands);
        var suffix = (char)('a' + thousands - 1);
        return lead == 1 ? $"{digits[0]}{Point}{TwoDecimals(digits, lead)}{suffix}" : $"{digits[..lead]}{suffix}";
    }

    private static string BuildStatString(string digits)
    {
        if (digits.Length < 4)
            return digits;
        var lead = LeadOf(digits, out var thousands);
        return $"{digits[..lead]}{Point}{TwoDecimals(digits, lead)}{(char)('a' + thousands - 1)}";
    }

    /// <summary>Counts the digits before the groups of three that a letter replaces. After the last letter they grow more.</summary>
    private static int LeadOf(string digits, out int thousands)
    {
        thousands = Math.Min((digits.Length - 1) / 3, Letters);
        return digits.Length - thousands * 3;
    }

    private static string TwoDecimals(string digits, int at) => digits[at + 1] == '0' ? digits[at..(at + 1)] : digits[at..(at + 2)];
}
