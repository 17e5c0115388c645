/*
 * Looks the text up at each read, so a kept string does not follow the language.
 */
namespace Quellmoor.Game;

/// <summary>Texts by name.</summary>
public static partial class StringId
{
    public static string DAY => LocalizeUtil.GetText(10451);

    public static string HOURS => LocalizeUtil.GetText(10452);

    public static string MIN => LocalizeUtil.GetText(10453);

    public static string SEC => LocalizeUtil.GetText(10454);
}
