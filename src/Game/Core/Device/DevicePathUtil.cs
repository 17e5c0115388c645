namespace Quellmoor.Game;

/// <summary>The folders of the device that the game uses.</summary>
public static partial class DevicePathUtil
{
    /// <summary>Holds what a server gives out, in its content.</summary>
    public const string ServerFolder = "server";

    /// <summary>Bundles that were downloaded, and pictures.</summary>
    public static string AssetBundlePath => Folders.Persistent;

    /// <summary>What the program's own server gives out; others mostly have the same.</summary>
    public static string ServerContentPath => Path.Combine(Folders.Content, ServerFolder);

    /// <summary>Bundles that came with the program.</summary>
    public static string StreamingAssetsPath => Path.Combine(Folders.Content, "bundles");
}
