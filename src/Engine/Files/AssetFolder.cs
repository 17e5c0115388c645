namespace Quellmoor.Engine;

/// <summary>A folder with content, as authors and developers use it; files that are added later are found too.</summary>
internal sealed class AssetFolder(string folder) : IAssetSource
{
    private Dictionary<string, string> files = Index(folder);

    public IEnumerable<string> Paths => (files = Index(folder)).Keys;

    public bool Exists(string path) => Find(path) is not null;

    public Stream? Open(string path) =>
        Find(path) is { } file ? new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete) : null;

    /// <summary>Finds a file. Names may come from a server, so none leads out of the folder.</summary>
    private string? Find(string path)
    {
        if (files.TryGetValue(path, out var file) && File.Exists(file))
            return file;
        file = Zip.PathInside(folder, path);
        return File.Exists(file) ? file : null;
    }

    private static Dictionary<string, string> Index(string folder)
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            files[Path.GetRelativePath(folder, file).Replace('\\', '/')] = file;
        return files;
    }
}
