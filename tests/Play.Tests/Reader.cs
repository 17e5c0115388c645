using System.Text.RegularExpressions;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Play.Tests;

/// <summary>Understands the language of the game and no other one: looks at everything on the screen but news and what players wrote, and keeps what it could not read.</summary>
internal sealed partial class Reader
{
    /// <summary>In which somebody ends his sentence in the old language.</summary>
    private const double Moment = 3;

    /// <summary>The same everywhere, and how English tells times.</summary>
    private static readonly string[] signs = ["KB", "MB", "LV", "VS", "AA", "AAA", "SSS", "AM", "PM", "Filipino"];

    private static (LANGUAGE_TYPE Language, Dictionary<string, string> Words) english = (LANGUAGE_TYPE.EN, []);

    private readonly HashSet<string> read = [];
    private HashSet<string> words = [];
    private LANGUAGE_TYPE language;
    private bool hasAllWords;
    private double begin;

    public SortedSet<string> Unreadable { get; } = [];

    /// <summary>All texts that the game has, each in all languages.</summary>
    public static IEnumerable<TextRow> Texts => [.. TableManager.Instance.BuiltInStringTableData?.Infos ?? [], .. TableManager.Instance.StringTableData?.Infos ?? []];

    /// <summary>What stands there in the language of the game, for who looks for English words.</summary>
    public static string ToEnglish(string text)
    {
        if (GameOptionUtil.Language == LANGUAGE_TYPE.EN)
            return text;
        if (english.Language != GameOptionUtil.Language)
            english = (GameOptionUtil.Language, Texts.DistinctBy(static row => row.ToText(GameOptionUtil.Language))
                .ToDictionary(static row => row.ToText(GameOptionUtil.Language), static row => row.english));
        return english.Words.GetValueOrDefault(text, text);
    }

    public void Look()
    {
        if (words.Count > 0 && language != GameOptionUtil.Language)
            begin = Clock.Now + Moment;
        if (!hasAllWords || language != GameOptionUtil.Language)
            Learn();
        if (Clock.Now < begin)
            return;
        foreach (var text in Player.FindAll<RichText>())
        {
            if (text.Owner.ActiveInHierarchy && !text.IsLiteral && text.Owner.GetAbove<UiNoticePopupWindow>() is null
                && read.Add(text.Text) && !CanRead(text.Text))
                Unreadable.Add($"{text.Owner.GetAbove<UiBaseWindow>()?.GetType().Name ?? text.Owner.Name}: {text.Text}");
        }
    }

    private void Learn()
    {
        language = GameOptionUtil.Language;
        hasAllWords = TableManager.Instance.StringTableData is not null;
        words = [.. Texts.SelectMany(text => Words(text.ToText(language))), .. Enumerable.Range(0, Companions.Population).Select(Companions.NameOf),
            .. LocalizeUtil.GetCurrentCulture().DateTimeFormat.MonthNames.SelectMany(Words), .. signs];
        read.Clear();
    }

    /// <summary>What somebody says appears letter by letter.</summary>
    private bool CanRead(string text) => text == UserManager.Instance.PlayerData?.name || Words(text).All(word => words.Contains(word)
        || text.EndsWith(word, StringComparison.Ordinal) && words.Any(known => known.StartsWith(word, StringComparison.Ordinal)));

    /// <summary>Letters without those of the own script, where every word is written together. A single one is a unit or a key.</summary>
    private IEnumerable<string> Words(string text) =>
        Word().Matches(Tag().Replace(text, "")).Select(static word => word.Value).Where(word => !IsOwnScript(word[0]));

    private bool IsOwnScript(char letter) => language switch
    {
        LANGUAGE_TYPE.KR => letter is >= '가' and <= '힣',
        LANGUAGE_TYPE.JP => letter is >= '\u3040' and <= '\u9fff',
        LANGUAGE_TYPE.CNT => letter is >= '\u4e00' and <= '\u9fff',
        _ => false,
    };

    [GeneratedRegex(@"<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"[A-Za-z\u00C0-\u024F\u0300-\u036F\u1E00-\u1EFF]{2,}|[\u3040-\u30FF\u4E00-\u9FFF]+|[가-힣]+")]
    private static partial Regex Word();
}
