namespace Quellmoor.Engine;

/// <summary>One way to draw one letter. Size, outline and shift are counted in quarters of a pixel, so that letters never need scaling.</summary>
internal readonly record struct GlyphKey(FontFace Face, ushort Index, short Size, short Outline, byte Shift, bool IsBold);

/// <summary>A letter on a page. Its colours come from the corners: light for the letter, dark for the outline.</summary>
/// <param name="Texture">None for a blank.</param>
/// <param name="Place">In pixels from the pen on the baseline, y up.</param>
/// <param name="Left">Where the letter itself begins, without outline.</param>
/// <param name="Right">Where it ends.</param>
internal readonly record struct Glyph(Texture? Texture, Rect Uv, Rect Place, float Left, float Right);

/// <summary>Pictures of letters, drawn when first needed.</summary>
internal static class GlyphAtlas
{
    private const int Steps = 4;
    private const int SmallSize = 64;   // above it whole pixels are exact enough
    private const double SecondsKept = 60;

    private static readonly Dictionary<GlyphKey, Glyph> glyphs = [];
    private static readonly List<GlyphPage> pages = [];

    /// <summary>Finds a letter, drawn if it is new. Size and outline are pixels; the shift to the right is a share of one.</summary>
    public static Glyph Find(FontFace face, ushort index, float size, float outline, float shift = 0, bool isBold = false)
    {
        var steps = size < SmallSize ? MathF.Round(size * Steps) : MathF.Round(size) * Steps;
        var key = new GlyphKey(face, index, (short)steps, (short)MathF.Round(outline * Steps), (byte)(shift * Steps), isBold);
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Add(key);
        return glyph;
    }

    private static Glyph Add(in GlyphKey key)
    {
        var picture = GlyphPainter.Paint(key);
        if (picture.Width == 0)
            return default;
        if (pages.Count > 0 && pages[^1].TryAdd(key, picture, out var glyph))
            return glyph;
        // Old pages are needed again only by windows that come back; until then they give their memory back.
        foreach (var page in pages)
        {
            if (Clock.Now - page.Texture.LastUse > SecondsKept)
                page.Texture.Forget();
        }
        pages.Add(new GlyphPage());
        pages[^1].TryAdd(key, picture, out glyph);
        return glyph;
    }
}
