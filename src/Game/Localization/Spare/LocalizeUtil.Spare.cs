/*
 * Finds a language's currency; values outside the known ones count as English and pay in USD.
 */
namespace Quellmoor.Game;

public static partial class LocalizeUtil
{
    /// <summary>
    /// LANGUAGE_TYPE is the index, so both must keep the same order.
    /// </summary>
    private static readonly string[] currencyCodes = ["KRW", "USD", "CNY", "TWD", "JPY", "IDR", "VND", "PHP"];

    public static string GetIsoCurrencyCode(LANGUAGE_TYPE type) => currencyCodes.IsValid((int)type) ? currencyCodes[(int)type] : "USD";

    /// <summary>Prices in such a language have cents.</summary>
    public static bool IsEnglish(LANGUAGE_TYPE type) =>
        type is LANGUAGE_TYPE.EN or < LANGUAGE_TYPE.KR or > LANGUAGE_TYPE.PH;
}
