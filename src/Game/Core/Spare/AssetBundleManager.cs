namespace Quellmoor.Game;

/// <summary>Bundles that somebody opened on his own and that all close together.</summary>
public sealed class AssetBundleManager : MonoSingleton<AssetBundleManager>
{
    private readonly Dictionary<string, AssetBundleData> _staticAssetBundleDics = [];
    private readonly Dictionary<string, AssetBundleData> _dynamicAssetBundleDics = [];

    /// <summary>The first of a name stays.</summary>
    public void AddAssetBundle(AssetBundleData data) => BundlesOf(data.IsStatic).TryAdd(data.AssetName, data);

    public bool ExistAssetBundle(string name) => _dynamicAssetBundleDics.ContainsKey(name.ToLowerInvariant());

    public AssetBundleData? GetAssetBundle(string name) => _staticAssetBundleDics.GetValueOrDefault(name) ?? _dynamicAssetBundleDics.GetValueOrDefault(name);

    /// <summary>Closes it together with everything that came from it.</summary>
    public void Remove(string name, bool isStatic)
    {
        if (BundlesOf(isStatic).Remove(name.ToLowerInvariant(), out var data))
            data.AssetBundle.Unload(withAssets: true);
    }

    public static string GetAssetBundleNameFromPath(string path) => path[(path.LastIndexOf('/') + 1)..].ToLowerInvariant();

    protected override void OnDestroyed()
    {
        foreach (var data in _staticAssetBundleDics.Values.Concat(_dynamicAssetBundleDics.Values))
            data.AssetBundle.Unload(withAssets: true);
        base.OnDestroyed();
    }

    private Dictionary<string, AssetBundleData> BundlesOf(bool isStatic) => isStatic ? _staticAssetBundleDics : _dynamicAssetBundleDics;
}

/// <summary>An open bundle and the name it goes by.</summary>
public sealed class AssetBundleData(Bundle bundle, string name, bool isStatic)
{
    public Bundle AssetBundle { get; } = bundle;

    public string AssetName { get; } = name.ToLowerInvariant();

    public bool IsStatic { get; } = isStatic;

    public string GetAssetBundleName() => AssetBundleUtile.GetFileName(AssetName, IsStatic);
}
