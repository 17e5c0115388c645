namespace Quellmoor.Content;

/// <summary>What authors write: it is taken as it stands.</summary>
public static class WrittenPart
{
    public static void Build(string folder)
    {
        var source = Repository.PathOf("content");
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Where(file => !file.EndsWith(".md")))
        {
            var place = Path.Combine(folder, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }
}
