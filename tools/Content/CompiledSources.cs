using System.Reflection.Metadata;
using System.Security.Cryptography;

namespace Quellmoor.Content;

/// <summary>
/// The checksums of sources as this program was made from them. Somebody may have changed the files since, and what it draws must not be
/// kept under their names.
/// </summary>
internal static class CompiledSources
{
    private static readonly Dictionary<string, string> checksums =
        Directory.GetFiles(AppContext.BaseDirectory, "Quellmoor.*.pdb").SelectMany(Read).DistinctBy(static source => source.Path).ToDictionary();

    /// <summary>Of a file that is no part of the program: as it is now.</summary>
    public static string ChecksumOf(string path) =>
        checksums.GetValueOrDefault(path) ?? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path)));

    private static (string Path, string Checksum)[] Read(string symbols)
    {
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(symbols));
        var reader = provider.GetMetadataReader();
        return [.. reader.Documents.Select(reader.GetDocument)
            .Select(source => (reader.GetString(source.Name), Convert.ToHexString(reader.GetBlobBytes(source.Hash))))];
    }
}
