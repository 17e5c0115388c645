/*
 * Makes bitmaps in one fixed pixel format, crops them and finds the box round their visible
 * pixels. Cut goes through Draw, so it yields a new bitmap, and a box from Drawn can be handed to
 * it to trim an empty border.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quellmoor.Drawing;

/// <summary>Pictures as the game wants them: red first, colours multiplied by their alpha.</summary>
public static class Pictures
{
    public static SKBitmap Draw(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        draw(canvas);
        return picture;
    }

    public static SKBitmap Cut(this SKBitmap picture, SKRectI box) =>
        Draw(box.Width, box.Height, canvas => canvas.DrawBitmap(picture, -box.Left, -box.Top));

    /// <summary>The part that is drawn on; empty when nothing is.</summary>
    public static SKRectI Drawn(this SKBitmap picture)
    {
        // One uint is one pixel: this needs four bytes per pixel and rows without padding, as Draw
        // makes them. With multiplied alpha a clear pixel is 0.
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        int left = picture.Width, right = 0, top = picture.Height, bottom = 0;
        for (var y = 0; y < picture.Height; y++)
        {
            var row = pixels.Slice(y * picture.Width, picture.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            // Right and bottom are exclusive: a lone pixel at 3,5 gives 3,5,4,6.
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }
}
