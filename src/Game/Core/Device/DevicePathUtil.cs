namespace Quellmoor.Game;

/// <summary>The folders of the device that the game uses.</summary>
public static partial class DevicePathUtil
{
    /// <summary>Bundles that were downloaded, and pictures.</summary>
    public static string AssetBundlePath => Folders.Persistent;

    /// <summary>Bundles that came with the program.</summary>
    public static string StreamingAssetsPath => Path.Combine(Folders.Content, "bundles");
}
