using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Pictures of letters, drawn when first needed. Letter and outline share a picture: the colours come from its corners.</summary>
internal static unsafe class GlyphAtlas
{
    private const int PageSize = 1024;
    private const int Gap = 2;
    private const float Drop = 0.05f;   // the outline is thicker below, like a small shadow

    private static readonly Dictionary<Key, Glyph> glyphs = [];
    private static SKBitmap scratch = new(new SKImageInfo(256, 256, SKColorType.Alpha8));
    private static Texture? page;
    private static int x, y, rowHeight;

    private readonly record struct Key(FontFace Face, ushort Index, int Size, int Outline);

    /// <summary>A picture on a page.</summary>
    /// <param name="Place">In pixels from the pen on the baseline, y up; empty for a blank.</param>
    public readonly record struct Glyph(Texture? Texture, Rect Uv, Rect Place);

    /// <summary>Size and width of the outline in pixels.</summary>
    public static Glyph Find(FontFace face, ushort index, int size, int outline)
    {
        var key = new Key(face, index, size, outline);
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Draw(key);
        return glyph;
    }

    private static Glyph Draw(Key key)
    {
        using var font = new SKFont(key.Face.Typeface, key.Size) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
        using var path = font.GetGlyphPath(key.Index);
        if (path is null || path.IsEmpty)
            return default;
        var drop = key.Outline > 0 ? key.Size * Drop : 0;
        var bounds = path.TightBounds;
        bounds.Inflate(key.Outline / 2f + 1, key.Outline / 2f + 1);
        bounds.Bottom += drop;
        var (left, top) = ((int)MathF.Floor(bounds.Left), (int)MathF.Floor(bounds.Top));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right) - left, (int)MathF.Ceiling(bounds.Bottom) - top);
        if (width > PageSize - Gap || height > PageSize - Gap)
            return default;

        var pixels = new byte[width * height * 4];
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        Paint(path, paint, left, top, width, height, 0, pixels, isLetter: true);
        if (key.Outline > 0)
        {
            (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, key.Outline, SKStrokeJoin.Round);
            Paint(path, paint, left, top, width, height, drop, pixels, isLetter: false);
        }
        var (pageX, pageY) = Reserve(width, height);
        page!.Write(pageX, pageY, width, height, pixels);
        const float scale = 1f / PageSize;
        return new Glyph(
            page, new Rect(pageX * scale, pageY * scale, width * scale, height * scale), new Rect(left, -top - height, width, height));
    }

    /// <summary>The letter goes into the colours, letter and outline together into the alpha.</summary>
    private static void Paint(
        SKPath path, SKPaint paint, int left, int top, int width, int height, float drop, byte[] pixels, bool isLetter)
    {
        if (scratch.Width < width || scratch.Height < height)
        {
            scratch.Dispose();
            scratch = new SKBitmap(new SKImageInfo(PageSize, PageSize, SKColorType.Alpha8));
        }
        using (var canvas = new SKCanvas(scratch))
        {
            canvas.ClipRect(new SKRect(0, 0, width, height));
            canvas.Clear();
            canvas.Translate(-left, -top);
            canvas.DrawPath(path, paint);
            if (drop > 0)
            {
                canvas.Translate(0, drop);
                canvas.DrawPath(path, paint);
            }
        }
        var coverage = (byte*)scratch.GetPixels();
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
            {
                var value = coverage[row * scratch.RowBytes + column];
                var at = (row * width + column) * 4;
                if (isLetter)
                    pixels[at] = pixels[at + 1] = pixels[at + 2] = value;
                pixels[at + 3] = Math.Max(pixels[at + 3], value);
            }
        }
    }

    private static (int X, int Y) Reserve(int width, int height)
    {
        if (x + width + Gap > PageSize)
            (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (page is null || y + height + Gap > PageSize)
        {
            page = new Texture("letters", PageSize, PageSize);
            (x, y, rowHeight) = (0, 0, 0);
        }
        var place = (x + Gap, y + Gap);
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height + Gap);
        return place;
    }
}
