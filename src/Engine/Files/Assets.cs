namespace Quellmoor.Engine;

/// <summary>Where content comes from: mounted folders and bundles, the latest first. The case of paths is ignored.</summary>
public static class Assets
{
    // Replaced as a whole, never changed: pictures and music are read from other threads.
    private static Mounted[] places = [];

    /// <summary>Changes whenever something is mounted or taken away.</summary>
    internal static int Version { get; private set; }

    /// <summary>
    /// Adds a folder or a bundle file, in place of what was mounted from the same path. With a root, only what lies below it is seen,
    /// by its path from there.
    /// </summary>
    public static bool Mount(string path, string root = "")
    {
        try
        {
            Mount(path, Directory.Exists(path) ? new AssetFolder(path) : new ZipSource(path), root);
            return true;
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"There is no content at {path}: {exception.Message}");
            return false;
        }
    }

    /// <summary>Adds the content of an open bundle.</summary>
    public static void Mount(Bundle bundle, string root = "") => Mount(bundle.Path, bundle.Source, root);

    public static void Unmount(string path)
    {
        places = [.. places.Where(place => place.Path != path)];
        Version++;
    }

    /// <summary>Loads the object in a file; none when there is no such file or it is of another class. Whoever asks keeps it.</summary>
    public static T? Load<T>(string path) where T : class =>
        Exists(path) ? (T?)AssetKinds.Load(new AssetFile(path, () => Open(path) ?? throw new FileNotFoundException(path)), typeof(T)) : null;

    /// <summary>Opens a file, on any thread; none when no mounted place has it.</summary>
    public static Stream? Open(string path)
    {
        foreach (var place in places)
        {
            if (place.Source.Open(place.Root + path) is { } stream)
                return stream;
        }
        return null;
    }

    public static bool Exists(string path)
    {
        foreach (var place in places)
        {
            if (place.Source.Exists(place.Root + path))
                return true;
        }
        return false;
    }

    /// <summary>Finds the paths that begin so, each once, in alphabetical order.</summary>
    public static IReadOnlyList<string> List(string prefix = "") =>
        [.. new SortedSet<string>(ListPlaces(prefix).SelectMany(static paths => paths), StringComparer.OrdinalIgnoreCase)];

    /// <summary>Finds the paths that begin so, for each mounted place by itself, the latest first.</summary>
    internal static IEnumerable<IEnumerable<string>> ListPlaces(string prefix) =>
        places.Select(place => place.Source.Paths
            .Where(path => path.StartsWith(place.Root + prefix, StringComparison.OrdinalIgnoreCase)).Select(path => path[place.Root.Length..]));

    private static void Mount(string path, IAssetSource source, string root)
    {
        if (root.Length > 0 && !root.EndsWith('/'))
            root += '/';
        places = [new Mounted(path, source, root), .. places.Where(place => place.Path != path)];
        Version++;
    }

    private sealed record Mounted(string Path, IAssetSource Source, string Root);
}
