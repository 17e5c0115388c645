using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Every text that a player reads comes through here: by its number, in the language of the moment.</summary>
public static partial class LocalizeUtil
{
    /// <summary>By <see cref="LANGUAGE_TYPE"/>: how numbers and dates are written, what it calls itself (a text or its number), and its texts.</summary>
    private static readonly (string Culture, string Name, Func<TextRow, string> Text)[] languages =
    [
        ("ko-KR", "83", static row => row.korean),
        ("en", "84", static row => row.english),
        ("zh-CN", "84", static row => row.english),
        ("zh-TW", "85", static row => row.chinese_traditional),
        ("ja", "86", static row => row.japaneses),
        ("id-ID", "88", static row => row.indonesian),
        ("vi-VN", "89", static row => row.vietnamese),
        ("fil-PH", "Filipino", static row => row.filipino),
    ];

    /// <summary>How numbers are written: 1,234.5, in Indonesian and Vietnamese 1.234,5.</summary>
    public static CultureInfo Numbers =>
        !LocalizeManager.IsNull() && LocalizeManager.Instance is { CurrentLanguage: LANGUAGE_TYPE.ID or LANGUAGE_TYPE.VN, CurrentCultureInfo: { } culture }
            ? culture : CultureInfo.InvariantCulture;

    /// <summary>0 is no text. What is missing shows as its number in brackets.</summary>
    public static string GetText(int idx)
    {
        if (idx == 0)
            return "";
        return LocalizeManager.IsNull() ? Missing(idx) : LocalizeManager.Instance.FindTranslateText(idx);
    }

    /// <summary>Table cells hold the number of a text or the text itself.</summary>
    public static string GetText(string idx) =>
        int.TryParse(idx, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? GetText(number) : idx;

    /// <summary>A text that does not fit its values is an error for the caller.</summary>
    public static string Format(int localizeKey, params ReadOnlySpan<object?> args) => string.Format(Numbers, GetText(localizeKey), args);

    /// <summary>The same for code that only shows it: a text that does not fit shows as its number.</summary>
    public static string FormatOrId(int localizeKey, params ReadOnlySpan<object?> args)
    {
        try
        {
            return Format(localizeKey, args);
        }
        catch (FormatException)
        {
            return Missing(localizeKey);
        }
    }

    public static string Missing(int idx) => $"[{idx}]";

    /// <summary>From now on the label follows the language.</summary>
    public static void SetLocalizeText(this RichText label, int localizeKey, params object?[] args)
    {
        var localized = label.Owner.Get<LocalizeTMPText>();
        if (localized is null)
        {
            label.Owner.RemoveComponent<LocalizeTMPFont>();
            localized = label.Owner.Add<LocalizeTMPText>();
        }
        localized.LocalizeKey = localizeKey;
        localized.FormatArgs = args;
        localized.Apply();
    }

    /// <summary>Gives a label that follows the language other values.</summary>
    public static void FormatLocalize(this RichText label, params object?[] args)
    {
        if (label.Owner.Get<LocalizeTMPText>() is not { } localized)
            return;
        localized.FormatArgs = args;
        localized.Apply();
    }

    /// <summary>An empty cell stays empty: no other language takes its place.</summary>
    public static string ToText(this TextRow row, LANGUAGE_TYPE type) => Of(type).Text(row);

    public static string GetCultureCode(LANGUAGE_TYPE type) => Of(type).Culture;

    public static string GetLanguageName(LANGUAGE_TYPE type) => GetText(Of(type).Name);

    public static string GetServerName(SERVER_TYPE type) =>
        type == SERVER_TYPE.KR ? BuiltInStringId.SERVER_KOREA : BuiltInStringId.SERVER_GLOBAL;

    /// <summary>How dates and times are written: as the game's language has it, before that as the device has it.</summary>
    public static CultureInfo GetCurrentCulture() =>
        LocalizeManager.Instance.IsInitialized ? LocalizeManager.Instance.CurrentCultureInfo! : Device.Culture;

    private static (string Culture, string Name, Func<TextRow, string> Text) Of(LANGUAGE_TYPE type) =>
        languages[(int)(languages.IsValid((int)type) ? type : LANGUAGE_TYPE.EN)];
}
