using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>Skills are pictures, not objects: a burst of their element that fills the slot, with a bright glyph in front.</summary>
public static class SkillTile
{
    sealed record Element(string Glow, string Body, string Edge, string Glyph);
    static readonly Dictionary<string, Element> Elements = new()
    {
        ["fire"] = new("FFD24A", "E8481E", "5A0F2A", "FFFFFF FFF0A0 FF9A2E"),
        ["ice"] = new("D8FBFF", "3E9CF0", "172A78",
            "FFFFFF E8FBFF 8AD0FF"),
        ["storm"] = new("FFF6A8", "6A58E8", "1E1560", "FFFFFF FFF4A0 FFC23A"),
        ["nature"] = new("E4FF9A", "3AA84A", "0E3E3C",
            "FFFFFF F4FFC8 A8EC5A"),
        ["poison"] = new("D6FF5A", "7A3AB8", "2A1050", "FFFFFF E8FFA0 9AE84A"),
        ["light"] = new("FFFFFF", "F2B23A", "7A3A1A",
            "FFFFFF FFFBE0 FFE08A"),
        ["dark"] = new("F08AE8", "5A2A9A", "160A34", "FFFFFF F8D8FF C87AF0"),
        ["steel"] = new("F0F6FF", "5A78B8", "1C2450",
            "FFFFFF F2F6FF A8BCE4"),
        ["wind"] = new("E8FFF4", "2AB0A0", "0E3C5A", "FFFFFF ECFFF8 8AECD0"),
        ["earth"] = new("FFE0A0", "A8683A", "3C1E22",
            "FFFFFF FFF0D0 F0BC78"),
        ["arcane"] = new("FFD0F4", "C03AA8", "3A0E5A", "FFFFFF FFE8FA FF9AE0"),
        ["war"] = new("FFE6A0", "C8324A", "3E0E2E",
            "FFFFFF FFF0C8 FFC05A"),
    };

    public static void Paint(SKCanvas canvas, string element, IconLayer[] layers)
    {
        var e = Elements[element];
        var (glow, body, edge) = (Hex(e.Glow), Hex(e.Body), Hex(e.Edge));
        using var tile = new SKRoundRect(new(0, 0, 512, 512), 64);
        canvas.ClipRoundRect(tile, SKClipOperation.Intersect, true);
        canvas.DrawRect(0, 0, 512, 512, Solid(SKShader.CreateRadialGradient(new(230, 220), 380, [Mix(body, glow, .55f), body, edge],
            [0, .45f, 1],
            SKShaderTileMode.Clamp)));
        Streaks(canvas, glow, layers[0].Glyph);
        foreach (var layer in layers) Front(canvas, layer, e, glow, edge);
        canvas.DrawRect(0, 0, 512, 512, Solid(Downwards(300, 512, edge.A(0), edge.A(.45f))));
    }

    /// <summary>Light bursting from behind the glyph; its name seeds the pattern, so that no two tiles are alike.</summary>
    static void Streaks(SKCanvas canvas, SKColor glow, string glyph)
    {
        var random = new Random(glyph.Sum(ch => ch * 31));
        for (int i = 0; i < 18; i++)
        {
            float turn = i * 20 + random.Next(14), width = 6 + random.Next(26), from = 60 + random.Next(90);
            canvas.Save();
            canvas.Translate(250, 250);
            canvas.RotateDegrees(turn);
            using var ray = new SKPath();
            ray.MoveTo(from, 0);
            ray.LineTo(420, -width);
            ray.LineTo(420, width);
            ray.Close();
            canvas.DrawPath(ray, Solid(glow.A(.10f + .16f * (float)random.NextDouble())));
            canvas.Restore();
        }
        canvas.DrawCircle(250, 246, 150, Solid(glow.A(.55f)).Blur(52));
    }

    static void Front(SKCanvas canvas, IconLayer layer, Element e, SKColor glow, SKColor edge)
    {
        var tones = e.Glyph.Split(' ').Select(t => Hex(t)).ToArray();
        canvas.Save();
        canvas.Translate(layer.X, layer.Y);
        canvas.RotateDegrees(layer.Turn);
        canvas.Scale(layer.Scale * .92f);
        canvas.Translate(-256, -252);
        var regions = IconPainter.Fitted(layer.Glyph);
        using var shape = new SKPath { FillType = SKPathFillType.EvenOdd };
        foreach (var r in regions) shape.AddPath(r.Contour);
        canvas.DrawPath(shape, Stroke(glow.A(.8f), 46).Blur(16));
        canvas.DrawPath(shape, Stroke(Mix(edge, Icons.Ink, .5f), 30));
        canvas.Save();
        canvas.Translate(5, 9);
        canvas.DrawPath(shape, Solid(Mix(edge, Icons.Ink, .5f)));
        canvas.Restore();
        canvas.DrawPath(shape, Solid(Lit(0, 40, 0, 470, tones)));
        canvas.Restore();
    }
}
