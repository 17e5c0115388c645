namespace Quellmoor.Scenes;

/// <summary>
/// Paints one layer of a scene. Whatever reaches over one edge appears again at the other one, so that the layer repeats sideways.
/// The brushes in Brushes/ build on it.
/// </summary>
/// <param name="repeats">False for single pictures, which end at their edges.</param>
public sealed class Brush(SKCanvas canvas, int seed, int width = Scene.Width, int height = Scene.Height, bool repeats = true)
{
    private Random random = new(seed);
    private readonly Noise noise = new(seed);
    private bool stamping;
    private int asides;

    public SKCanvas Canvas { get; private set; } = canvas;

    public int Width => width;

    public int Height => height;

    /// <summary>Where the picture ends: places go on below their usual view.</summary>
    public int Foot => repeats && height == Scene.Height ? Scene.Foot : height;

    public float Between(float a, float b) => a + (b - a) * random.NextSingle();

    public bool Chance(float probability) => random.NextSingle() < probability;

    /// <summary>Whatever chance decides in there, what follows stays as it was.</summary>
    public void Aside(Action draw)
    {
        var own = random;
        random = new(seed + 100 * ++asides);
        draw();
        random = own;
    }

    public SKColor Vary(SKColor colour, float amount)
    {
        float d = Between(-amount, amount);
        return Mix(colour, d > 0 ? SKColors.White : Hex("140a28"), MathF.Abs(d));
    }

    /// <summary>A wavy line from -1 to 1 that joins at the edges.</summary>
    public float Wave(float x, int cells, float row, int octaves = 3) => noise.At((x % width + width) % width / width, cells, row, octaves);

    /// <summary>Draws something round x that reaches this far to both sides, again at the other edge where it must.</summary>
    public void Stamp(float x, float reach, Action draw)
    {
        if (stamping || !repeats) { draw(); return; }
        stamping = true;
        using var picture = Record(draw);
        stamping = false;
        foreach (int shift in new[] { -width, 0, width })
            if (x + shift + reach > 0 && x + shift - reach < width)
                Canvas.DrawPicture(picture, shift, 0);
    }

    /// <summary>Draws what stands there, after the long shadow that it throws to the right and away from the viewer.</summary>
    public void Stand(float foot, Action draw, string shade = "4c2c5c", float strength = .34f)
    {
        const float Long = .5f, Flat = .3f;
        using var picture = Record(draw);
        using var shadow = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(Hex(shade).A(strength), SKBlendMode.SrcIn),
            ImageFilter = SKImageFilter.CreateBlur(3, 3),
        };
        Canvas.SaveLayer(shadow);
        Canvas.Concat(new SKMatrix(1, -Long, Long * foot, 0, Flat, (1 - Flat) * foot, 0, 0, 1));
        Canvas.DrawPicture(picture);
        Canvas.Restore();
        Canvas.DrawPicture(picture);
    }

    /// <summary>A stamp that is drawn round 0,0.</summary>
    public void At(float x, float y, float reach, Action draw, float scale = 1, float turn = 0, bool flip = false) =>
        Stamp(x, reach * scale, () => Local(x, y, draw, scale, turn, flip));

    public void Local(float x, float y, Action draw, float scale = 1, float turn = 0, bool flip = false)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateDegrees(turn);
        Canvas.Scale(flip ? -scale : scale, scale);
        draw();
        Canvas.Restore();
    }

    public void Clip(Outline shape, Action draw)
    {
        Canvas.Save();
        Canvas.ClipPath(shape.Path, antialias: true);
        draw();
        Canvas.Restore();
    }

    public void Shape(Outline shape, Ink ink, float blur = 0)
    {
        using var paint = Paint(ink, blur);
        Canvas.DrawPath(shape.Path, paint);
    }

    public void Oval(float x, float y, float rx, float ry, Ink ink, float blur = 0)
    {
        using var paint = Paint(ink, blur);
        Canvas.DrawOval(x, y, rx, ry, paint);
    }

    public void Box(float left, float top, float right, float bottom, Ink ink, float round = 0)
    {
        using var paint = Paint(ink, 0);
        Canvas.DrawRoundRect(new SKRect(left, top, right, bottom), round, round, paint);
    }

    /// <summary>Straight edges through these points.</summary>
    public void Facet(Ink ink, params ReadOnlySpan<SKPoint> points)
    {
        using var path = new SKPath();
        path.AddPoly(points.ToArray());
        Shape(path, ink);
    }

    public void Line(float x0, float y0, float x1, float y1, Ink ink, float thickness)
    {
        using var paint = Stroke(ink, thickness, 0);
        Canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    public void Line(Outline path, Ink ink, float thickness, float blur = 0)
    {
        using var paint = Stroke(ink, thickness, blur);
        Canvas.DrawPath(path.Path, paint);
    }

    /// <summary>Light that is added to what is there.</summary>
    public void Glow(float x, float y, float radius, SKColor colour, float flat = 1)
    {
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen };
        paint.Shader = Ink.Round(0, 0, radius, colour, colour.A(colour.Alpha / 255f * .35f), colour.A(0));
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(1, flat);
        Canvas.DrawCircle(0, 0, radius, paint);
        Canvas.Restore();
    }

    private SKPicture Record(Action draw)
    {
        var layer = Canvas;
        using var recorder = new SKPictureRecorder();
        Canvas = recorder.BeginRecording(SKRect.Create(-9999, -9999, 19999, 19999));
        draw();
        Canvas = layer;
        return recorder.EndRecording();
    }

    private static SKPaint Paint(Ink ink, float blur) => new()
    {
        IsAntialias = true,
        Color = ink.Colour,
        Shader = ink.Shader,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    private static SKPaint Stroke(Ink ink, float thickness, float blur)
    {
        var paint = Paint(ink, blur);
        paint.IsStroke = true;
        paint.StrokeWidth = thickness;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        return paint;
    }
}
