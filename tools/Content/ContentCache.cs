using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>
/// Keeps every part that was built in a folder named after the hash of its sources. A folder appears by one rename, so builds side by
/// side see all of it or nothing.
/// </summary>
public static class ContentCache
{
    private const int HashLength = 16;
    private static readonly TimeSpan keptUnused = TimeSpan.FromDays(14);

    private static readonly string root = Environment.GetEnvironmentVariable("QUELLMOOR_CACHE") is { Length: > 0 } folder
        ? folder
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "quellmoor");

    /// <summary>Builds the parts whose sources have changed; gives the folder in which all of them lie together.</summary>
    public static string Build()
    {
        // Shapes are written as texts with numbers: a decimal comma must not get in.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var parts = new string[Parts.All.Length];
        // Each part keeps many cores busy by itself. All at once would be no faster, and take twice the memory.
        Parallel.ForEach(Partitioner.Create(Parts.All.Index(), EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 2 },
            part => parts[part.Index] = Build(part.Item));
        var content = Make($"content-{Hash(parts.Select(Path.GetFileName)!)}", whole =>
        {
            foreach (var part in parts)
                HardLink.Tree(part, whole);
        });
        Forget();
        return content;
    }

    private static string Build(Part part)
    {
        var skia = typeof(SKCanvas).Assembly.GetName().Version!.ToString();
        var sources = part.Sources.SelectMany(source => Fingerprints(Repository.PathOf(source)));
        return Make($"{part.Name}-{Hash(sources.Prepend(skia))}", part.Build);
    }

    private static string Make(string name, Action<string> build)
    {
        var folder = Path.Combine(root, name);
        if (Directory.Exists(folder))
        {
            Directory.SetLastWriteTimeUtc(folder, DateTime.UtcNow);
            return folder;
        }
        var fresh = Path.Combine(root, $"new-{Guid.NewGuid()}");
        Directory.CreateDirectory(fresh);
        build(fresh);
        try
        {
            Directory.Move(fresh, folder);
        }
        catch (IOException) when (Directory.Exists(folder))
        {
            Directory.Delete(fresh, recursive: true);   // another build was faster
        }
        return folder;
    }

    /// <summary>Makes room: what no build has asked for lately is deleted.</summary>
    private static void Forget()
    {
        var kinds = Parts.All.Select(part => part.Name).Append("content").Append("new").ToHashSet();
        foreach (var folder in new DirectoryInfo(root).EnumerateDirectories())
        {
            if (kinds.Contains(folder.Name.Split('-')[0]) && DateTime.UtcNow - folder.LastWriteTimeUtc > keptUnused)
                folder.Delete(recursive: true);
        }
    }

    /// <summary>Name and content of each file; what is written about them doesn't count.</summary>
    private static IEnumerable<string> Fingerprints(string source)
    {
        string[] files = File.Exists(source) ? [source] : Directory.GetFiles(source, "*", SearchOption.AllDirectories);
        return files.Where(file => !file.EndsWith(".md")).Order(StringComparer.Ordinal)
            .Select(static file => Repository.NameOf(file) + CompiledSources.ChecksumOf(file));
    }

    private static string Hash(IEnumerable<string> words) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', words))))[..HashLength];
}
