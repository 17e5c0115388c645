/*
 * Wraps SkiaSharp's colours, shaders and paints in short calls that can be nested, such as a
 * Stroke that is then blurred. Solid and Stroke make a new paint each time, which belongs to the
 * caller and may be changed or disposed.
 */
using SkiaSharp;

namespace Quellmoor.Kit;

/// <summary>Colours and paints in a word each; used everywhere through `global using static`.</summary>
public static class Paints
{
    /// <summary>
    /// The alpha argument replaces any opacity written in the string.
    /// </summary>
    public static SKColor Hex(string hex, byte alpha = 255) => SKColor.Parse(hex).WithAlpha(alpha);

    /// <summary>The colour with this opacity, 0 to 1.</summary>
    public static SKColor A(this SKColor c, float alpha) => c.WithAlpha((byte)Math.Clamp(alpha * 255, 0, 255));

    public static SKColor Mix(SKColor a, SKColor b, float part)
    {
        // The difference is worked out as an int, so it may be negative: from 200 to 100 by half
        // gives 150. The cast drops the fraction.
        byte Channel(byte x, byte y) => (byte)(x + (y - x) * Math.Clamp(part, 0, 1));
        return new(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue), Channel(a.Alpha, b.Alpha));
    }

    public static SKShader Downwards(float top, float bottom, params SKColor[] tones) => Between(0, top, 0, bottom, tones);

    public static SKShader Between(float x0, float y0, float x1, float y1, params SKColor[] tones) =>
        SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), tones, SKShaderTileMode.Clamp);

    /// <summary>Three tones, the second one a little before the middle: how light falls on metal and skin.</summary>
    public static SKShader Lit(float x0, float y0, float x1, float y1, params SKColor[] tones) =>
        SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), tones, [0, .45f, 1], SKShaderTileMode.Clamp);

    public static SKShader Radial(float x, float y, float radius, params SKColor[] tones) =>
        SKShader.CreateRadialGradient(new(x, y), radius, tones, SKShaderTileMode.Clamp);

    public static SKPaint Solid(SKColor colour) => new() { Color = colour, IsAntialias = true };

    public static SKPaint Solid(SKShader shader) => new() { Shader = shader, IsAntialias = true };

    /// <summary>
    /// A stroke lies half on each side of its contour, so a fill drawn over a stroke of 8 leaves 4
    /// to see.
    /// </summary>
    public static SKPaint Stroke(SKColor colour, float width) => new()
    {
        Color = colour,
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>
    /// Changes the paint it is given and hands the same one back. Skia takes the radius as the
    /// sigma of the blur, so the softness reaches further than that number.
    /// </summary>
    public static SKPaint Blur(this SKPaint paint, float radius)
    {
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius);
        return paint;
    }
}
