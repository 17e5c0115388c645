namespace Quellmoor.Engine;

/// <summary>A texture full of letters. It can draw them all again after its pixels were given back.</summary>
internal sealed class GlyphPage : PictureSource
{
    private const int Size = 1024;
    private const int Gap = 2;

    private readonly List<(GlyphKey Key, int X, int Y)> letters = [];
    private int x = Gap, y = Gap, rowHeight;

    public GlyphPage() => Texture = new Texture("letters", Size, Size) { Source = this };

    public Texture Texture { get; }

    /// <summary>Adds a letter; false when there is no room left. What is larger than any page stays a blank.</summary>
    public bool TryAdd(in GlyphKey key, in GlyphPicture picture, out Glyph glyph)
    {
        glyph = default;
        if (picture.Width > Size - 2 * Gap || picture.Height > Size - 2 * Gap)
            return true;
        if (x + picture.Width + Gap > Size)
        {
            x = Gap;
            y += rowHeight + Gap;
            rowHeight = 0;
        }
        if (y + picture.Height + Gap > Size)
            return false;
        letters.Add((key, x, y));
        if (Texture.HasPixels || letters.Count == 1)
            Texture.Write(x, y, picture.Width, picture.Height, picture.Pixels);
        const float unit = 1f / Size;
        glyph = new Glyph(
            Texture, new Rect(x * unit, y * unit, picture.Width * unit, picture.Height * unit),
            new Rect(picture.X, picture.Y, picture.Width, picture.Height), picture.Left, picture.Right);
        x += picture.Width + Gap;
        rowHeight = Math.Max(rowHeight, picture.Height);
        return true;
    }

    public override void Want(Texture texture)
    {
        foreach (var (key, left, top) in letters)
        {
            var picture = GlyphPainter.Paint(key);
            texture.Write(left, top, picture.Width, picture.Height, picture.Pixels);
        }
    }
}
