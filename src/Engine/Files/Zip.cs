using System.IO.Compression;

namespace Quellmoor.Engine;

/// <summary>Packs folders into zip files and back.</summary>
public static class Zip
{
    // The same files give the same bytes, whenever they are packed.
    private static readonly DateTimeOffset date = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Packs a folder. Bundles stay uncompressed, so that they can be read from anywhere.</summary>
    public static void Pack(string folder, string zipPath, CompressionLevel level = CompressionLevel.NoCompression)
    {
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        using (var zip = new ZipArchive(File.Create(zipPath + ".new"), ZipArchiveMode.Create))
        {
            foreach (var file in files)
            {
                var entry = zip.CreateEntry(Path.GetRelativePath(folder, file).Replace('\\', '/'), level);
                entry.LastWriteTime = date;
                using var source = File.OpenRead(file);
                using var target = entry.Open();
                source.CopyTo(target);
            }
        }
        SafeFile.Move(zipPath + ".new", zipPath);
    }

    /// <summary>Unpacks into a folder; files of the same name are replaced.</summary>
    public static void Unpack(string zipPath, string folder)
    {
        using var zip = ZipFile.OpenRead(zipPath);
        foreach (var entry in zip.Entries)
        {
            if (entry.FullName.EndsWith('/'))
                continue;
            var file = PathInside(folder, entry.FullName) ?? throw new InvalidDataException($"{entry.FullName} leads out of the folder.");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            entry.ExtractToFile(file, overwrite: true);
        }
    }

    /// <summary>Finds where an entry belongs below a folder; none for names that lead out of it.</summary>
    public static string? PathInside(string folder, string entryName)
    {
        var root = Path.GetFullPath(folder).TrimEnd(Path.DirectorySeparatorChar) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(root, entryName.Replace('\\', '/')));
        return path.StartsWith(root, StringComparison.Ordinal) ? path : null;
    }
}
