namespace Quellmoor.Content;

/// <summary>What authors write: it is taken as it stands, but for tables, their translations and guides, which come in bundles.</summary>
public static class WrittenPart
{
    public static void Build(string folder)
    {
        var source = Repository.PathOf("content");
        string[] bundled = [Repository.PathOf("content/tables"), Repository.PathOf("content/languages"), Repository.PathOf(GuideFiles.Folder)];
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(".md") && !Array.Exists(bundled, other => file.StartsWith(other, StringComparison.Ordinal))))
        {
            var place = Path.Combine(folder, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }
}
