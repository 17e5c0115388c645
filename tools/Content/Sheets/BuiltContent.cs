/*
 * Reads JSON, pictures and atlases from a folder of built content. Sprites goes through the text
 * index of an atlas, decodes its pages with Picture and cuts one BuiltSprite out of them for each
 * sprite line. A BuiltSprite keeps its scale and bleed, so it can draw itself by its visible box
 * instead of its whole picture. Nothing is kept between calls: each one reads its files again.
 */
using System.Globalization;
using System.Text.Json;
using Quellmoor.Characters;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Reads the built files as the game does.</summary>
public sealed class BuiltContent(string folder)
{
    public string PathOf(string path) => Path.Combine(folder, path);

    public T Read<T>(string path) => JsonSerializer.Deserialize<T>(File.ReadAllText(PathOf(path)), Files.Json)!;

    public SKImage Picture(string path)
    {
        using var file = File.OpenRead(PathOf(path));
        using var codec = SKCodec.Create(file);
        // Decoding as Unpremul leaves the colours as the file holds them, and the copy below only
        // relabels the same bytes as Premul. Colours in the files thus count as already multiplied
        // by alpha; asking the codec for Premul would multiply them once more.
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var picture = new SKBitmap(info);
        codec.GetPixels(info, picture.GetPixels());
        return SKImage.FromPixelCopy(info.WithAlphaType(SKAlphaType.Premul), picture.GetPixels());
    }

    /// <summary>All sprites of an atlas by name, in its order.</summary>
    public List<BuiltSprite> Sprites(string atlas)
    {
        var lines = File.ReadLines(PathOf($"atlases/{atlas}.atlas")).Select(line => line.Split('\t')).ToArray();
        // Pages are decoded in parallel, but AsOrdered keeps their order, since sprite lines name
        // a page by its index.
        var pages = lines.Where(words => words[0] == "page").AsParallel().AsOrdered().Select(words => Picture($"atlases/{words[1]}")).ToArray();
        return [.. lines.Where(words => words[0] == "sprite").Select(words => ToSprite(words, pages))];
    }

    private static BuiltSprite ToSprite(string[] words, SKImage[] pages)
    {
        // After the word "sprite" and the name come ten numbers: page, x, y, width, height, scale
        // and four for the bleed.
        var numbers = words[2..].Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        var place = SKRectI.Create((int)numbers[1], (int)numbers[2], (int)numbers[3], (int)numbers[4]);
        return new(words[1], pages[(int)numbers[0]].Subset(place), numbers[5], new(numbers[6], numbers[7], numbers[8], numbers[9]));
    }
}

/// <summary>A sprite as it came out of the atlas.</summary>
public sealed record BuiltSprite(string Name, SKImage Picture, float Scale, Sides Bleed)
{
    /// <summary>The visible box in units.</summary>
    public SKSize Size => new(Picture.Width / Scale - Bleed.Left - Bleed.Right, Picture.Height / Scale - Bleed.Top - Bleed.Bottom);

    /// <summary>Draws the whole sprite so that its visible box fills the rectangle.</summary>
    public void Draw(SKCanvas canvas, SKRect box)
    {
        // Pixels of the box for one unit. With a visible width of 100 and a box of 200, x is 2, so
        // a left bleed of 4 makes the picture begin 8 to the left of the box.
        float x = box.Width / Size.Width, y = box.Height / Size.Height;
        var whole = new SKRect(box.Left - Bleed.Left * x, box.Top - Bleed.Top * y, box.Right + Bleed.Right * x, box.Bottom + Bleed.Bottom * y);
        canvas.DrawImage(Picture, whole, Sheet.Smooth, null);
    }
}
