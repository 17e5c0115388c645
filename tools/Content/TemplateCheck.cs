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
        return TemplateChecker.CheckAll().ConvertAll(static finding => $"{Repository.PathOf("content")}/{finding}");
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
