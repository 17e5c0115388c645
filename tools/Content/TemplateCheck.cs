using System.Text;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>Names what is wrong in the templates, with the classes, pictures and texts that the game has now.</summary>
public static class TemplateCheck
{
    /// <summary>A text needs room in each of them. The one that is left out says everything in English.</summary>
    private static readonly LANGUAGE_TYPE[] languages =
        [.. Enum.GetValues<LANGUAGE_TYPE>().Where(static language => language is < LANGUAGE_TYPE.MAX and not LANGUAGE_TYPE.CNS)];

    private static readonly StringTable texts = new();

    /// <summary>Lines like the compiler's, in the files that authors write.</summary>
    public static List<string> Run(string content)
    {
        Assets.Mount(content);
        Assets.Mount(Path.Combine(content, "server", TablePart.Bundle + "_0_ab"), ResourceManager.Root);
        ComponentTypes.Add(typeof(TableManager).Assembly);
        if (Assets.Open($"{TablePart.Bundle}/String.asset") is { } rows)
        {
            using var reader = new StreamReader(rows);
            texts.Read(reader.ReadToEnd());
        }
        Templates.HasText = static id => FindText(id) is not null;
        var tables = new Tables();
        var marks = new HashSet<string>();
        var findings = new List<string>();
        foreach (var language in languages)
        {
            LanguageFonts.Use(language);
            Templates.BindText = (label, id) => label.Text = FindText(id)!.ToText(language)!;
            var shown = new ShownTexts(tables, id => FindText(id)?.ToText(language));
            findings.AddRange(TemplateChecker.CheckAll(screen =>
            {
                marks.UnionWith(screen.GetAllBelow<UiNotifyTarget>().Select(static mark => $"{mark.NotificationType}"));
                findings.AddRange(shown.FindFaults(screen));
            }));
        }
        return
        [
            .. findings.Distinct().Select(static finding => $"{Repository.PathOf("content")}/{finding}"),
            .. FindLostGoals(tables, marks),
            .. FindForeignLetters(),
        ];
    }

    /// <summary>A mission or guide leads the player to a button: some template has to carry its mark.</summary>
    private static IEnumerable<string> FindLostGoals(Tables tables, HashSet<string> marks)
    {
        // These buttons get theirs from tables while the game runs.
        marks.UnionWith(tables["DungeonGroup"].Rows.Select(static row => row["noti_type"]));
        marks.UnionWith(tables["StatEnhance"].Rows.Index().Select(static row => $"{UI_NOTIFICATION_TYPE.BUTTON_STAT_ENHANCE_ATK + row.Index}"));
        return from goals in ((string Table, string Column)[])[("Tutorial", "target_noti"), ("TutorialInfinity", "target_noti"), ("ContentsGuide", "noti_type")]
               from row in tables[goals.Table].Rows
               where row[goals.Column].Length > 0 && !marks.Contains(row[goals.Column])
               select $"{Repository.PathOf(row.Place)}: error: no button carries {row[goals.Column]}";
    }

    /// <summary>Other languages' fonts help out, but in the middle of a word that looks like a mistake.</summary>
    private static IEnumerable<string> FindForeignLetters() =>
        from language in languages
        from row in texts.Infos.Concat<TextRow>(TableManager.Instance.BuiltInStringTableData!.Infos)
        where row.korean != row.english   // languages say their own names
        from letter in row.ToText(language)!.EnumerateRunes()
        where Rune.IsLetter(letter) && !LanguageFonts.Covers(language, letter.Value)
        select $"{Repository.PathOf("content")}/languages: error: {language} has no '{letter}' in its fonts: \"{row.ToText(language)}\"";

    private static TextRow? FindText(int id) =>
        (TextRow?)TableManager.Instance.BuiltInStringTableData?.FindData(id) ?? texts.FindData(id);
}
