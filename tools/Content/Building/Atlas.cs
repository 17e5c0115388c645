using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Writes sprites as lossless pages with an index of tab-separated lines, see FORMAT.md.</summary>
public sealed class Atlas
{
    private const int PageSize = 2048;

    private readonly int border;
    private readonly List<Page> pages = [];
    private readonly List<string> lines = [];

    /// <param name="border">
    /// Pixels round each sprite that repeat its edge: what is stretched or shown small must not mix with its neighbour.
    /// </param>
    public Atlas(int border = 1) => this.border = border;

    /// <summary>Puts sprites on one page, so that they are drawn together in one go. Equal pictures share their place.</summary>
    public void Add(params IReadOnlyList<Sprite> group)
    {
        var pictures = group.Select(sprite => (Key: KeyOf(sprite.Picture), sprite.Picture)).DistinctBy(entry => entry.Key).ToArray();
        var page = pages.Find(page => page.Add(pictures, border));
        if (page is null)
        {
            page = new();
            if (!page.Add(pictures, border))
                throw new InvalidOperationException($"{group[0].Name} and what belongs to it are larger than a page.");
            pages.Add(page);
        }
        foreach (var sprite in group)
            lines.Add(Line(sprite, pages.IndexOf(page), page.Places[KeyOf(sprite.Picture)].Place));
    }

    public void Write(string folder, string name)
    {
        folder = Directory.CreateDirectory(Path.Combine(folder, "atlases")).FullName;
        var text = new StringBuilder();
        for (var i = 0; i < pages.Count; i++)
            text.Append($"page\t{name}-{i}.webp\t{PageSize}\t{pages[i].Height}\n");
        foreach (var line in lines)
            text.Append(line).Append('\n');
        File.WriteAllText(Path.Combine(folder, $"{name}.atlas"), text.ToString());
        Parallel.For(0, pages.Count, i => pages[i].Write(Path.Combine(folder, $"{name}-{i}.webp"), border));
    }

    private static string Line(Sprite sprite, int page, SKPointI place) => string.Join('\t',
    [
        "sprite", sprite.Name, page, place.X, place.Y, sprite.Picture.Width, sprite.Picture.Height, sprite.Scale,
        .. Numbers(sprite.Bleed), .. Numbers(sprite.Slice), .. Numbers(sprite.Padding), sprite.Pivot.X, sprite.Pivot.Y,
    ]);

    private static object[] Numbers(Sides sides) => [sides.Left, sides.Top, sides.Right, sides.Bottom];

    private static string KeyOf(SKBitmap picture) =>
        $"{picture.Width} {Convert.ToHexString(SHA256.HashData(picture.GetPixelSpan()))}";

    private sealed class Page
    {
        private readonly Packer packer = new(PageSize, PageSize);

        public Dictionary<string, (SKBitmap Picture, SKPointI Place)> Places { get; } = [];

        public int Height { get; private set; }

        public bool Add(IEnumerable<(string Key, SKBitmap Picture)> pictures, int border)
        {
            var added = pictures.Where(entry => !Places.ContainsKey(entry.Key)).ToArray();
            var boxes = added.Select(entry => new SKSizeI(entry.Picture.Width + 2 * border, entry.Picture.Height + 2 * border));
            if (packer.Add([.. boxes]) is not { } places)
                return false;
            for (var i = 0; i < added.Length; i++)
            {
                Places[added[i].Key] = (added[i].Picture, places[i] + new SKSizeI(border, border));
                Height = Math.Max(Height, places[i].Y + added[i].Picture.Height + 2 * border);
            }
            return true;
        }

        public void Write(string file, int border)
        {
            using var page = new SKBitmap(new SKImageInfo(PageSize, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
            using (var canvas = new SKCanvas(page))
            {
                foreach (var (picture, place) in Places.Values)
                    Draw(canvas, picture, place, border);
            }
            WebP.Write(page, file);
        }

        private static void Draw(SKCanvas canvas, SKBitmap picture, SKPointI place, int border)
        {
            using var image = SKImage.FromBitmap(picture);
            using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
            int width = picture.Width, height = picture.Height;
            int[] from = [0, 0, width - 1], to = [-border, 0, width], size = [1, width, 1], sizeTo = [border, width, border];
            int[] fromY = [0, 0, height - 1], toY = [-border, 0, height], sizeY = [1, height, 1], sizeToY = [border, height, border];
            for (var row = 0; row < 3; row++)
            {
                for (var column = 0; column < 3; column++)
                {
                    canvas.DrawImage(image, SKRect.Create(from[column], fromY[row], size[column], sizeY[row]),
                        SKRect.Create(place.X + to[column], place.Y + toY[row], sizeTo[column], sizeToY[row]), SKSamplingOptions.Default, paint);
                }
            }
        }
    }
}
