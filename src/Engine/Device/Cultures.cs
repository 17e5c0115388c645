/*
 * Supplies the culture for a language name, from .NET where its culture data can be loaded and
 * from a table written here where a Linux system lacks the library. Prepare tests for the library;
 * if it is missing, it raises isWithoutLibrary, puts .NET into invariant mode and makes the user's
 * language the current culture. Find reads that flag on each call and turns to .NET or to Write.
 * Prepare must therefore run before Find and before anything that formats or compares by culture.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>
/// How languages write days, times and money. The system knows it; but some Linux systems lack the library for that, and .NET ends a
/// program there that asks. For those it is written down here, in the languages that make a difference to a game.
/// </summary>
public static partial class Cultures
{
    private static bool isWithoutLibrary;

    /// <summary>Prepares the cultures. It comes before everything else in a program: nearly everything asks for one.</summary>
    public static void Prepare()
    {
        // The system is tested first, so the native call is made on Linux alone.
        if (!OperatingSystem.IsLinux() || LoadLibrary() != 0)
            return;
        isWithoutLibrary = true;
        // .NET reads this switch once, when it first needs culture data, so setting it later
        // changes nothing. The flag must already be up for the next line, or Find would ask
        // GetCultureInfo.
        AppContext.SetSwitch("System.Globalization.Invariant", true);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = Find(NameOfUser());
    }

    /// <summary>
    /// GetCultureInfo returns a cached, read-only culture; Write builds a new one at each call for
    /// a language it knows.
    /// </summary>
    public static CultureInfo Find(string name) => isWithoutLibrary ? Write(name) : CultureInfo.GetCultureInfo(name);

    /// <summary>What .NET itself asks when it needs the first culture; 0 where there is none to be had.</summary>
    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int LoadLibrary();

    /// <summary>ko-KR, where the system says ko_KR.UTF-8.</summary>
    private static string NameOfUser()
    {
        // In order of precedence. An empty value counts as unset, so an empty LC_ALL lets LANG
        // through.
        string[] settings = ["LC_ALL", "LC_MESSAGES", "LANG"];
        var setting = settings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static value => value is { Length: > 0 }) ?? "";
        // Cuts off encoding and modifier: sr_RS@latin becomes sr-RS. C.UTF-8 becomes C, which
        // Write answers with the invariant culture.
        return setting.Split('.', '@')[0].Replace('_', '-');
    }

    /// <summary>
    /// The first part of the name decides, so en-GB gets the en-US arm; only Chinese looks at the
    /// second. The arm for CN and SG must stand before the open zh arm, which takes zh-HK and a
    /// bare zh. Braces after DateTimeFormat or NumberFormat change the new culture's own object and
    /// leave the rest as it was, while WithCommas replaces the whole number format. Its pattern 0
    /// puts the symbol in front, 3 behind after a space: 1234.5 becomes Rp1.234,50 for id, and 1234
    /// becomes 1.234 ₫ for vi.
    /// </summary>
    private static CultureInfo Write(string name) => name.Split('-') switch
    {
        ["ko", ..] => new CultureInfo("ko-KR")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "yyyy. M. d.",
                ShortTimePattern = "tt h:mm",
                AMDesignator = "오전",
                PMDesignator = "오후",
                DayNames = ["일요일", "월요일", "화요일", "수요일", "목요일", "금요일", "토요일"],
                AbbreviatedDayNames = ["일", "월", "화", "수", "목", "금", "토"],
            },
            NumberFormat = { CurrencySymbol = "₩", CurrencyDecimalDigits = 0 },
        },
        ["en", ..] => new CultureInfo("en-US")
        {
            DateTimeFormat = { ShortDatePattern = "M/d/yyyy", ShortTimePattern = "h:mm tt" },
            NumberFormat = { CurrencySymbol = "$" },
        },
        ["zh", "CN" or "SG", ..] => new CultureInfo("zh-CN")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "yyyy/M/d",
                DayNames = ["星期日", "星期一", "星期二", "星期三", "星期四", "星期五", "星期六"],
                AbbreviatedDayNames = ["周日", "周一", "周二", "周三", "周四", "周五", "周六"],
            },
            NumberFormat = { CurrencySymbol = "¥" },
        },
        ["zh", ..] => new CultureInfo("zh-TW")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "yyyy/M/d",
                ShortTimePattern = "tth:mm",
                AMDesignator = "上午",
                PMDesignator = "下午",
                DayNames = ["星期日", "星期一", "星期二", "星期三", "星期四", "星期五", "星期六"],
                AbbreviatedDayNames = ["週日", "週一", "週二", "週三", "週四", "週五", "週六"],
            },
            NumberFormat = { CurrencySymbol = "$" },
        },
        ["ja", ..] => new CultureInfo("ja-JP")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "yyyy/MM/dd",
                ShortTimePattern = "H:mm",
                DayNames = ["日曜日", "月曜日", "火曜日", "水曜日", "木曜日", "金曜日", "土曜日"],
                AbbreviatedDayNames = ["日", "月", "火", "水", "木", "金", "土"],
            },
            NumberFormat = { CurrencySymbol = "￥", CurrencyDecimalDigits = 0 },
        },
        ["id", ..] => new CultureInfo("id-ID")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "dd/MM/yyyy",
                ShortTimePattern = "HH.mm",
                TimeSeparator = ".",
                DayNames = ["Minggu", "Senin", "Selasa", "Rabu", "Kamis", "Jumat", "Sabtu"],
                AbbreviatedDayNames = ["Min", "Sen", "Sel", "Rab", "Kam", "Jum", "Sab"],
            },
            NumberFormat = WithCommas("Rp", currencyPattern: 0, currencyDigits: 2),
        },
        ["vi", ..] => new CultureInfo("vi-VN")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "dd/MM/yyyy",
                DayNames = ["Chủ Nhật", "Thứ Hai", "Thứ Ba", "Thứ Tư", "Thứ Năm", "Thứ Sáu", "Thứ Bảy"],
                AbbreviatedDayNames = ["CN", "Th 2", "Th 3", "Th 4", "Th 5", "Th 6", "Th 7"],
            },
            NumberFormat = WithCommas("₫", currencyPattern: 3, currencyDigits: 0),
        },
        ["fil", ..] => new CultureInfo("fil-PH")
        {
            DateTimeFormat =
            {
                ShortDatePattern = "M/d/yyyy",
                ShortTimePattern = "h:mm tt",
                DayNames = ["Linggo", "Lunes", "Martes", "Miyerkules", "Huwebes", "Biyernes", "Sabado"],
                AbbreviatedDayNames = ["Lin", "Lun", "Mar", "Miy", "Huw", "Biy", "Sab"],
            },
            NumberFormat = { CurrencySymbol = "₱" },
        },
        _ => CultureInfo.InvariantCulture,
    };

    /// <summary>Numbers as in 1.234,5 where others write 1,234.5.</summary>
    private static NumberFormatInfo WithCommas(string currency, int currencyPattern, int currencyDigits) => new()
    {
        NumberDecimalSeparator = ",",
        NumberGroupSeparator = ".",
        PercentDecimalSeparator = ",",
        PercentGroupSeparator = ".",
        CurrencyDecimalSeparator = ",",
        CurrencyGroupSeparator = ".",
        CurrencySymbol = currency,
        CurrencyPositivePattern = currencyPattern,
        CurrencyDecimalDigits = currencyDigits,
    };
}
