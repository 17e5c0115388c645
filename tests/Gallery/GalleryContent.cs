using System.Globalization;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Gallery;

/// <summary>The samples' own templates and texts, beside the game's styles, pictures and fonts.</summary>
public static class GalleryContent
{
    private static readonly Dictionary<int, string> texts = [];

    public static IEnumerable<string> Windows => Directory.EnumerateFiles(Path.Combine(Samples, "ui"), "*Window.xml")
        .Select(file => Path.GetFileNameWithoutExtension(file));

    private static string Samples => Path.Combine(AppContext.BaseDirectory, "gallery");

    public static void Mount()
    {
        Assets.Mount(Samples);
        // The game's own windows lie there too; the samples win where names are the same.
        ComponentTypes.Add(typeof(LocalizeManager).Assembly);
        ComponentTypes.Add(typeof(GalleryContent).Assembly);
        foreach (var line in File.ReadLines(Path.Combine(Samples, "texts.txt")))
        {
            var split = line.IndexOf(' ');
            texts[int.Parse(line[..split], CultureInfo.InvariantCulture)] = line[(split + 1)..];
        }
        LocalizeManager.CreateInstance();
        TableManager.CreateInstance();
        // The game gets its texts from its server; the samples take them from the same bundle.
        Assets.Mount(Path.Combine(AppContext.BaseDirectory, "content", "server", "tablescriptableobject_0_ab"), ResourceManager.Root);
        foreach (var row in (Assets.Load<DataTable>("tablescriptableobject/String.asset") as StringTable)?.Infos ?? [])
            texts.TryAdd(row.idx, row.korean);
        var (hasGameText, bindGameText) = (Templates.HasText, Templates.BindText);
        Templates.HasText = id => texts.ContainsKey(id) || hasGameText(id);
        Templates.BindText = (label, id) =>
        {
            if (texts.TryGetValue(id, out var text))
                label.Text = text;
            else
                bindGameText(label, id);
        };
    }
}
