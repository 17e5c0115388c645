namespace Quellmoor.Game;

/// <summary>An open bundle and the name it goes by.</summary>
public sealed class AssetBundleData(Bundle bundle, string name, bool isStatic)
{
    public Bundle AssetBundle { get; } = bundle;

    public string AssetName { get; } = name.ToLowerInvariant();

    public bool IsStatic { get; } = isStatic;

    public string GetAssetBundleName() => AssetBundleUtile.GetFileName(AssetName, IsStatic);
}
