using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Lets the game find large pictures like those of an atlas, though each is a file of its own.</summary>
public sealed class PictureIndex
{
    private readonly StringBuilder pages = new();
    private readonly StringBuilder sprites = new();
    private int count;

    /// <summary>The path counts from the root of the content.</summary>
    public void Add(string name, string path, SKSizeI size)
    {
        pages.Append(CultureInfo.InvariantCulture, $"page\t{path}\t{size.Width}\t{size.Height}\n");
        sprites.Append(CultureInfo.InvariantCulture,
            $"sprite\t{name}\t{count++}\t0\t0\t{size.Width}\t{size.Height}\t1\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0.5\t0.5\n");
    }

    public void Write(string folder, string name)
    {
        var place = Directory.CreateDirectory(Path.Combine(folder, "atlases")).FullName;
        File.WriteAllText(Path.Combine(place, $"{name}.atlas"), $"{pages}{sprites}");
    }
}
