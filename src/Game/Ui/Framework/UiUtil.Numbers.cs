using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Amounts, shares and colours as windows show them.</summary>
public static partial class UiUtil
{
    /// <summary>The whole of which chances of random rewards and traits are parts.</summary>
    public const int Millionths = 1_000_000;

    private const int DBRatio = 10000;

    /// <summary>In short, or a dash for what is no number.</summary>
    public static string ToBigIntegerText(string text) =>
        BigInteger.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value.ToPrice() : "-";

    /// <summary>The digits as pictures.</summary>
    public static string NumberToSpriteString(long value, DAMAGE_TYPE damageType)
    {
        var prefix = damageType switch
        {
            DAMAGE_TYPE.NORMAL => NORMAL_DAMAGE_PREFIX,
            DAMAGE_TYPE.CRITICAL => CRITICAL_DAMAGE_PREFIX,
            DAMAGE_TYPE.HP_RECOVERY => HP_RECOVERY_PREFIX,
            DAMAGE_TYPE.MP_RECOVERY => MP_RECOVERY_PREFIX,
            _ => GUARD_DAMAGE_PREFIX,
        };
        var digits = value.ToString(CultureInfo.InvariantCulture);
        return string.Concat(digits.Select(digit => string.Format(SPRITE_DAMAGE_FONT, prefix, digit)));
    }

    public static string NumberToSpriteString(int value) => NumberToSpriteString(value, DAMAGE_TYPE.NORMAL);

    public static string ToPercentText(int value, int valueToRatio) =>
        ((double)value / valueToRatio).ToString(CultureInfo.InvariantCulture) + " %";

    /// <summary>As many decimals as the total has digits: a chance of one in a million still shows.</summary>
    public static double GetPercentage(double value, double total) =>
        Math.Round(value * 100 / total, (int)(MathF.Log10((float)total) + 1), MidpointRounding.ToEven);

    /// <summary>A percentage with as many decimals as it has.</summary>
    public static string ToRateText(this double percentage) => percentage.ToString("0.#######", CultureInfo.InvariantCulture) + '%';

    public static int PercentToDB(float percent) => (int)(percent * DBRatio);

    public static float DBToPercent(int value) => (float)value / DBRatio;

    /// <summary>The lowest bit first.</summary>
    public static BitArray LongToBitArray(long value) => new(BitConverter.GetBytes(value));

    /// <summary>White for what is no colour.</summary>
    public static Color ParseHtmlColor(string htmlString) => Color.TryParse(htmlString, out var color) ? color : Color.White;
}
