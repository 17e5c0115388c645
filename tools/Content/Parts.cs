/*
 * Lists the parts that make up the content, each with the repository paths that decide its result
 * and the method that writes it. The helpers below the list turn short names into such paths, so a
 * part names the code that builds it beside its drawings, sounds or tables.
 */
namespace Quellmoor.Content;

/// <summary>All parts of the content, the slowest first.</summary>
public static class Parts
{
    private const string Drawing = "tools/Drawing", Packages = "tools/Packages/package-lock.json";

    /// <summary>
    /// Parts may share a source, and a change there concerns each of them: FigurePart.cs stands
    /// under figures, cards and costumes. A new file that a build method relies on belongs in the
    /// list of its part.
    /// </summary>
    public static readonly Part[] All =
    [
        new("music", [.. Sounds("Audio", "Instruments", "Music", "Songs"), Packages], SoundPart.BuildMusic),
        new("effects", [.. Sounds("Audio", "Instruments", "Music", "Effects"), Packages], SoundPart.BuildEffects),
        new("scenes", ["tools/Scenes", Drawing, .. Building("ScenePart", "PictureIndex", "WebP")], ScenePart.BuildScenes),
        new("stills", ["tools/Scenes", "tools/Characters", Drawing, .. Building("ScenePart", "PictureIndex", "WebP"), Packages], ScenePart.BuildStills),
        new("figures", ["tools/Characters", "tools/Scenes/Stills", Drawing, .. Atlases("FigurePart")], FigurePart.BuildFigures),
        new("cards", ["tools/Characters", Drawing, .. Atlases("FigurePart")], FigurePart.BuildCards),
        new("costumes", ["tools/Characters", Drawing, .. Atlases("FigurePart")], FigurePart.BuildCostumes),
        new("icons", ["tools/Kit", Drawing, .. Atlases("KitPart"), Packages], KitPart.BuildIcons),
        new("kit", ["tools/Kit", Drawing, .. Atlases("KitPart"), Packages], KitPart.BuildPieces),
        new("fonts", [.. Building("FontPart"), Packages], FontPart.Build),
        new("tables",
            ["content/tables", "content/languages", GuideFiles.Folder, "tools/Content/Tables", "src/Game/Data", .. Building("TablePart", "GuideFiles", "BundleFile")],
            TablePart.Build),
        new("written", ["content", .. Building("WrittenPart")], WrittenPart.Build),
    ];

    /// <summary>
    /// Atlases("KitPart") gives five paths: KitPart.cs and the four files that parts with an atlas
    /// have in common.
    /// </summary>
    private static string[] Atlases(string part) => Building(part, "Atlas", "Packer", "Sprite", "WebP");

    private static string[] Building(params string[] files) => [.. files.Select(file => $"tools/Content/Building/{file}.cs")];

    /// <summary>
    /// Sounds("Audio", "Music") gives tools/Sounds/Audio, tools/Sounds/Music and, last, the path of
    /// SoundPart.cs.
    /// </summary>
    private static string[] Sounds(params string[] folders) =>
        [.. folders.Select(folder => $"tools/Sounds/{folder}"), .. Building("SoundPart")];
}
