namespace Quellmoor.Content;

/// <summary>What authors write: it is taken as it stands, but for tables, which come in a bundle.</summary>
public static class WrittenPart
{
    public static void Build(string folder)
    {
        var source = Repository.PathOf("content");
        var tables = Repository.PathOf("content/tables");
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(".md") && !file.StartsWith(tables, StringComparison.Ordinal)))
        {
            var place = Path.Combine(folder, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }
}
