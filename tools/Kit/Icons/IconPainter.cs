using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>
/// Paints recipes: every region gets a material of three tones, the light comes from the top left, one ink line runs round the whole.
/// </summary>
public static class IconPainter
{
    private const float Size = 512, Fill = 424, Outline = 42;   // the glyph's longer side; the line round it, half of which lies inside
    private static readonly SKColor ink = Icons.Ink;
    private static readonly SKColor pale = Hex("#A9B6F6");

    public static SKBitmap Paint(IconRecipe recipe, int pixels) => Pictures.Draw(pixels, pixels, canvas =>
    {
        canvas.Scale(pixels / Size);
        if (recipe.Tile is { } tile) { SkillTile.Paint(canvas, tile, recipe.Layers); return; }
        foreach (var layer in recipe.Layers)
        {
            canvas.Save();
            canvas.Translate(layer.X, layer.Y);
            canvas.RotateDegrees(layer.Turn);
            canvas.Scale(layer.Scale);
            canvas.Translate(-Size / 2, -Size / 2);
            // a small layer keeps a line that can be seen
            PaintLayer(canvas, layer, Outline * MathF.Min(1.7f, 1 / MathF.Sqrt(layer.Scale)), shadow: layer == recipe.Layers[0]);
            canvas.Restore();
        }
    });

    /// <summary>Its lines alone, pale, as a place shows what belongs there.</summary>
    public static SKBitmap PaintOutline(IconRecipe recipe, int pixels) => Pictures.Draw(pixels, pixels, canvas =>
    {
        canvas.Scale(pixels / Size);
        foreach (var region in Fitted(recipe.Layers[0].Glyph))
        {
            if (region.Depth == 0)
                canvas.DrawPath(region.Contour, Solid(pale.A(.16f)));
            canvas.DrawPath(region.Contour, Stroke(pale.A(region.Depth == 0 ? .8f : .45f), region.Depth == 0 ? 18 : 11));
        }
    });

    public static void PaintLayer(SKCanvas canvas, IconLayer layer, float outline, bool shadow)
    {
        var regions = Fitted(layer.Glyph);
        using var silhouette = new SKPath();
        foreach (var r in regions.Where(r => r.Depth == 0))
            silhouette.AddPath(r.Contour);
        if (shadow)
        {
            canvas.Save();
            canvas.Translate(0, 12);
            canvas.DrawPath(silhouette, Stroke(ink.A(.45f), outline - 2).Blur(7));
            canvas.Restore();
        }
        // the ink also fills the gaps between the parts
        canvas.DrawPath(silhouette, Stroke(ink, outline));
        canvas.DrawPath(silhouette, Solid(ink));
        for (int i = 0; i < regions.Count; i++)
        {
            var r = regions[i];
            bool hole = r.Depth % 2 == 1;
            var own = layer.Exceptions.GetValueOrDefault(i);
            if (hole && own is null)
            {
                var around = Material.Of(layer.Exceptions.GetValueOrDefault(r.Parent) ?? layer.Material);
                canvas.DrawPath(r.Contour, Solid(Mix(around.Shade, ink, .62f)));
            }
            else
                PaintRegion(canvas, r, Material.Of(own ?? layer.Material), hole);
        }
    }

    /// <summary>The glyph's regions, enlarged to fill the icon and centred a little high, because the shadow adds weight below.</summary>
    public static List<Region> Fitted(string glyph)
    {
        var regions = OwnShapes.Has(glyph) ? OwnShapes.Regions(glyph) : Glyph.Regions(glyph);
        var box = regions.Where(r => r.Depth == 0).Select(r => r.Box).Aggregate(SKRect.Union);
        float k = Fill / MathF.Max(box.Width, box.Height);
        var place = SKMatrix.CreateScale(k, k).PostConcat(SKMatrix.CreateTranslation(256 - box.MidX * k, 252 - box.MidY * k));
        return [.. regions.Select(r =>
        {
            var path = new SKPath(r.Contour);
            path.Transform(place);
            return r with { Contour = path, Area = r.Area * k * k, Box = path.TightBounds };
        })];
    }

    private static void PaintRegion(SKCanvas canvas, Region r, Material m, bool sunk)
    {
        var (path, box) = (r.Contour, r.Box);
        float size = MathF.Sqrt(r.Area), edge = Math.Clamp(size * .07f, 3.5f, 15);
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        canvas.DrawRect(box, Solid(Lit(box.Left + box.Width * .2f, box.Top, box.Right - box.Width * .2f, box.Bottom,
            Mix(m.Light, m.Base, .45f), m.Base, Mix(m.Base, m.Shade, .6f))));
        // crisp shade on the far edges and crisp light on the near ones, as in cel painting
        Rim(canvas, path, -edge * .8f, -edge * 1.15f, m.Shade.A(.85f));
        Rim(canvas, path, edge * .5f, edge * .75f, sunk ? Mix(m.Shade, ink, .5f).A(.8f) : m.Light.A(.95f));
        if (size > 60)
            canvas.DrawOval(box.Left + box.Width * .34f, box.Top + box.Height * .26f, box.Width * .26f, box.Height * .17f,
                Solid(SKColors.White.A(.38f)).Blur(size * .06f));
        canvas.Restore();
    }

    /// <summary>Colours what the path does not share with itself moved by dx, dy.</summary>
    private static void Rim(SKCanvas canvas, SKPath path, float dx, float dy, SKColor colour)
    {
        using var moved = new SKPath(path);
        moved.Transform(SKMatrix.CreateTranslation(dx, dy));
        using var rim = path.Op(moved, SKPathOp.Difference);
        if (rim is not null)
            canvas.DrawPath(rim, Solid(colour));
    }
}
