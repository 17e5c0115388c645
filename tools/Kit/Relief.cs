using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>How everything in the kit is modelled: ink line, metal rim lit from the top left, body with a lighter upper edge.</summary>
public static class Relief
{
    static readonly SKColor Ink = Palette.Ink;

    public static SKRect In(SKRect r, float by) => new(r.Left + by, r.Top + by, r.Right - by, r.Bottom - by);

    public static void Fill(this SKCanvas c, SKRect r, float radius, SKPaint paint)
    {
        using (paint)
            c.DrawRoundRect(r, Math.Max(0, radius), Math.Max(0, radius), paint);
    }

    public static void Fill(this SKCanvas c, SKRect r, float radius, params SKColor[] tones) =>
        c.Fill(r, radius, tones.Length == 1 ? Solid(tones[0]) : Solid(Downwards(r.Top, r.Bottom, tones)));

    /// <summary>A line just inside the edge that fades from the lit top to the bottom.</summary>
    public static void EdgeLight(this SKCanvas c, SKRect r, float radius, float width, float top, float bottom, float? reach = null)
    {
        var paint = Stroke(SKColors.White, width);
        paint.Shader = Downwards(r.Top, reach is { } h ? r.Top + h : r.Bottom, SKColors.White.A(top), SKColors.White.A(bottom));
        c.Fill(In(r, width / 2), radius - width / 2, paint);
    }

    public static void Shadow(this SKCanvas c, SKRect r, float radius, float drop, float soft, float strength)
    {
        r.Offset(0, drop);
        c.Fill(r, radius, Solid(Hex("120A2A").A(strength)).Blur(soft));
    }

    public static void Clipped(this SKCanvas c, SKRect r, float radius, Action draw)
    {
        c.Save();
        using var shape = new SKRoundRect(r, radius);
        c.ClipRoundRect(shape, SKClipOperation.Intersect, true);
        draw();
        c.Restore();
    }

    /// <summary>Ink, metal, ink, body. Returns the body's box.</summary>
    public static SKRect Frame(this SKCanvas c, SKRect r, float radius, SKColor[] metal, float rim, SKColor[] body, float ink = 4)
    {
        c.Fill(r, radius, Ink);
        var m = In(r, ink);
        c.Fill(m, radius - ink, Solid(Lit(m.Left, m.Top, m.Left + m.Width * .35f, m.Bottom, metal)));
        c.EdgeLight(m, radius - ink, 1.8f, .9f, .05f);
        var groove = In(m, rim);
        c.Fill(groove, radius - ink - rim, Ink);
        var b = In(groove, 2.5f);
        float inner = radius - ink - rim - 2.5f;
        c.Fill(b, inner, body);
        c.EdgeLight(b, inner, 3, .3f, 0, 40);
        return b;
    }

    /// <summary>A key that can be pressed: a lip below the face, gloss on its upper half. Pressed, the face sits lower and darker.</summary>
    public static void Key(this SKCanvas c, SKRect r, float radius, SKColor[] tones, float lip, bool down = false)
    {
        var (high, low, side) = (tones[0], tones[1], tones[2]);
        c.Shadow(r, radius, 5, 4, .38f);
        if (down)
        {
            r.Top += lip * .7f;
            lip *= .3f;
            (high, low) = (Mix(high, low, .6f), Mix(low, side, .35f));
        }
        c.Fill(r, radius, Ink);
        var body = In(r, 4);
        c.Fill(body, radius - 4, side);
        var face = new SKRect(body.Left, body.Top, body.Right, body.Bottom - lip);
        c.Fill(face, radius - 4, high, Mix(high, low, .45f), low);
        float half = face.Top + face.Height * .46f;
        c.Clipped(face, radius - 4, () => c.Fill(new(face.Left + 5, face.Top + 4, face.Right - 5, half), radius * .6f,
            SKColors.White.A(.46f),
            SKColors.White.A(.1f)));
        c.EdgeLight(face, radius - 4, 2.4f, .75f, .08f);
    }

    /// <summary>A cut stone in a setting, as in the corners of windows and high frames.</summary>
    public static void Stud(this SKCanvas c, float x, float y, float size, SKColor light, SKColor shade)
    {
        using var stone = new SKPath();
        stone.MoveTo(x, y - size);
        stone.LineTo(x + size, y);
        stone.LineTo(x, y + size);
        stone.LineTo(x - size, y);
        stone.Close();
        c.DrawPath(stone, Stroke(Ink, 7));
        c.DrawPath(stone, Stroke(Palette.Gold[1], 3));
        c.DrawPath(stone, Solid(Between(x - size, y - size, x + size, y + size, light, shade)));
        Shape(c, Solid(SKColors.White.A(.6f)), new(x, y - size * .8f), new(x - size * .75f, y), new(x - size * .1f, y - size * .1f));
    }

    public static void Shape(this SKCanvas c, SKPaint paint, params SKPoint[] corners)
    {
        using var path = new SKPath();
        path.AddPoly(corners);
        using (paint)
            c.DrawPath(path, paint);
    }

    /// <summary>A bright mark on a dark line, as on close and plus buttons.</summary>
    public static void Mark(this SKCanvas c, string strokes, float x, float y, float size, SKColor line, float width)
    {
        using var path = SKPath.ParseSvgPathData(strokes);
        path.Transform(SKMatrix.CreateScaleTranslation(size, size, x, y));
        c.DrawPath(path, Stroke(line, width * 1.8f));
        c.DrawPath(path, Stroke(SKColors.White, width));
    }
}
