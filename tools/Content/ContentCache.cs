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

    private static readonly string root = Environment.GetEnvironmentVariable("QUELLMOOR_CACHE") is { Length: > 0 } folder
        ? folder
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "quellmoor");

    /// <summary>Builds the parts whose sources have changed; gives the folder in which all of them lie together.</summary>
    public static string Build()
    {
        var parts = new string[Parts.All.Length];
        Parallel.For(0, parts.Length, i => parts[i] = Build(Parts.All[i]));
        return Make($"content-{Hash(parts.Select(Path.GetFileName)!)}", whole =>
        {
            foreach (var part in parts)
                HardLink.Tree(part, whole);
        });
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
            return folder;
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

    /// <summary>Name and content of each file; what is written about them doesn't count.</summary>
    private static IEnumerable<string> Fingerprints(string source)
    {
        string[] files = File.Exists(source) ? [source] : Directory.GetFiles(source, "*", SearchOption.AllDirectories);
        return files.Where(file => !file.EndsWith(".md")).Order(StringComparer.Ordinal)
            .Select(file => Repository.NameOf(file)
                + Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))));
    }

    private static string Hash(IEnumerable<string> words) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', words))))[..HashLength];
}
