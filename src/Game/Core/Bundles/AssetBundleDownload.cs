using System.Collections;

namespace Quellmoor.Game;

/// <summary>Fetches the list of bundles and, one after the other, the bundles that have changed.</summary>
public sealed class AssetBundleDownload : MonoSingleton<AssetBundleDownload>
{
    private const string BackupName = "AssetBundleData_backup0.txt";

    /// <summary>The end of the names of files of which the rest is still to come.</summary>
    private const string Begun = ".begun";

    /// <summary>The end of the names of files that are not checked yet. A second client may fetch the same ones into the same folder.</summary>
    private static readonly string Unchecked = $".{Environment.ProcessId}.new";

    private List<AssetBundlePatchInfo> _downInfos = [];
    private long _doneSize;
    private WebRequest? _request;
    private byte[] _list = [];

    /// <summary>Told once, when all bundles are up to date.</summary>
    public Action? OnDownloadFinished { get; set; }

    /// <summary>Told whenever a download begins.</summary>
    public Action? OnIntroStart { get; set; }

    /// <summary>A download is under way; after a failure it stays so until the program ends.</summary>
    public bool IsConnect { get; private set; }

    public long TotalSize { get; private set; }

    /// <summary>How much of everything has arrived, from 0 to 1.</summary>
    public float TotalProgress => TotalSize == 0 ? 0 : (float)NowSize / TotalSize;

    /// <summary>Bytes that are here.</summary>
    public long NowSize => _doneSize + (_request is null ? 0 : (long)(_request.Progress * _downInfos[0].FileSize));

    /// <summary>Fetches the list; the one before it stays beside it, to see what a device had. Without an answer all stays as it is.</summary>
    public IEnumerator WebCheckerConnect() => ContentRequest.Send(AskForList, request =>
    {
        if ((request.Error ?? KeepList(request.Data)) is { } problem)
            ShowErrorPopup(problem);
        else
            _list = request.Data;
    });

    /// <summary>Tells when the content server lists something else by now than what this game began with. Without an answer it doesn't.</summary>
    public IEnumerator CompareList(Action changed) => ContentRequest.Send(AskForList, request =>
    {
        if (request.Error is null && _list.Length > 0 && !request.Data.AsSpan().SequenceEqual(_list))
            changed();
    });

    public void DownAssetBundle(List<AssetBundlePatchInfo> infos)
    {
        if (IsConnect)
            return;
        IsConnect = true;
        _downInfos = [.. infos];
        _doneSize = 0;
        TotalSize = GetTotalFileSize();
        CheckIntro();
        StartRoutine(WebConnect());
    }

    public void CheckIntro() => OnIntroStart?.Invoke();

    /// <summary>Counts the bytes that are still to come.</summary>
    public long GetTotalFileSize() => _downInfos.Sum(static info => info.FileSize);

    /// <summary>Forgets what was to be fetched.</summary>
    public void Clear()
    {
        IsConnect = false;
        _downInfos = [];
    }

    /// <summary>Deletes a file; false, with a line in the log, when it stays.</summary>
    public static bool TryFileDelete(string path)
    {
        try
        {
            File.Delete(path);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning(exception.Message);
            return false;
        }
    }

    /// <summary>Takes a bundle from beside the program if it is what the list promises: then it has to come over no line, however bad.</summary>
    public static bool TryTakeOwn(AssetBundlePatchInfo info)
    {
        var path = Path.Combine(DevicePathUtil.AssetBundlePath, info.FullName);
        try
        {
            File.Copy(Path.Combine(DevicePathUtil.ServerContentPath, info.FullName), path + Unchecked, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Info(exception.Message);
            return false;
        }
        return Install(info, path) is null;
    }

    public void FinishDownload()
    {
        var finished = OnDownloadFinished;
        OnDownloadFinished = null;
        finished?.Invoke();
    }

    private static WebRequest AskForList() => WebRequest.Get(SystemEnvironment.Instance?.AssetBundleURL + AssetBundlePatcher.ListName);

    /// <summary>Says what went wrong.</summary>
    private static string? KeepList(byte[] fetched)
    {
        var list = Path.Combine(DevicePathUtil.AssetBundlePath, AssetBundlePatcher.ListName);
        try
        {
            File.WriteAllBytes(list + Unchecked, fetched);
            if (File.Exists(list))
                File.Copy(list, Path.Combine(DevicePathUtil.AssetBundlePath, BackupName), overwrite: true);
            File.Move(list + Unchecked, list, overwrite: true);
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return exception.Message;
        }
    }

    private IEnumerator WebConnect()
    {
        while (_downInfos.Count > 0)
        {
            var info = _downInfos[0];
            var path = Path.Combine(DevicePathUtil.AssetBundlePath, info.FullName);
            string? problem = null;
            yield return ContentRequest.Send(
                () => _request = WebRequest.GetToFile(
                    SystemEnvironment.Instance?.AssetBundleURL + info.FullName, path + Unchecked, info.FileSize, FindBegun(info)),
                request => problem = request.Error ?? Install(info, path));
            if (problem is not null)
            {
                ShowErrorPopup(problem);
                yield break;
            }
            _request = null;
            _doneSize += info.FileSize;
            _downInfos.RemoveAt(0);
        }
        Clear();
        FinishDownload();
    }

    /// <summary>Where a download goes on that has broken off. The beginning of another version fits to nothing any more.</summary>
    private static string FindBegun(AssetBundlePatchInfo info)
    {
        var begun = Path.Combine(DevicePathUtil.AssetBundlePath, $"{info.FullName}.{info.HashCode}{Begun}");
        foreach (var other in Directory.GetFiles(DevicePathUtil.AssetBundlePath, $"{info.FullName}.*{Begun}"))
        {
            if (other != begun)
                TryFileDelete(other);
        }
        return begun;
    }

    /// <summary>Puts the fetched file in the place of the old one if it is what the list promised; else says what is wrong.</summary>
    private static string? Install(AssetBundlePatchInfo info, string path)
    {
        try
        {
            if (!info.Matches(path + Unchecked))
            {
                TryFileDelete(path + Unchecked);
                return $"{info.FullName} is damaged.";
            }
            ResourceManager.Forget(info.FullName);
            File.Move(path + Unchecked, path, overwrite: true);
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A second client that was faster may have it in use already.
            return AssetBundlePatcher.IsUpToDate(info, DevicePathUtil.AssetBundlePath) ? null : exception.Message;
        }
    }

    private static void ShowErrorPopup(string error) => UiUtil.SetMessageBuiltInFont(
        $"{BuiltInStringId.DOWNLOAD_FAILED}\n{error}", BuiltInStringId.NOTICE, _ => GameUtil.Quit(), MessageWindowType.OneButton);
}
