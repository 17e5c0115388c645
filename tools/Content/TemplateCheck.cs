using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>Names what is wrong in the templates, with the classes, pictures and texts that the game has now.</summary>
public static class TemplateCheck
{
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
        Templates.BindText = static (label, id) => label.Text = LongestOf(FindText(id)!);
        var marks = new HashSet<string>();
        var findings = TemplateChecker.CheckAll(screen => marks.UnionWith(screen.GetAllBelow<UiNotifyTarget>().Select(static mark => $"{mark.NotificationType}")));
        return [.. findings.Select(static finding => $"{Repository.PathOf("content")}/{finding}"), .. FindLostGoals(new Tables(), marks)];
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

    private static TextRow? FindText(int id) =>
        (TextRow?)TableManager.Instance.BuiltInStringTableData?.FindData(id) ?? texts.FindData(id);

    /// <summary>What has room in this language has room in all.</summary>
    private static string LongestOf(TextRow row)
    {
        var longest = "";
        for (var language = (LANGUAGE_TYPE)0; language < LANGUAGE_TYPE.MAX; language++)
        {
            if (row.ToText(language) is { } text && text.Length > longest.Length)
                longest = text;
        }
        return longest;
    }
}
