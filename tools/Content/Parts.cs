namespace Quellmoor.Content;

/// <summary>All parts of the content, the slowest first.</summary>
public static class Parts
{
    private const string Packages = "tools/Packages/package-lock.json", Building = "tools/Content/Building";

    public static readonly Part[] All =
    [
        new("scenes", ["tools/Scenes", "tools/Characters/Drawing", Building], ScenePart.BuildScenes),
        new("stills", ["tools/Scenes", "tools/Characters", Building, Packages], ScenePart.BuildStills),
        new("figures", ["tools/Characters", Building], FigurePart.BuildFigures),
        new("cards", ["tools/Characters", Building], FigurePart.BuildCards),
        new("icons", ["tools/Kit", Building, Packages], KitPart.BuildIcons),
        new("kit", ["tools/Kit", Building, Packages], KitPart.BuildPieces),
        new("fonts", [Building, Packages], FontPart.Build),
        new("written", ["content", Building], WrittenPart.Build),
    ];
}
