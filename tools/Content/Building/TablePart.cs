using System.Text;

namespace Quellmoor.Content;

/// <summary>The tables of the game, written by authors or by code, in the bundles that every client fetches from its server.</summary>
public static class TablePart
{
    public const string Bundle = "tablescriptableobject";
    private const string Guides = "tutorialscriptableobject";

    public static void Build(string folder)
    {
        var tables = new Tables();
        Pack(folder, Bundle, tables.All.Where(static table => table.Key != Tables.BuiltIn)
            .Select(static table => (table.Key, Encoding.UTF8.GetBytes(table.Value.Pack()))));
        var resources = Directory.CreateDirectory(Path.Combine(folder, "Resources", Bundle)).FullName;
        File.WriteAllText(Path.Combine(resources, $"{Tables.BuiltIn}.asset"), tables[Tables.BuiltIn].Pack());
        Pack(folder, Guides, GuideFiles.Pack());
    }

    private static void Pack(string folder, string bundle, IEnumerable<(string Name, byte[] Content)> assets) => BundleFile.Write(
        Path.Combine(folder, "server", $"{bundle}_0_ab"), assets.Select(asset => ($"{bundle}/{asset.Name}.asset", asset.Content)));
}
