using System.Numerics;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Quellmoor.Engine;

/// <summary>A letter in its word; all measures are shares of the size.</summary>
/// <param name="Offset">From the pen, y up.</param>
/// <param name="Length">How many places of the string it stands for; 0 when the next letter counts for it too.</param>
internal readonly record struct ShapedLetter(ushort Glyph, float Width, Vector2 Offset, char Character, byte Length);

/// <summary>Places the letters of words as their font file wants it: kerning, accents, syllables made of parts. Words are kept.</summary>
internal sealed class WordShaper
{
    private const int Scale = 10000;
    private const int MostWords = 4000;

    // A pen must be able to stand between any two letters.
    private static readonly Feature[] features = [new(new Tag('l', 'i', 'g', 'a'), 0), new(new Tag('c', 'l', 'i', 'g'), 0)];

    private readonly HarfBuzzSharp.Font font;
    private readonly Buffer buffer = new();
    private readonly Dictionary<string, ShapedLetter[]> words = [];
    private readonly Dictionary<string, ShapedLetter[]>.AlternateLookup<ReadOnlySpan<char>> lookup;

    /// <summary>Reads a font file, which has to stay in memory.</summary>
    public WordShaper(SKData file)
    {
        var face = new Face(new Blob(file.Data, (int)file.Size, MemoryMode.ReadOnly), 0);
        font = new HarfBuzzSharp.Font(face);
        font.SetScale(Scale, Scale);
        lookup = words.GetAlternateLookup<ReadOnlySpan<char>>();
    }

    public ReadOnlySpan<ShapedLetter> Shape(ReadOnlySpan<char> word)
    {
        if (lookup.TryGetValue(word, out var letters))
            return letters;
        if (words.Count >= MostWords)
            words.Clear();
        return words[word.ToString()] = Place(word);
    }

    private ShapedLetter[] Place(ReadOnlySpan<char> word)
    {
        buffer.ClearContents();
        buffer.AddUtf16(word);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        font.Shape(buffer, features);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var letters = new ShapedLetter[glyphs.Length];
        for (var i = 0; i < letters.Length; i++)
        {
            var start = (int)glyphs[i].Cluster;
            var end = i + 1 < letters.Length ? (int)glyphs[i + 1].Cluster : word.Length;
            var offset = new Vector2(places[i].XOffset, places[i].YOffset) / Scale;
            letters[i] = new ShapedLetter(
                (ushort)glyphs[i].Codepoint, (float)places[i].XAdvance / Scale, offset, word[start], (byte)(end - start));
        }
        return letters;
    }
}
