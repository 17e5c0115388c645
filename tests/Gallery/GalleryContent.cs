using System.Globalization;
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

/// <summary>The samples' own templates and texts, beside the game's styles, pictures and fonts.</summary>
public static class GalleryContent
{
    private static readonly Dictionary<int, string> texts = [];

    public static IEnumerable<string> Windows => Templates.Names.Where(name => name.EndsWith("Window"));

    public static void Mount()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "gallery");
        Assets.Mount(folder);
        ComponentTypes.Add(typeof(GalleryContent).Assembly);
        foreach (var line in File.ReadLines(Path.Combine(folder, "texts.txt")))
        {
            var split = line.IndexOf(' ');
            texts[int.Parse(line[..split], CultureInfo.InvariantCulture)] = line[(split + 1)..];
        }
        Templates.HasText = texts.ContainsKey;
        Templates.BindText = static (label, id) => label.Text = texts[id];
    }
}
