/*
 * Lays glyphs out on a grid, each cell with the name, the region count and the regions in colours
 * of their own. The numbers drawn on them are positions in the list from Glyph.Regions, so they
 * hold for recipes only while that order stays the same.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>A page of glyphs with numbered regions: what one looks at to write a new icon recipe.</summary>
public static class GlyphMap
{
    const int Columns = 8, Cell = 240, Most = 30;

    public static SKImage Draw(IReadOnlyList<string> glyphs)
    {
        using var small = new SKFont(Fonts.Latin, 15);
        // Rows are rounded up: 9 glyphs give (9 + 7) / 8 = 2 rows, 480 high.
        return Pictures.Render(Columns * Cell, (glyphs.Count + Columns - 1) / Columns * Cell, canvas =>
        {
            canvas.Clear(Hex("#282832"));
            for (int i = 0; i < glyphs.Count; i++)
            {
                canvas.Save();
                canvas.Translate(i % Columns * Cell, i / Columns * Cell);
                DrawGlyph(canvas, glyphs[i], small);
                canvas.Restore();
            }
        });
    }

    static void DrawGlyph(SKCanvas canvas, string glyph, SKFont font)
    {
        const float scale = (Cell - 30) / 512f;
        var regions = Glyph.Regions(glyph);
        canvas.DrawText($"{glyph} {regions.Count}", 8, 18, font, Solid(SKColors.White));
        canvas.Translate(10, 24);
        canvas.Save();
        canvas.Scale(scale);
        // The list runs from large to small, so holes and inner parts land on top of what
        // surrounds them.
        for (int k = 0; k < regions.Count; k++)
            canvas.DrawPath(regions[k].Contour, Solid(Colour(k, Filled(regions[k]))));
        canvas.Restore();
        // Regions from number 30 on are painted but not labelled. The scale is undone by now to
        // keep the font size, so each position is multiplied by it.
        for (int k = 0; k < Math.Min(regions.Count, Most); k++)
        {
            using var measure = new SKPathMeasure(regions[k].Contour);
            measure.GetPosition(measure.Length * .12f, out var at);
            canvas.DrawText($"{k}", at.X * scale, at.Y * scale, font, Stroke(SKColors.Black, 4));
            canvas.DrawText($"{k}", at.X * scale, at.Y * scale, font, Solid(Filled(regions[k]) ? SKColors.White : SKColors.Yellow));
        }
    }

    static bool Filled(Region r) => r.Depth % 2 == 0;

    /// <summary>
    /// Hues step by 67 degrees and wrap: number 6 gives 402 % 360 = 42. Holes are duller and
    /// darker.
    /// </summary>
    static SKColor Colour(int number, bool solid) => SKColor.FromHsl(number * 67 % 360, solid ? 75 : 30, solid ? 62 : 25);
}
