namespace Quellmoor.Content;

/// <summary>The tables of the game, a text file each, in the bundles that every client fetches from its server.</summary>
public static class TablePart
{
    private const string Extension = ".tsv";

    public static void Build(string folder)
    {
        Pack("tablescriptableobject", folder, Repository.PathOf("content/tables"));
        Pack("tutorialscriptableobject", folder, Repository.PathOf("content/tables/guides"));
    }

    private static void Pack(string bundle, string folder, string source) => BundleFile.Write(
        Path.Combine(folder, "server", $"{bundle}_0_ab"),
        !Directory.Exists(source) ? [] : Directory.EnumerateFiles(source, $"*{Extension}")
            .Select(file => ($"{bundle}/{Path.GetFileNameWithoutExtension(file)}.asset", File.ReadAllBytes(file))));
}
