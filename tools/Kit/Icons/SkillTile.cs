/*
 * Paints a skill's picture on a tile of 512 by 512 units. Paint looks up the three colours of an
 * element, clips the canvas to the rounded tile, then lays down a gradient, Rays and the layers in
 * their given order, so that later ones cover earlier ones. A layer whose glyph starts with `~`
 * goes to Light, any other to Thing; both take their contours from IconPainter.Fitted. A shade
 * over the lower part comes last and darkens the layers too.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>
/// Skills are pictures that fill their slot: a burst of their element, light in the shape of a glyph (its name begins with `~`), and
/// the thing that does it, painted like all other icons.
/// </summary>
public static class SkillTile
{
    private const float Size = 512, Middle = Size / 2, Outline = 30;

    private sealed record Element(SKColor Glow, SKColor Body, SKColor Edge);

    /// <summary>
    /// Each line is a name and three colours, in the order of Element. A repeated name or a missing
    /// colour throws when the class is first used.
    /// </summary>
    private static readonly Dictionary<string, Element> elements = """
        fire   FFC83A D8401C 4A0A26
        ice    B8F4FF 2E84E4 12206A
        storm  FFF08A 5648D8 18104E
        nature DCFF7A 2E9A48 0A3434
        poison C8FF4A 6A2EA8 240C46
        light  FFF6C0 E89A26 6A2E14
        dark   E88AFF 4C2290 120830
        steel  E0F0FF 4A68A8 161E48
        wind   C0FFEC 1E9C92 0A3050
        earth  FFD880 94582E 341820
        arcane FFB0F0 B02E9C 340A52
        war    FFC06A B82840 360A28
        """.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(words => words[0], words => new Element(Hex(words[1]), Hex(words[2]), Hex(words[3])));

    /// <summary>
    /// The name is that of an element, and an unknown one throws. The rounded clip stays on the
    /// canvas afterwards, so a caller who draws on must save and restore around this call.
    /// </summary>
    public static void Paint(SKCanvas canvas, string name, IconLayer[] layers)
    {
        var element = elements[name];
        using var tile = new SKRoundRect(new(0, 0, Size, Size), 64);
        canvas.ClipRoundRect(tile, SKClipOperation.Intersect, true);
        canvas.DrawRect(0, 0, Size, Size, Solid(SKShader.CreateRadialGradient(new(236, 226), 370,
            [Mix(element.Body, element.Glow, .3f), element.Body, element.Edge], [0, .45f, 1], SKShaderTileMode.Clamp)));
        // The seed comes from the letters of the glyph names alone, so a skill gets the same rays
        // in every run. Renaming a glyph changes them; reordering layers does not.
        Rays(canvas, element.Glow, seed: layers.Sum(layer => layer.Glyph.Sum(letter => letter * 31)));
        foreach (var layer in layers)
        {
            // Points pass through these steps from the last to the first: the glyph's middle moves
            // to the origin, is scaled and turned there, and lands on X, Y.
            canvas.Save();
            canvas.Translate(layer.X, layer.Y);
            canvas.RotateDegrees(layer.Turn);
            canvas.Scale(layer.Scale);
            canvas.Translate(-Middle, -Middle);
            if (layer.Glyph[0] == '~')
                Light(canvas, layer, element);
            else
                Thing(canvas, layer, element);
            canvas.Restore();
        }
        canvas.DrawRect(0, 0, Size, Size, Solid(Downwards(330, Size, element.Edge.A(0), element.Edge.A(.4f))));
    }

    /// <summary>Light bursting from the middle, in another pattern for each skill.</summary>
    private static void Rays(SKCanvas canvas, SKColor glow, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < 18; i++)
        {
            // Rays start 20 degrees apart and shift by 0 to 13, so they keep their order. Adding
            // or swapping a random call changes the pattern of all skills.
            float turn = i * 20 + random.Next(14), width = 6 + random.Next(26), from = 60 + random.Next(90);
            canvas.Save();
            canvas.Translate(Middle, Middle);
            canvas.RotateDegrees(turn);
            using var ray = new SKPath();
            // The far end lies at 420, beyond the tile's corners at about 362, so its straight
            // edge is cut off.
            ray.AddPoly([new(from, 0), new(420, -width), new(420, width)]);
            canvas.DrawPath(ray, Solid(glow.A(.08f + .14f * random.NextSingle())));
            canvas.Restore();
        }
    }

    /// <summary>Fire, lightning, the trail of a blade: white inside, the element's colour outside, no line round it.</summary>
    private static void Light(SKCanvas canvas, IconLayer layer, Element element)
    {
        var colour = layer.Material == "" ? element.Glow : Material.Of(layer.Material).Light;
        // All contours share one even-odd path, so a contour inside another leaves a hole.
        using var shape = new SKPath { FillType = SKPathFillType.EvenOdd };
        foreach (var region in IconPainter.Fitted(layer.Glyph[1..]))
            shape.AddPath(region.Contour);
        canvas.DrawPath(shape, Stroke(element.Edge.A(.55f), 30).Blur(12));
        canvas.DrawPath(shape, Stroke(colour.A(.85f), 16).Blur(9));
        canvas.DrawPath(shape, Solid(colour));
        // Inside the clip the blurred strokes can only spread inwards from the contour, which
        // leaves the white core in the wide parts.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawPath(shape, Solid(SKColors.White));
        canvas.DrawPath(shape, Stroke(colour, 26).Blur(9));
        canvas.DrawPath(shape, Stroke(Mix(colour, element.Body, .35f), 7).Blur(2));
        canvas.Restore();
    }

    private static void Thing(SKCanvas canvas, IconLayer layer, Element element)
    {
        using var halo = new SKPath();
        foreach (var region in IconPainter.Fitted(layer.Glyph).Where(region => region.Depth == 0))
            halo.AddPath(region.Contour);
        canvas.DrawPath(halo, Stroke(element.Edge.A(.7f), 60).Blur(18));
        // The canvas is already scaled, so the line is widened to keep small layers from looking
        // thin: at scale .64 it is 37.5 here and 24 on the tile. The cap of 1.7 takes over below a
        // scale of about .35.
        IconPainter.PaintLayer(canvas, layer, Outline * MathF.Min(1.7f, 1 / MathF.Sqrt(layer.Scale)), shadow: false);
    }
}
