using System.Security.Cryptography;
using System.Text;
using Quellmoor.Drawing;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Writes sprites as lossless pages with an index of tab-separated lines, see FORMAT.md.</summary>
public sealed class Atlas
{
    /// <summary>A page is read when the first of its pictures is drawn. Small ones bring less along that nobody looks at.</summary>
    private const int PageSize = 1024;

    /// <summary>For pictures that need more room together.</summary>
    private const int LargePageSize = 2048;

    /// <summary>
    /// Pixels round each sprite that repeat its edge. Pictures are mostly shown at a third of their size, from a page that was halved
    /// twice: then four pixels have become one, and nothing may have mixed with its neighbour.
    /// </summary>
    private const int Border = 4;

    private readonly List<Page> pages = [];
    private readonly List<string> lines = [];

    /// <summary>Puts sprites on one page, so that they are drawn together in one go. Equal pictures share their place.</summary>
    public void Add(params IReadOnlyList<Sprite> group)
    {
        var keys = group.Select(sprite => KeyOf(sprite.Picture)).ToArray();
        var pictures = keys.Zip(group, static (key, sprite) => (Key: key, sprite.Picture)).DistinctBy(static entry => entry.Key).ToArray();
        var page = pages.Find(page => page.Add(pictures));
        if (page is null)
        {
            page = new[] { PageSize, LargePageSize }.Select(size => new Page(size)).FirstOrDefault(page => page.Add(pictures))
                ?? throw new InvalidOperationException($"{group[0].Name} and what belongs to it are larger than a page.");
            pages.Add(page);
        }
        foreach (var (sprite, key) in group.Zip(keys))
            lines.Add(Line(sprite, pages.IndexOf(page), page.Places[key].Place));
    }

    public void Write(string folder, string name)
    {
        folder = Directory.CreateDirectory(Path.Combine(folder, "atlases")).FullName;
        var text = new StringBuilder();
        for (var i = 0; i < pages.Count; i++)
            text.Append($"page\t{name}-{i}.webp\t{pages[i].Width}\t{pages[i].Height}\n");
        foreach (var line in lines)
            text.Append(line).Append('\n');
        File.WriteAllText(Path.Combine(folder, $"{name}.atlas"), text.ToString());
        Parallel.For(0, pages.Count, i => pages[i].Write(Path.Combine(folder, $"{name}-{i}.webp")));
    }

    private static string Line(Sprite sprite, int page, SKPointI place) => string.Join('\t',
    [
        "sprite", sprite.Name, page, place.X, place.Y, sprite.Picture.Width, sprite.Picture.Height, sprite.Scale,
        .. Numbers(sprite.Bleed), .. Numbers(sprite.Slice), .. Numbers(sprite.Padding), sprite.Pivot.X, sprite.Pivot.Y,
    ]);

    private static object[] Numbers(Sides sides) => [sides.Left, sides.Top, sides.Right, sides.Bottom];

    private static string KeyOf(SKBitmap picture) =>
        $"{picture.Width} {Convert.ToHexString(SHA256.HashData(picture.GetPixelSpan()))}";

    private sealed class Page(int size)
    {
        private readonly Packer packer = new(size, size);

        public Dictionary<string, (SKBitmap Picture, SKPointI Place)> Places { get; } = [];

        public int Width => size;

        public int Height { get; private set; }

        public bool Add(IEnumerable<(string Key, SKBitmap Picture)> pictures)
        {
            var added = pictures.Where(entry => !Places.ContainsKey(entry.Key)).ToArray();
            var cells = Array.ConvertAll(added, entry => new SKSizeI(CellOf(entry.Picture.Width), CellOf(entry.Picture.Height)));
            if (packer.Add(cells) is not { } places)
                return false;
            for (var i = 0; i < added.Length; i++)
            {
                Places[added[i].Key] = (added[i].Picture, places[i] + new SKSizeI(Border, Border));
                Height = Math.Max(Height, places[i].Y + cells[i].Height);
            }
            return true;
        }

        public void Write(string file)
        {
            using var page = Pictures.Draw(size, Height, canvas =>
            {
                foreach (var (picture, place) in Places.Values)
                    Draw(canvas, picture, place);
            });
            WebP.Write(page, file);
        }

        /// <summary>Whole steps of four, so that every picture begins where a pixel of the twice halved page does.</summary>
        private static int CellOf(int length) => (length + 2 * Border + 3) / 4 * 4;

        /// <summary>Fills the whole cell: the picture, and its edges drawn out to all sides.</summary>
        private static void Draw(SKCanvas canvas, SKBitmap picture, SKPointI place)
        {
            using var image = SKImage.FromBitmap(picture);
            using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
            var columns = Strips(picture.Width);
            foreach (var row in Strips(picture.Height))
            {
                foreach (var column in columns)
                {
                    canvas.DrawImage(image, SKRect.Create(column.From, row.From, column.Length, row.Length),
                        SKRect.Create(place.X + column.To, place.Y + row.To, column.Room, row.Room), SKSamplingOptions.Default, paint);
                }
            }
        }

        private static (int From, int Length, int To, int Room)[] Strips(int length) =>
            [(0, 1, -Border, Border), (0, length, 0, length), (length - 1, 1, length, CellOf(length) - length - Border)];
    }
}
