using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>One font file. It is opened when the first character is looked up in it.</summary>
internal sealed class FontFace(string path)
{
    private const int CharactersPerBlock = 256;

    private readonly (ushort Glyph, float Width)[]?[] blocks = new (ushort, float)[]?[0x110000 / CharactersPerBlock];
    private SKTypeface? typeface;
    private SKFont? measuring;
    private bool isOpened;

    /// <summary>Height of capital letters, as a share of the size.</summary>
    public float CapitalHeight { get; private set; } = 0.7f;

    public SKTypeface? Typeface
    {
        get
        {
            if (!isOpened)
                Open();
            return typeface;
        }
    }

    /// <summary>The glyph of a character and its width as a share of the size; glyph 0 when the file lacks it.</summary>
    public (ushort Glyph, float Width) Find(int character)
    {
        ref var block = ref blocks[character / CharactersPerBlock];
        if (block is null)
            block = ReadBlock(character - character % CharactersPerBlock);
        return block[character % CharactersPerBlock];
    }

    private void Open()
    {
        isOpened = true;
        using var stream = Assets.Open(path);
        using var data = stream is null ? null : SKData.Create(stream);
        typeface = data is null ? null : SKTypeface.FromData(data);
        if (typeface is null)
        {
            Log.Error($"The font {path} is missing or damaged");
            return;
        }
        measuring = new SKFont(typeface, 1000) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
        if (measuring.Metrics.CapHeight > 0)
            CapitalHeight = measuring.Metrics.CapHeight / 1000;
    }

    private (ushort, float)[] ReadBlock(int first)
    {
        var block = new (ushort, float)[CharactersPerBlock];
        if (Typeface is null)
            return block;
        var characters = new int[CharactersPerBlock];
        for (var i = 0; i < characters.Length; i++)
            characters[i] = first + i;
        var glyphs = new ushort[CharactersPerBlock];
        measuring!.GetGlyphs(characters, glyphs);
        var widths = new float[CharactersPerBlock];
        measuring.GetGlyphWidths(glyphs, widths, null);
        for (var i = 0; i < block.Length; i++)
            block[i] = (glyphs[i], widths[i] / 1000);
        return block;
    }
}
