using System.Text.Json;

namespace Quellmoor.Content;

/// <summary>Finds the pictures, figures and sounds that rows name and nobody has made.</summary>
public static class NameCheck
{
    private static readonly string[] pictureColumns = ["icon_name", "character_name", "text_name", "banner_name", "bg_img", "image_tab"];
    private static readonly string[] figureColumns = ["prefab", "prefab_name", "file_name"];
    private static readonly string[] soundColumns = ["cast_sound", "death_auido", "bgm_name", "bgm_idx"];

    /// <param name="content">The folder with the whole content.</param>
    public static List<string> Run(Tables tables, string content)
    {
        var pictures = Directory.GetFiles(Path.Combine(content, "atlases"), "*.atlas").SelectMany(File.ReadLines)
            .Where(static line => line.StartsWith("sprite", StringComparison.Ordinal)).Select(static line => line.Split('\t')[1])
                .ToHashSet(StringComparer.OrdinalIgnoreCase);
        using var cast = JsonDocument.Parse(File.ReadAllText(Path.Combine(content, "figures", "figures.json")));
        var figures = cast.RootElement.EnumerateArray().Select(static figure => figure.GetProperty("name").GetString()!)
            .Concat(NamesIn(Path.Combine(content, "ui"))).ToHashSet();
        var sounds = NamesIn(Path.Combine(content, "Sounds")).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var faults = new List<string>();
        foreach (var (name, table) in tables.All)
        {
            foreach (var row in table.Rows)
            {
                foreach (var (column, cell) in row.Cells)
                {
                    if (cell.Length == 0 || column[0] == Table.Note)
                        continue;
                    if (IsOneOf(pictureColumns, column) && !HasPicture(cell) && !HasPicture($"{row["atlas_name"]}/{cell}"))
                        faults.Add($"{row.Place}: {name}.{column}: there is no picture {cell}");
                    else if (IsOneOf(figureColumns, column) && !figures.Contains(FigureOf(cell)))
                        faults.Add($"{row.Place}: {name}.{column}: there is no figure {cell}");
                    else if (soundColumns.Contains(column) && !sounds.Contains(cell))
                        faults.Add($"{row.Place}: {name}.{column}: there is no sound {cell}");
                }
            }
        }
        return faults;

        // Some names get an ending in the game: a number, or whether the thing is lit.
        bool HasPicture(string name) => pictures.Contains(name.Replace("{0}", "0")) || pictures.Contains($"{name}_on");
    }

    /// <summary>Monsters bear a mark before the names of their figures, those of raids a longer one.</summary>
    private static string FigureOf(string name) =>
        name.StartsWith("m_raid_", StringComparison.Ordinal) ? name[7..] : name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name;

    private static bool IsOneOf(string[] endings, string column) =>
        Array.Exists(endings, ending => column.EndsWith(ending, StringComparison.Ordinal));

    private static IEnumerable<string> NamesIn(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(static file => Path.GetFileNameWithoutExtension(file));
}
