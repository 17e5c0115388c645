namespace Quellmoor.Engine;

/// <summary>Where content comes from: mounted folders and bundles, the latest first.</summary>
public static class Assets
{
    private static readonly List<string> folders = [];

    public static void Mount(string folder) => folders.Insert(0, folder);

    /// <summary>None when no mounted place has it.</summary>
    public static Stream? Open(string path)
    {
        foreach (var folder in folders)
        {
            var file = Path.Combine(folder, path);
            if (File.Exists(file))
                return File.OpenRead(file);
        }
        return null;
    }
}
