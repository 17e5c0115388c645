using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Finds out which bundles are not as the content server has them, and asks the player before it fetches them.</summary>
public static partial class AssetBundlePatcher
{
    public const string ListName = "AssetBundleData.txt";

    private const long BytesPerMegabyte = 1_000_000;

    /// <summary>The version of the last list that named one.</summary>
    public static int Version { get; private set; }

    /// <summary>What the list holds, until all of it is loaded.</summary>
    public static IReadOnlyList<AssetBundlePatchInfo> AssetBundlePatchInfos { get; private set; } = [];

    public static void Clear() => AssetBundlePatchInfos = [];

    /// <summary>
    /// Reads the fetched list; <paramref name="finish"/> comes once all bundles are up to date. Whoever declines cannot play, so the
    /// program ends.
    /// </summary>
    public static void CheckAssetbundles(Action finish)
    {
        AssetBundleDownload.Instance.OnDownloadFinished = finish;
        var infos = LoadPatchList();
        AssetBundlePatchInfos = infos;
        var folder = DevicePathUtil.AssetBundlePath;
        // Only the files themselves tell what was really fetched; reading them all takes a moment.
        Task.Run(() =>
        {
            var changed = infos.FindAll(info => !IsUpToDate(info, folder));
            MainLoop.Post(() => PatchChecking(changed.FindAll(static info => !AssetBundleDownload.TryTakeOwn(info))));
        });
    }

    /// <summary>Reads the list: its first line holds the version, an empty one ends it.</summary>
    public static List<AssetBundlePatchInfo> LoadPatchList()
    {
        var path = Path.Combine(DevicePathUtil.AssetBundlePath, ListName);
        if (!File.Exists(path))
        {
            Log.Info($"There is no list of bundles: {path}");
            return [];
        }
        var lines = File.ReadAllLines(path);
        if (lines is [var head, ..] && head.Split('/') is [_, var version, ..] && int.TryParse(version, CultureInfo.InvariantCulture, out var number))
            Version = number;
        return [.. lines.Skip(1).TakeWhile(static line => line.Length > 0).Select(AssetBundlePatchInfo.Read).OfType<AssetBundlePatchInfo>()];
    }

    internal static bool IsUpToDate(AssetBundlePatchInfo info, string folder)
    {
        try
        {
            return info.Matches(Path.Combine(folder, info.FullName));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {info.FullName} cannot be read: {exception.Message}");
            return false;
        }
    }

    private static void PatchChecking(List<AssetBundlePatchInfo> changed)
    {
        var download = AssetBundleDownload.Instance;
        var total = changed.Sum(static info => info.FileSize);
        if (total == 0)
        {
            download.FinishDownload();
            return;
        }
        UiUtil.SetMessageBuiltInFont(
            MessageOf(total), BuiltInStringId.NOTICE, isAccepted =>
            {
                if (isAccepted)
                    download.DownAssetBundle(changed);
                else
                    GameUtil.Quit();
            },
            MessageWindowType.TwoButton, BuiltInStringId.YES, BuiltInStringId.NO);
    }

    private static string MessageOf(long total)
    {
        var network = Device.Network == NetworkKind.MobileData ? BuiltInStringId.NETWORK_MOBILE : BuiltInStringId.NETWORK_OTHER;
        return $"{BuiltInStringId.DOWNLOAD_NEW}\n{BuiltInStringId.DOWNLOAD_QUESTION}\n{network}\n\n{BuiltInStringId.DOWNLOAD_SIZE}:{SizeText(total)}";
    }

    private static string SizeText(long bytes)
    {
        var (size, unit) = bytes < BytesPerMegabyte ? (bytes / 1000m, "KB") : (bytes / (decimal)BytesPerMegabyte, "MB");
        return $"<color=#8CF078>{size.ToString("0.00", LocalizeUtil.Numbers)}</color> {unit}";
    }
}
