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
    /// <summary>Only what lies in the folder itself; an archive of that name is replaced once the new one is whole.</summary>
    public static void ZipFolder(string folderPath, string zipFilePath, string fileName)
    {
        var target = Path.Combine(zipFilePath, fileName + ".zip");
        File.Delete(target + ".part");      // left by one that failed
        using (var archive = ZipFile.Open(target + ".part", ZipArchiveMode.Create))
        {
            foreach (var file in Directory.EnumerateFiles(folderPath))
                archive.CreateEntryFromFile(file, Path.GetFileName(file), CompressionLevel.SmallestSize);
        }
        File.Move(target + ".part", target, overwrite: true);
    }

    /// <summary>Every file lands in the target folder itself, whatever way its name names.</summary>
    public IEnumerator ExtractZipFile(int bufferSize)
    {
        if (!File.Exists(context.ZipPath))
            yield break;
        using var archive = ZipFile.OpenRead(context.ZipPath);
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
}
