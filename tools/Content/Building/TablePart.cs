using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>The tables of the game, written by authors or by code, in the bundles that every client fetches from its server.</summary>
public static partial class TablePart
{
    /// <summary>Names the tables of the game.</summary>
    public const string Tables = "src/Game/Data/TableManager.Tables.cs";

    private const string Extension = ".tsv";

    public static void Build(string folder)
    {
        (string Name, byte[] Content)[] written = [.. Read("content/tables"), .. Road.Build().Select(static sheet => (sheet.Name, sheet.Content))];
        var unwritten = Known().Except(written.Select(static table => table.Name)).Select(static name => (name, Array.Empty<byte>()));
        Pack("tablescriptableobject", folder, [.. written, .. unwritten]);
        Pack("tutorialscriptableobject", folder, Read("content/tables/guides"));
    }

    /// <summary>All tables that the game reads: one without rows is better than none.</summary>
    private static IEnumerable<string> Known() =>
        TableProperty.Matches(File.ReadAllText(Repository.PathOf(Tables))).Select(static property => property.Groups[1].Value).Distinct();

    [GeneratedRegex(@"public (\w+)Table \w+ \{ get; private set; \}")]
    private static partial Regex TableProperty { get; }

    private static IEnumerable<(string Name, byte[] Content)> Read(string folder)
    {
        var source = Repository.PathOf(folder);
        return !Directory.Exists(source) ? [] : Directory.EnumerateFiles(source, $"*{Extension}")
            .Select(static file => (Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)));
    }

    private static void Pack(string bundle, string folder, IEnumerable<(string Name, byte[] Content)> tables) => BundleFile.Write(
        Path.Combine(folder, "server", $"{bundle}_0_ab"), tables.Select(table => ($"{bundle}/{table.Name}.asset", table.Content)));
}
