namespace Quellmoor.Content;

/// <summary>What authors write: it is taken as it stands.</summary>
public static class WrittenPart
{
    public static void Build(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(Repository.PathOf("content"), "*", SearchOption.AllDirectories))
        {
            var place = Path.Combine(folder, Path.GetRelativePath(Repository.PathOf("content"), file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }
}
