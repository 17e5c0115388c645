using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The languages of the game.</summary>
public enum LANGUAGE_TYPE
{
    KR, EN, CNS, CNT, JP, ID, VN, PH, MAX,
}

/// <summary>Every text that a player reads, by its number, in the chosen language.</summary>
public static class LocalizeUtil
{
    /// <summary>Nothing for 0; the number itself where there is no such text.</summary>
    public static string GetText(int idx)
    {
        if (idx == 0)
            return "";
        var tables = TableManager.Instance;
        TextRow? row = tables.BuiltInStringTableData?.FindData(idx);
        row ??= tables.StringTableData?.FindData(idx);
        return row == null ? $"[{idx}]" : ToText(row, GameOptionUtil.Language);
    }

    public static string Format(int idx, params object[] values) => string.Format(CultureInfo.InvariantCulture, GetText(idx), values);

    private static string ToText(TextRow row, LANGUAGE_TYPE language) => language switch
    {
        LANGUAGE_TYPE.KR => row.korean,
        LANGUAGE_TYPE.CNT => row.chinese_traditional,
        LANGUAGE_TYPE.JP => row.japaneses,
        LANGUAGE_TYPE.ID => row.indonesian,
        LANGUAGE_TYPE.VN => row.vietnamese,
        LANGUAGE_TYPE.PH => row.filipino,
        _ => row.english,
    };
}
