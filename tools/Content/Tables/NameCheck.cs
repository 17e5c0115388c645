/*
 * Compares the names in the cells of all tables with what lies in the content folder, and returns
 * one line for each cell that names something missing. Run first collects sets of pictures,
 * figures, landscapes, sounds and movements, then goes through the cells and picks the set by the
 * column. Pictures, Figure and IsOneOf turn cells and columns into what can be looked up. A
 * missing name does not stop the run, but a missing folder or figures.json does, with an
 * exception.
 */
using System.Text.Json;

namespace Quellmoor.Content;

/// <summary>Finds the pictures, figures, landscapes and sounds that rows name and nobody has made.</summary>
public static class NameCheck
{
    /// <summary>
    /// Endings, as for the figures below: a column with something in front of one of these is
    /// checked, too. Sound and movement columns have to match in full.
    /// </summary>
    private static readonly string[] pictureColumns = ["icon_name", "character_name", "text_name", "banner_name", "bg_img", "image_tab"];
    private static readonly string[] figureColumns = ["prefab", "prefab_name", "file_name"];
    /// <summary>
    /// The spelling must be that of the rows, death_auido included, or the column goes unchecked.
    /// </summary>
    private static readonly string[] soundColumns = ["cast_sound", "death_auido", "bgm_name", "bgm_idx"];

    private static readonly string[] movementColumns = ["animation", "idle_animation_name"];

    /// <summary>
    /// The longer one stands first because Figure takes the first that fits: with "m_" in front,
    /// "m_raid_" would leave "raid_" on the name.
    /// </summary>
    private static readonly string[] uses = ["m_raid_", "m_"];

    private const string Place = "bg_name";

    /// <param name="content">The folder with the whole content.</param>
    public static List<string> Run(Tables tables, string content)
    {
        // The name is the second field of a sprite line, split at tabs. Upper and lower case count
        // as equal for pictures and sounds, but not for figures, landscapes and movements.
        var pictures = Directory.GetFiles(Path.Combine(content, "atlases"), "*.atlas").SelectMany(File.ReadLines)
            .Where(static line => line.StartsWith("sprite", StringComparison.Ordinal)).Select(static line => line.Split('\t')[1])
                .ToHashSet(StringComparer.OrdinalIgnoreCase);
        using var cast = JsonDocument.Parse(File.ReadAllText(Path.Combine(content, "figures", "figures.json")));
        // File names below ui count as figures as well, so a cell may name either.
        var figures = cast.RootElement.EnumerateArray().Select(static figure => figure.GetProperty("name").GetString()!)
            .Concat(NamesIn(Path.Combine(content, "ui"))).ToHashSet();
        // A scene folder is named in the rows with stage_ before it, a file of Scenery by its bare
        // name.
        var places = Directory.EnumerateDirectories(Path.Combine(content, "scenes")).Select(static scene => $"stage_{Path.GetFileName(scene)}")
            .Concat(NamesIn(Path.Combine(content, "ui", "Scenery"))).ToHashSet();
        var sounds = NamesIn(Path.Combine(content, "Sounds")).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var movements = Directory.EnumerateFiles(Path.Combine(content, "figures", "skeletons")).SelectMany(MovementsIn).ToHashSet();
        var faults = new List<string>();
        foreach (var (name, table) in tables.All)
        {
            foreach (var row in table.Rows)
            {
                foreach (var (column, cell) in row.Cells)
                {
                    if (cell.Length == 0 || column[0] == Table.Note)
                        continue;
                    // One hit is enough, with or without the atlas of the row in front. For a cell
                    // with {0} only the picture with 0 is looked for, not the further numbers.
                    if (IsOneOf(pictureColumns, column) && !Pictures(cell).Any(picture =>
                        pictures.Contains(picture) || pictures.Contains($"{row["atlas_name"]}/{picture}")))
                        faults.Add($"{row.Place}: {name}.{column}: there is no picture {cell}");
                    else if (IsOneOf(figureColumns, column) && !figures.Contains(Figure(cell)))
                        faults.Add($"{row.Place}: {name}.{column}: there is no figure {cell}");
                    else if (soundColumns.Contains(column) && !cell.Split(',').All(sounds.Contains))
                        faults.Add($"{row.Place}: {name}.{column}: there is no sound {cell}");
                    else if (movementColumns.Contains(column) && !cell.Split(',').All(movements.Contains))
                        faults.Add($"{row.Place}: {name}.{column}: nobody can move like {cell}");
                    else if (column == Place && !places.Contains(cell))
                        faults.Add($"{row.Place}: {name}.{column}: there is no landscape {cell}");
                }
            }
        }
        return faults;
    }

    private static string[] MovementsIn(string skeleton)
    {
        using var bones = JsonDocument.Parse(File.ReadAllText(skeleton));
        // Copied into an array before the document is disposed; a query handed out here would be
        // read too late.
        return [.. bones.RootElement.GetProperty("animations").EnumerateObject().Select(static movement => movement.Name)];
    }

    /// <summary>Some names stand for several pictures: on and off, or one for each number.</summary>
    private static IEnumerable<string> Pictures(string cell) => [cell, cell + "_on", cell.Replace("{0}", "0", StringComparison.Ordinal)];

    /// <summary>How a figure is used stands before its name.</summary>
    private static string Figure(string cell) =>
        uses.FirstOrDefault(use => cell.StartsWith(use, StringComparison.Ordinal)) is { } use ? cell[use.Length..] : cell;

    private static bool IsOneOf(string[] endings, string column) => Array.Exists(endings, ending => column.EndsWith(ending,
        StringComparison.Ordinal));

    /// <summary>
    /// Goes into subfolders and drops path and ending, so a cell names only the bare file, wherever
    /// it lies.
    /// </summary>
    private static IEnumerable<string> NamesIn(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(static file => Path.GetFileNameWithoutExtension(file));
}
