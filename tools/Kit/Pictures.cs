/*
 * Render runs a drawing on a fresh transparent surface and returns the result; Place draws such a
 * picture, whole, into a rectangle.
 */
using SkiaSharp;

namespace Quellmoor.Kit;

/// <summary>Drawing into pictures, and pictures into others.</summary>
public static class Pictures
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKImage Render(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        draw(surface.Canvas);
        // The snapshot stays valid after the surface is disposed, and the caller owns it.
        return surface.Snapshot();
    }

    public static void Place(this SKCanvas canvas, SKImage picture, SKRect target, SKPaint? paint = null) =>
        canvas.DrawImage(picture, new SKRect(0, 0, picture.Width, picture.Height), target, smooth, paint);
}
