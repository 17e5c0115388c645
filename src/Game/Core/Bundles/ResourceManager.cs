namespace Quellmoor.Game;

/// <summary>The one way to content that comes in bundles. A bundle stays open once something was asked from it.</summary>
public static class ResourceManager
{
    /// <summary>Inside a bundle everything lies below this folder.</summary>
    public const string Root = "assets/editor default resources/";

    private static readonly Dictionary<string, Bundle> _assetBundles = [];
    private static readonly HashSet<string> missing = [];

    private static bool ComesInBundles => SystemEnvironment.Instance?.AssetPackage == SystemEnvironment.AssetPackageType.BundlesPack;

    /// <summary>
    /// Loads a thing from its bundle, or as the program brought it. None when there is no such thing, or when nothing comes in bundles.
    /// </summary>
    public static T? LoadFromFile<T>(string pathFromResources, string bundleName) where T : class =>
        ComesInBundles
            ? LoadAssetBundle(AssetBundleUtile.GetFileName(bundleName))?.Load<T>(Root + pathFromResources) ?? Assets.Load<T>(pathFromResources)
            : null;

    /// <summary>Whether a bundle has it, readable or not; never when nothing comes in bundles.</summary>
    public static bool IsInBundle(string pathFromResources, string bundleName) =>
        ComesInBundles && LoadAssetBundle(AssetBundleUtile.GetFileName(bundleName))?.Contains(Root + pathFromResources) == true;

    /// <summary>Opens what the bundle needs before it. What came with the program is preferred to what was downloaded.</summary>
    public static Bundle? LoadAssetBundle(string bundleFileName, bool loadDependencies = true)
    {
        if (_assetBundles.TryGetValue(bundleFileName, out var known))
            return known;
        if (loadDependencies)
            LoadAssetBundleDependencies(bundleFileName);
        var bundle = Open(bundleFileName);
        if (bundle is null)
        {
            // Pictures, sounds and the like came with the program, unpacked; only what changed since then comes in a bundle.
            if (ABConstants.IsFromCDN(bundleFileName) && missing.Add(bundleFileName))
                Log.Error($"LoadAssetBundle() Failed. | {bundleFileName}");
            return null;
        }
        // Templates, fonts and pictures find each other by their paths.
        Assets.Mount(bundle, Root);
        return _assetBundles[bundleFileName] = bundle;
    }

    /// <summary>Lets go of a bundle whose place on the disk a newer file has taken: the next question opens that one.</summary>
    public static void Forget(string bundleFileName)
    {
        if (_assetBundles.Remove(bundleFileName, out var bundle))
            bundle.Unload(withAssets: false);
    }

    private static void LoadAssetBundleDependencies(string bundleFileName)
    {
        foreach (var needed in ABConstants.DependenciesOf(AssetBundleUtile.GetBundleName(bundleFileName)))
            LoadAssetBundle(AssetBundleUtile.GetFileName(needed), loadDependencies: false);
    }

    private static Bundle? Open(string bundleFileName)
    {
        var installed = Path.Combine(DevicePathUtil.StreamingAssetsPath, bundleFileName);
        if (!ABConstants.IsFromCDN(bundleFileName) && File.Exists(installed) && Bundle.Open(installed) is { } bundle)
            return bundle;
        var downloaded = Path.Combine(DevicePathUtil.AssetBundlePath, bundleFileName);
        return File.Exists(downloaded) ? Bundle.Open(downloaded) : null;
    }
}
