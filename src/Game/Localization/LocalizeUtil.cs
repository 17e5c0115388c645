using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Every text that a player reads comes through here: by its number, in the language of the moment.</summary>
public static partial class LocalizeUtil
{
    private static readonly string[] cultureCodes = ["ko-KR", "en", "zh-CN", "zh-TW", "ja", "id-ID", "vi-VN", "fil-PH"];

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
    public static string ToText(this TextRow row, LANGUAGE_TYPE type) => type switch
    {
        LANGUAGE_TYPE.KR => row.korean,
        LANGUAGE_TYPE.CNT => row.chinese_traditional,
        LANGUAGE_TYPE.JP => row.japaneses,
        LANGUAGE_TYPE.ID => row.indonesian,
        LANGUAGE_TYPE.VN => row.vietnamese,
        LANGUAGE_TYPE.PH => row.filipino,
        _ => row.english,
    };

    public static string GetCultureCode(LANGUAGE_TYPE type) => cultureCodes.IsValid((int)type) ? cultureCodes[(int)type] : "en";

    public static string GetLanguageName(LANGUAGE_TYPE type) => type switch
    {
        LANGUAGE_TYPE.KR => BuiltInStringId.STRING_ID_83,
        LANGUAGE_TYPE.CNT => BuiltInStringId.STRING_ID_85,
        LANGUAGE_TYPE.JP => BuiltInStringId.STRING_ID_86,
        LANGUAGE_TYPE.ID => BuiltInStringId.STRING_ID_88,
        LANGUAGE_TYPE.VN => BuiltInStringId.STRING_ID_89,
        LANGUAGE_TYPE.PH => "Filipino",
        _ => BuiltInStringId.STRING_ID_84,
    };

    public static string GetServerName(SERVER_TYPE type) =>
        type == SERVER_TYPE.KR ? BuiltInStringId.STRING_ID_101 : BuiltInStringId.STRING_ID_102;

    /// <summary>How dates and times are written: as the game's language has it, before that as the device has it.</summary>
    public static CultureInfo GetCurrentCulture() =>
        LocalizeManager.Instance.IsInitialized ? LocalizeManager.Instance.CurrentCultureInfo! : Device.Culture;
}
