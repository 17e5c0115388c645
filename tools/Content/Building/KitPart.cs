/*
 * Builds two atlases, "kit" from the window pieces and "icons" from icons and outlines. Both send
 * each sprite through WithSecondNames, so a picture can be found under several names.
 */
using Quellmoor.Kit;

namespace Quellmoor.Content;

/// <summary>What windows are made of: frames, buttons, bars; and the icons.</summary>
public static class KitPart
{
    private const int IconUnits = 128, IconPixels = 192;

    public static void BuildPieces(string folder)
    {
        var atlas = new Atlas();
        foreach (var piece in Pieces.All)
        {
            atlas.Add(WithSecondNames(new Sprite(piece.Name, piece.Picture, Piece.Density)
            {
                Bleed = Sides.All(piece.Bleed),
                Slice = ToSides(piece.Slice),
                Padding = ToSides(piece.Padding),
            }));
        }
        atlas.Write(folder, "kit");
    }

    public static void BuildIcons(string folder)
    {
        // Icons are painted in parallel, but AsSequential ends that: outlines are painted one by
        // one as the loop reaches them. The cast keeps 192 / 128 at 1.5 instead of 1.
        var icons = Icons.Names.AsParallel().AsOrdered()
            .Select(name => new Sprite(name, Icons.Paint(name, IconPixels), (float)IconPixels / IconUnits));
        var outlines = Icons.Places.Select(name => new Sprite($"place_{name}", Icons.PaintOutline(name, IconPixels), (float)IconPixels / IconUnits));
        var atlas = new Atlas();
        foreach (var icon in icons.AsSequential().Concat(outlines))
            atlas.Add(WithSecondNames(icon));
        atlas.Write(folder, "icons");
    }

    /// <summary>
    /// The copies share one bitmap, so Atlas stores it once and only adds a line for each name.
    /// </summary>
    private static Sprite[] WithSecondNames(Sprite sprite) =>
        [sprite, .. SecondNames.Of(sprite.Name).Select(name => sprite with { Name = name })];

    private static Sides ToSides(Edges edges) => new(edges.Left, edges.Top, edges.Right, edges.Bottom);
}
