using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>One font file. It is opened when the first character is looked up in it.</summary>
internal sealed class FontFace(string path)
{
    private const int CharactersPerBlock = 256;
    private const int MeasuredSize = 1000;
    private const float UsualCapitals = 0.7f;   // where the file does not say

    private static readonly (ushort, float)[] nothing = new (ushort, float)[CharactersPerBlock];

    // Widths are not a number until they are asked for.
    private readonly (ushort Glyph, float Width)[]?[] blocks = new (ushort, float)[]?[0x110000 / CharactersPerBlock];
    private SKData? data;
    private SKTypeface? typeface;
    private SKFont? measuring;
    private WordShaper? shaper;
    private float capitalHeight = UsualCapitals;
    private int triedAt = -1;

    /// <summary>Height of capital letters, as a share of the size.</summary>
    public float CapitalHeight => Typeface is null ? UsualCapitals : capitalHeight;

    public SKTypeface? Typeface
    {
        get
        {
            // What is missing now may come with the next content.
            if (typeface is null && triedAt != Assets.Version)
                Open();
            return typeface;
        }
    }

    /// <summary>Finds the glyph of a character and its width as a share of the size; glyph 0 when the file lacks it.</summary>
    public (ushort Glyph, float Width) Find(int character)
    {
        var block = blocks[character / CharactersPerBlock] ?? ReadBlock(character / CharactersPerBlock);
        ref var letter = ref block[character % CharactersPerBlock];
        if (float.IsNaN(letter.Width))
            letter.Width = Measure(letter.Glyph);
        return letter;
    }

    /// <summary>Places the letters of a word as the font wants them beside each other.</summary>
    public ReadOnlySpan<ShapedLetter> Shape(ReadOnlySpan<char> word)
    {
        if (Typeface is null)
            return default;
        shaper ??= new WordShaper(data!);
        return shaper.Shape(word);
    }

    private void Open()
    {
        triedAt = Assets.Version;
        using var stream = Assets.Open(path) ?? typeof(FontFace).Assembly.GetManifestResourceStream(path);
        data = stream is null ? null : SKData.Create(stream);
        typeface = data is null ? null : SKTypeface.FromData(data);
        if (typeface is null)
        {
            Log.Warning($"The font {path} is missing or damaged; others help out");
            return;
        }
        measuring = new SKFont(typeface, MeasuredSize) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
        if (measuring.Metrics.CapHeight > 0)
            capitalHeight = measuring.Metrics.CapHeight / MeasuredSize;
    }

    private (ushort, float)[] ReadBlock(int number)
    {
        if (Typeface is null)
            return nothing;
        var characters = new int[CharactersPerBlock];
        for (var i = 0; i < characters.Length; i++)
            characters[i] = number * CharactersPerBlock + i;
        var glyphs = new ushort[CharactersPerBlock];
        measuring!.GetGlyphs(characters, glyphs);
        var block = new (ushort, float)[CharactersPerBlock];
        for (var i = 0; i < block.Length; i++)
            block[i] = (glyphs[i], float.NaN);
        return blocks[number] = block;
    }

    /// <summary>Measures a letter by its outline, which takes its time: only for letters that somebody writes.</summary>
    private float Measure(ushort glyph)
    {
        Span<float> width = stackalloc float[1];
        measuring!.GetGlyphWidths([glyph], width, []);
        return width[0] / MeasuredSize;
    }
}
