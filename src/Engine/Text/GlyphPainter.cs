/*
 * Turns a glyph key into four bytes per pixel, with the letter's coverage in the colours and
 * letter plus outline in the alpha. Paint measures the glyph's path, lets Reserve make room, then
 * has Cover draw into the one-channel sheet and Copy carry that into the byte buffer, once for the
 * letter and once for the outline. Font, paint, sheet and buffer are shared by all calls, so a
 * picture must be used up before the next call. The result follows from the key alone, which lets
 * GlyphPage.Want refill the same places.
 */
using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>A painted letter; x and y lead from the pen on the baseline to its lower left corner, y up.</summary>
internal readonly ref struct GlyphPicture(int x, int y, int width, int height, float left, float right, ReadOnlySpan<byte> pixels)
{
    public readonly int X = x, Y = y, Width = width, Height = height;
    /// <summary>
    /// Ends of the ink with the bold weight, but without outline and rim; RichText takes off half
    /// the outline itself when it looks for overlaps.
    /// </summary>
    public readonly float Left = left, Right = right;
    public readonly ReadOnlySpan<byte> Pixels = pixels;
}

/// <summary>Paints letters: the letter goes into the colours, letter and outline together into the alpha.</summary>
internal static unsafe class GlyphPainter
{
    private const float Drop = 0.05f;   // the outline is thicker below, like a small shadow
    private const float BoldShare = 0.05f;
    private const int LeastSide = 128;
    private const int Rim = 1;   // letters that are scaled or turned fade out softly

    private static readonly SKFont font = new() { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
    private static readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };

    private static SKBitmap sheet = new(new SKImageInfo(LeastSide, LeastSide, SKColorType.Alpha8));
    private static SKCanvas canvas = new(sheet);
    private static byte[] pixels = new byte[LeastSide * LeastSide * 4];

    /// <summary>Paints a letter. The pixels hold until the next one is painted.</summary>
    public static GlyphPicture Paint(in GlyphKey key)
    {
        var (size, outline) = (key.Size / 4f, key.Outline / 4f);
        font.Typeface = key.Face.Typeface;
        font.Size = size;
        using var path = font.GetGlyphPath(key.Index);
        if (path is null || path.IsEmpty)
            return default;
        var ink = path.TightBounds;
        ink.Offset(key.Shift / 4f, 0);
        var weight = key.IsBold ? size * BoldShare : 0;
        // A stroke lies half on each side of the path, so only half the weight widens the ink.
        ink.Inflate(weight / 2, weight / 2);
        var drop = outline > 0 ? size * Drop : 0;
        var reach = outline / 2 + Rim;
        // Rounds outwards to whole pixels: with outline 6 the reach is 4, and ink from 1.3 on
        // gives left = floor(-2.7) = -3.
        var (left, top) = ((int)MathF.Floor(ink.Left - reach), (int)MathF.Floor(ink.Top - reach));
        var (right, bottom) = ((int)MathF.Ceiling(ink.Right + reach), (int)MathF.Ceiling(ink.Bottom + reach + drop));
        var (width, height) = (right - left, bottom - top);
        Reserve(width, height);
        canvas.ResetMatrix();
        // Must follow Reserve, as a new canvas has lost its matrix.
        canvas.Translate(key.Shift / 4f - left, -top);
        Cover(path, weight > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, weight);
        // The letter goes first, because this pass overwrites all four bytes and so clears the
        // previous picture from the buffer.
        Copy(width, height, isLetter: true);
        if (outline > 0)
        {
            Cover(path, SKPaintStyle.Stroke, weight + outline);
            Copy(width, height, isLetter: false);
            Lengthen(width, height, drop);
        }
        // Skia counts y downwards, so the lower edge changes its sign.
        return new GlyphPicture(left, -bottom, width, height, ink.Left, ink.Right, pixels.AsSpan(0, width * height * 4));
    }

    private static void Reserve(int width, int height)
    {
        if (pixels.Length < width * height * 4)
            pixels = new byte[width * height * 4];
        if (sheet.Width >= width && sheet.Height >= height)
            return;
        // Each side only grows: 200 x 50 on a sheet of 128 x 128 gives 200 x 128.
        var info = new SKImageInfo(Math.Max(sheet.Width, width), Math.Max(sheet.Height, height), SKColorType.Alpha8);
        canvas.Dispose();
        sheet.Dispose();
        sheet = new SKBitmap(info);
        canvas = new SKCanvas(sheet);
    }

    private static void Cover(SKPath path, SKPaintStyle style, float stroke)
    {
        canvas.Clear();
        paint.Style = style;
        paint.StrokeWidth = stroke;
        canvas.DrawPath(path, paint);
    }

    private static void Copy(int width, int height, bool isLetter)
    {
        var coverage = (byte*)sheet.GetPixels();
        for (var row = 0; row < height; row++)
        {
            // The sheet may be wider than the letter, so its rows are stepped by RowBytes, the
            // buffer's by width.
            var source = coverage + row * sheet.RowBytes;
            var target = pixels.AsSpan(row * width * 4, width * 4);
            for (var column = 0; column < width; column++)
            {
                var at = column * 4;
                if (isLetter)
                    target[at] = target[at + 1] = target[at + 2] = target[at + 3] = source[column];
                else
                    target[at + 3] = Math.Max(target[at + 3], source[column]);
            }
        }
    }

    /// <summary>Pulls the alpha down, from the lowest row on: each takes what lies that far above it.</summary>
    private static void Lengthen(int width, int height, float way)
    {
        var rows = (int)way;
        var share = way - rows;
        var step = width * 4;
        // Going upwards reads only rows not yet changed, else the alpha would smear on; stopping
        // above rows keeps the row at rows + 1 further up inside the buffer.
        for (var row = height - 1; row > rows; row--)
        {
            for (var at = row * step + 3; at < (row + 1) * step; at += 4)
            {
                var above = pixels[at - rows * step];
                // Blends two rows for the fraction: size 48 drops 2.4, so 0.6 comes from two rows
                // above and 0.4 from three.
                var value = above + (pixels[at - (rows + 1) * step] - above) * share;
                pixels[at] = Math.Max(pixels[at], (byte)(value + 0.5f));
            }
        }
    }
}
