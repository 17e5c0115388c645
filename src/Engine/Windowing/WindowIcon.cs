using System.Numerics;
using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>Makes the small picture that desktops show for a window.</summary>
internal static class WindowIcon
{
    private const int Size = 128;

    /// <summary>The visible box of a picture with plain colours, as the system wants them; none when its page cannot be read.</summary>
    public static SKBitmap? Cut(Sprite sprite)
    {
        using var page = AtlasPages.Decode(sprite.Texture);
        if (page is null)
            return null;
        var corner = sprite.InnerUv.Min * new Vector2(page.Width, page.Height);
        var size = sprite.Size * sprite.PixelsPerUnit;
        using var part = new SKBitmap();
        page.ExtractSubset(part, SKRectI.Create((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y));
        using var small = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        part.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        // Pages hold colours multiplied by alpha, whatever they say.
        var icon = new SKBitmap(small.Info);
        small.PeekPixels().WithAlphaType(SKAlphaType.Premul).ReadPixels(icon.Info, icon.GetPixels(), icon.RowBytes);
        return icon;
    }
}
