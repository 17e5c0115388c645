namespace Quellmoor.Game;

/// <summary>How bundles and their folders are named.</summary>
public static class AssetBundleUtile
{
    /// <summary>All file names of bundles end like this.</summary>
    public const string Ending = "_ab";

    private const int SuffixLength = 5;

    public static string GetFileName(string bundleName, bool isStatic = true) => $"{bundleName}_{(isStatic ? 0 : 1)}{Ending}";

    public static string GetBundleName(string bundleFileName) =>
        bundleFileName.Length > SuffixLength ? bundleFileName[..^SuffixLength] : "";

    /// <summary>Finds the folder of a system on the content server; empty for one that has none.</summary>
    public static string GetPlatformFolderForAssetBundles(PlatformKind platform) => platform switch
    {
        PlatformKind.Windows => "Windows",
        PlatformKind.MacOs => "OSX",
        _ => "",
    };
}
