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

    /// <param name="path">Counts from the root of the content.</param>
    /// <param name="grain">Units that a pixel is wide.</param>
    public void Add(string name, string path, SKSizeI size, float grain = 1)
    {
        pages.Append(CultureInfo.InvariantCulture, $"page\t{path}\t{size.Width}\t{size.Height}\n");
        sprites.Append(CultureInfo.InvariantCulture,
            $"sprite\t{name}\t{count++}\t0\t0\t{size.Width}\t{size.Height}\t{1 / grain}\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0\t0.5\t0.5\n");
    }

    public void Write(string folder, string name)
    {
        var place = Directory.CreateDirectory(Path.Combine(folder, "atlases")).FullName;
        File.WriteAllText(Path.Combine(place, $"{name}.atlas"), $"{pages}{sprites}");
    }
}
