using System.Collections;
using System.IO.Compression;

namespace Quellmoor.Game;

/// <summary>Packs folders and unpacks archives.</summary>
public static class ZipUtil
{
    private const string ArchiveName = "AssetBundleData";

    public static void CompressTo(string folder, string zipPath) => ZipHandler.ZipFolder(folder, zipPath, ArchiveName);

    public static ZipHandler SetZipHandler(string zipFile, string toFolder) => new(new ZipContext { ZipPath = zipFile, TargetPath = toFolder });
}

/// <summary>An archive on its way into a folder.</summary>
public sealed record ZipContext
{
    public required string ZipPath { get; init; }

    public required string TargetPath { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; set; }

    public bool IsDone { get; set; }
}

/// <summary>Unpacks one archive, bit by bit, so that the game goes on meanwhile.</summary>
public sealed class ZipHandler(ZipContext context)
{
    /// <summary>
    /// Only what lies in the folder itself, as of now; an archive of that name is replaced once the new one is whole. The log tells why
    /// there is none.
    /// </summary>
    public static void ZipFolder(string folderPath, string zipFilePath, string fileName)
    {
        var target = Path.Combine(zipFilePath, fileName + ".zip");
        try
        {
            File.Delete(target + ".part");      // left by one that failed
            using (var archive = ZipFile.Open(target + ".part", ZipArchiveMode.Create))
            {
                foreach (var file in Directory.EnumerateFiles(folderPath))
                {
                    var entry = archive.CreateEntry(Path.GetFileName(file), CompressionLevel.SmallestSize);
                    entry.LastWriteTime = Clock.LocalNow;
                    using var packed = entry.Open();
                    using var source = File.OpenRead(file);
                    source.CopyTo(packed);
                }
            }
            File.Move(target + ".part", target, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folderPath} cannot be packed: {exception.Message}");
        }
    }

    /// <summary>Every file lands in the target folder itself, whatever way its name names.</summary>
    public IEnumerator ExtractZipFile(int bufferSize)
    {
        using var archive = Open();
        if (archive is null)
            yield break;
        var buffer = new byte[bufferSize];
        for (var done = 0; done < archive.Entries.Count; context.Progress = (float)++done / archive.Entries.Count)
        {
            var entry = archive.Entries[done];
            if (entry.Name.Length == 0)
                continue;
            using var source = entry.Open();
            using var file = File.Create(Path.Combine(context.TargetPath, entry.Name));
            while (source.Read(buffer) is var count and > 0)
            {
                file.Write(buffer, 0, count);
                yield return null;
            }
        }
        context.IsDone = true;
    }

    /// <summary>None when it is missing or damaged.</summary>
    private ZipArchive? Open()
    {
        try
        {
            return ZipFile.OpenRead(context.ZipPath);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning(exception.Message);
            return null;
        }
    }
}
