namespace Quellmoor.Engine;

/// <summary>What is built into the program, by path without extension. It lies in the folder "Resources" of the mounted content.</summary>
public static class Resources
{
    private const string Root = "Resources/";

    private static readonly Dictionary<string, List<string>> files = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<(string File, Type Type), WeakReference<object>> loaded = [];
    private static int indexVersion = -1;

    /// <summary>Loads what is built in; none when there is none or it is of another class.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (!Index().TryGetValue(path, out var candidates))
            return null;
        foreach (var file in candidates)
        {
            if (LoadFile<T>(file) is { } asset)
                return asset;
        }
        return null;
    }

    /// <summary>Gives back the memory of assets that nobody holds any more.</summary>
    public static void UnloadUnused()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
        foreach (var (key, asset) in loaded)
        {
            if (!asset.TryGetTarget(out _))
                loaded.Remove(key);
        }
    }

    private static T? LoadFile<T>(string file) where T : class
    {
        var key = (file, typeof(T));
        if (loaded.TryGetValue(key, out var known) && known.TryGetTarget(out var asset))
            return (T)asset;
        asset = AssetKinds.Load(new AssetFile(file, () => Assets.Open(file) ?? throw new FileNotFoundException(file)), typeof(T));
        if (asset is not null)
            loaded[key] = new WeakReference<object>(asset);
        return (T?)asset;
    }

    private static Dictionary<string, List<string>> Index()
    {
        if (indexVersion == Assets.Version)
            return files;
        indexVersion = Assets.Version;
        files.Clear();
        loaded.Clear();
        foreach (var file in Assets.List(Root))
        {
            var path = Path.ChangeExtension(file, null)[Root.Length..];
            if (!files.TryGetValue(path, out var sameName))
                files[path] = sameName = [];
            sameName.Add(file);
        }
        return files;
    }
}
