namespace Quellmoor.Engine;

/// <summary>A file of content that becomes an object; it can be opened again and again, from any thread.</summary>
public readonly record struct AssetFile(string Path, Func<Stream> Open)
{
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
}

/// <summary>Knows which files become objects of which class.</summary>
public static class AssetKinds
{
    private static readonly List<(string Extension, Type Type, Func<AssetFile, object?> Load)> kinds = [];

    static AssetKinds()
    {
        Add(SoundClip.Load, ".wav", ".ogg", ".mp3");
        Add(SoundMixer.Load, ".mixer");
    }

    /// <summary>Adds a way to read files of that class; the later one wins where two give the same class.</summary>
    public static void Add<T>(Func<AssetFile, T?> load, params ReadOnlySpan<string> extensions) where T : class
    {
        foreach (var extension in extensions)
            kinds.Insert(0, (extension, typeof(T), load));
    }

    /// <summary>Reads a file; none, with a line in the log, when it is damaged; none when it does not hold the wanted class.</summary>
    internal static object? Load(AssetFile file, Type wanted)
    {
        var extension = Path.GetExtension(file.Path);
        foreach (var kind in kinds)
        {
            if (!kind.Extension.Equals(extension, StringComparison.OrdinalIgnoreCase) || !wanted.IsAssignableFrom(kind.Type))
                continue;
            try
            {
                return kind.Load(file);
            }
            catch (Exception exception)
            {
                Log.Error($"The asset {file.Path} cannot be loaded: {exception.Message}");
                return null;
            }
        }
        return null;
    }
}
