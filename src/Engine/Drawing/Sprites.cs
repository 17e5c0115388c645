using System.Globalization;
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>All pictures of the mounted atlases by name.</summary>
/// <remarks>An atlas is a text file: a line for each page, then a line for each picture, in the order that <see cref="Read"/> shows.</remarks>
public static class Sprites
{
    private const string Folder = "atlases/";

    private static readonly Dictionary<string, Sprite> sprites = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, Sprite> added = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, Atlas> atlases = [];
    private static readonly HashSet<string> missing = [];
    private static int version = -1;

    /// <summary>Large pictures come a moment later than they are first drawn, unless somebody is about to photograph them.</summary>
    public static bool LoadAtOnce
    {
        get => AtlasPages.IsImmediate;
        set => AtlasPages.IsImmediate = value;
    }

    /// <summary>Whether something that was drawn cannot be seen yet.</summary>
    public static bool AreBeingRead => AtlasPages.IsReading;

    /// <summary>Finds a picture by its name; none, with a line in the log, when no atlas has it.</summary>
    public static Sprite? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if (version != Assets.Version)
            ReadAll();
        if (added.TryGetValue(name, out var sprite) || sprites.TryGetValue(name, out sprite))
            return sprite;
        if (missing.Add(name))
            Log.Warning($"No picture is named {name}");
        return null;
    }

    /// <summary>Reads pictures that will be seen soon, beside the work that is left until then.</summary>
    public static void Prepare(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            Find(name)?.Texture.Prepare();
    }

    /// <summary>Reads all pictures of a window that will be seen soon, but that nobody draws yet.</summary>
    public static void Prepare(SceneObject window)
    {
        foreach (var image in window.GetAllBelow<Image>())
            image.Sprite?.Texture.Prepare();
    }

    /// <summary>
    /// Reads all pictures of a world that nobody sees now, and of the windows that belong to it: it is whole as soon as it is seen.
    /// </summary>
    public static void PrepareWorld(params ReadOnlySpan<SceneObject> windows)
    {
        WorldRenderer.PrepareAll();
        foreach (var window in windows)
        {
            Prepare(window);
            foreach (var figure in window.GetAllBelow<SkeletonView>())
                figure.PreparePictures();
        }
    }

    public static bool Exists(string name)
    {
        if (version != Assets.Version)
            ReadAll();
        return added.ContainsKey(name) || sprites.ContainsKey(name);
    }

    /// <summary>Adds a picture made at run time; it stays when content comes and goes.</summary>
    public static void Add(Sprite sprite) => added[sprite.Name] = sprite;

    /// <summary>Reads all atlases. Those that did not change keep their pictures, so nothing on the screen is decoded anew.</summary>
    private static void ReadAll()
    {
        version = Assets.Version;
        sprites.Clear();
        missing.Clear();
        AtlasPages.TryAllAgain();
        foreach (var path in Assets.List(Folder))
        {
            if (!path.EndsWith(".atlas", StringComparison.OrdinalIgnoreCase) || Assets.Open(path) is not { } stream)
                continue;
            using var reader = new StreamReader(stream);
            var text = reader.ReadToEnd();
            if (!atlases.TryGetValue(path, out var atlas) || atlas.Text != text)
                atlases[path] = atlas = new Atlas(text, Read(path, text));
            foreach (var sprite in atlas.Sprites)
                sprites[sprite.Name] = sprite;
        }
    }

    private static List<Sprite> Read(string path, string text)
    {
        var found = new List<Sprite>();
        var pages = new List<Texture>();
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            try
            {
                var cells = line.Split('\t');
                if (cells[0] == "page")
                    pages.Add(ReadPage(cells));
                else
                    found.Add(ReadSprite(cells, pages));
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                Log.Error($"{path}: this is neither a page nor a picture: {line}");
            }
        }
        return found;
    }

    /// <summary>Finds the page of an atlas: its neighbour, or a path from the root.</summary>
    private static Texture ReadPage(string[] cells)
    {
        var path = cells[1].Contains('/') ? cells[1] : Folder + cells[1];
        return new Texture(path, int.Parse(cells[2]), int.Parse(cells[3])) { Source = AtlasPages.Instance };
    }

    private static Sprite ReadSprite(string[] cells, List<Texture> pages)
    {
        var page = pages[int.Parse(cells[2])];
        var n = Array.ConvertAll(cells[3..], static cell => float.Parse(cell, CultureInfo.InvariantCulture));
        var (x, y, width, height, scale) = (n[0], n[1], n[2], n[3], n[4]);
        var bleed = new Edges(n[5], n[6], n[7], n[8]);
        page.PixelsPerUnit = Math.Min(page.PixelsPerUnit, scale);
        var size = new Vector2(width, height) / scale - new Vector2(bleed.Horizontal, bleed.Vertical);
        return new Sprite(cells[1], page, new Rect(x / page.Width, y / page.Height, width / page.Width, height / page.Height), size)
        {
            Bleed = bleed,
            Slice = new Edges(n[9], n[10], n[11], n[12]),
            Padding = new Edges(n[13], n[14], n[15], n[16]),
            Pivot = new Vector2(n[17], n[18]),
            PixelsPerUnit = scale,
        };
    }

    private sealed record Atlas(string Text, List<Sprite> Sprites);
}
