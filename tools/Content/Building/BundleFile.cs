/*
 * Write stores the files uncompressed in a zip, sorted by ordinal name and with one fixed time on
 * each entry, since input order and clock would otherwise change the bytes.
 */
using System.IO.Compression;

namespace Quellmoor.Content;

/// <summary>Packs files into a bundle; the same files give the same bytes.</summary>
public static class BundleFile
{
    private const string Root = "assets/editor default resources/";

    private static readonly DateTimeOffset anyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static void Write(string path, IEnumerable<(string Name, byte[] Content)> files)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Create mode makes a new file: a bundle already at this path throws IOException.
        using var zip = ZipFile.Open(path, ZipArchiveMode.Create);
        foreach (var (name, content) in files.OrderBy(static file => file.Name, StringComparer.Ordinal))
        {
            var entry = zip.CreateEntry(Root + name, CompressionLevel.NoCompression);
            entry.LastWriteTime = anyTime;
            using var stream = entry.Open();
            stream.Write(content);
        }
    }
}
