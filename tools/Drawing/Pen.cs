using SkiaSharp;
using static Quellmoor.Drawing.Colors;

namespace Quellmoor.Drawing;

/// <summary>
/// Draws in the style of the game on one canvas: soft gradient, hard shadow away from one light, rim of light, tinted outline.
/// </summary>
/// <param name="mirrored">The picture will be shown mirrored (enemies): its light comes from the other side.</param>
/// <param name="lineWidth">1 in the game; less for large portraits, where the game's lines would look coarse.</param>
public sealed class Pen(SKCanvas canvas, bool mirrored = false, float lineWidth = 1)
{
    private const float Outline = 3.7f;          // of every part, however much its drawing is scaled
    private float zoom = 1;

    private float Sun => mirrored ? -1 : 1;

    public void Fill(Outline shape, SKColor colour, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        canvas.DrawPath(shape.Path, paint);
    }

    public void Line(string points, SKColor colour, float width = 2.2f) => Line(Shapes.Smooth(points, closed: false), colour, width);

    public void Line(SKPath path, SKColor colour, float width = 2.2f)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour,
            IsStroke = true,
            StrokeWidth = width < 5 ? width * lineWidth : width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A cord, horn band or tail drawn as a line with an outline of its own.</summary>
    public void Cord(string points, Mat m, float width)
    {
        var path = Shapes.Smooth(points, closed: false);
        Line(path, m.Line, width + 6);
        Line(path, m.Base, width);
        Line(path.Moved(-width * .15f * Sun, -width * .2f), m.Light.A(.7f), width * .3f);
    }

    public void Gradient(Outline shape, SKColor top, SKColor bottom, float from = 0, float to = 1)
    {
        var b = shape.Path.Bounds;
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(b.MidX, b.Top + b.Height * from), new(b.MidX, b.Top + b.Height * to),
            [top, bottom], SKShaderTileMode.Clamp);
        canvas.DrawPath(shape.Path, paint);
    }

    public void Glow(float x, float y, float r, SKColor c)
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateRadialGradient(new(x, y), r, [c, c.A(c.Alpha / 255f * .45f), c.A(0)], [0, .45f, 1],
            SKShaderTileMode.Clamp);
        canvas.DrawCircle(x, y, r, paint);
    }

    /// <summary>One shaded shape. <paramref name="inner"/> draws details on it: clipped to it, below its shadow.</summary>
    public void Body(Outline shape, Mat m, float depth = 7, Action? inner = null) => Body(shape, m, depth, Outline / zoom, inner: inner);

    public void Body(Outline shape, Mat m, float depth, float line, float rim = 2.2f, Action? inner = null)
    {
        var p = shape.Path;
        line *= lineWidth;
        Gradient(shape, Mix(m.Base, m.Light, .22f), Mix(m.Base, m.Dark, .22f));
        canvas.Save();
        canvas.ClipPath(p, antialias: true);
        inner?.Invoke();
        if (depth > 0)
            Shadow(p, m, depth, line, inner is not null);
        if (rim > 0)
        {
            float o = rim + line / 2;
            canvas.Save();
            canvas.ClipPath(p.Moved(o * .6f * Sun, o), SKClipOperation.Difference, true);
            using var light = new SKPaint { Color = m.Light.A(.75f) };
            canvas.DrawPaint(light);
            canvas.Restore();
        }
        canvas.Restore();
        if (line > 0)
            Line(p, m.Line, line / lineWidth);
    }

    /// <summary>Draws with the given point as 0,0, turned clockwise.</summary>
    public void At(float x, float y, Action draw, float turn = 0, float sx = 1, float sy = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(sx, sy);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws larger or smaller, with outlines as thick as everywhere else.</summary>
    public void Scaled(float x, float y, float scale, Action draw)
    {
        float before = zoom;
        zoom *= scale;
        At(x, y, draw, 0, scale, scale);
        zoom = before;
    }

    /// <summary>Draws moved and stretched, with outlines about as thick as everywhere else.</summary>
    public void Fitted(SKMatrix fit, Action draw)
    {
        float before = zoom;
        zoom *= MathF.Sqrt(fit.ScaleX * fit.ScaleY);
        canvas.Save();
        canvas.Concat(fit);
        draw();
        canvas.Restore();
        zoom = before;
    }

    public void Clip(Outline shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape.Path, antialias: true);
        draw();
        canvas.Restore();
    }

    public void Paint(SKPaint paint) => canvas.DrawPaint(paint);

    private void Shadow(SKPath p, Mat m, float depth, float line, bool overDetails)
    {
        canvas.Save();
        canvas.ClipPath(p.Moved(-depth * .55f * Sun, -depth), SKClipOperation.Difference, true);
        using (var shade = new SKPaint
        {
            Color = overDetails ? new SKColor(199, 168, 209) : m.Dark,
            BlendMode = overDetails ? SKBlendMode.Multiply : SKBlendMode.SrcOver
        })
            canvas.DrawPaint(shade);
        if (depth >= 6)
        {   // light thrown back by the ground, inside the shadow's edge
            float e = line / 2 + 1.6f;
            canvas.ClipPath(p.Moved(-e * .6f * Sun, -e), SKClipOperation.Difference, true);
            using var bounce = new SKPaint { Color = Mix(m.Base, Hex("#c9b4ff"), .45f).A(.5f) };
            canvas.DrawPaint(bounce);
        }
        canvas.Restore();
    }
}
