using System.Numerics;

namespace Quellmoor.Game;

public static class Texture2DExtensions
{
    /// <summary>All of it, held at its lower left corner.</summary>
    public static Sprite ConvertToSprite(this Texture texture) =>
        new(texture.Name, texture, new Rect(0, 0, 1, 1), new Vector2(texture.Width, texture.Height)) { Pivot = Vector2.Zero };

    /// <summary>A part as a picture of its own, as far as it lies inside; none when nothing does.</summary>
    public static Texture? CropTexture(this Texture source, int left, int top, int width, int height)
    {
        var (x, y) = (Math.Max(left, 0), Math.Max(top, 0));
        (width, height) = (Math.Min(left + width, source.Width) - x, Math.Min(top + height, source.Height) - y);
        if (width < 1 || height < 1)
            return null;
        var part = new Texture(source.Name, width, height);
        part.Write(0, 0, width, height, source.Read(x, y, width, height));
        return part;
    }
}
