namespace Quellmoor.Engine;

/// <summary>
/// Content packed into one file. Its assets find what they refer to among everything that is mounted, so the bundles that it needs
/// are opened and mounted before it.
/// </summary>
public sealed class Bundle
{
    private readonly Dictionary<(string Name, Type Type), object> assets = [];
    private readonly ZipSource source;

    private Bundle(string path, ZipSource source)
    {
        Path = path;
        this.source = source;
    }

    public string Path { get; }

    internal IAssetSource Source => source;

    /// <summary>Opens a bundle; none, with a line in the log, when the file is missing or damaged. The file can be replaced meanwhile.</summary>
    public static Bundle? Open(string path)
    {
        try
        {
            return new Bundle(path, new ZipSource(path));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The bundle {path} cannot be opened: {exception.Message}");
            return null;
        }
    }

    /// <summary>Whether it has an asset of that name, be it that nobody can read it.</summary>
    public bool Contains(string name) => source.Exists(name);

    /// <summary>Loads the asset of that name in whatever case; none when there is none or it is of another class.</summary>
    public T? Load<T>(string name) where T : class
    {
        var key = (name.ToLowerInvariant(), typeof(T));
        if (assets.TryGetValue(key, out var known))
            return (T)known;
        if (!source.Exists(name))
            return null;
        var asset = AssetKinds.Load(new AssetFile(name, () => source.Open(name)!), typeof(T));
        if (asset is not null)
            assets[key] = asset;
        return (T?)asset;
    }

    /// <summary>Closes the file; with its assets, what they hold is given back as well.</summary>
    public void Unload(bool withAssets)
    {
        Assets.Unmount(Path);
        if (withAssets)
        {
            foreach (var asset in assets.Values)
                (asset as IDisposable)?.Dispose();
        }
        assets.Clear();
        source.Dispose();
    }
}
