using System.Globalization;
using System.Security.Cryptography;

namespace Quellmoor.Game;

/// <summary>A bundle as the content server lists it.</summary>
public sealed partial record AssetBundlePatchInfo(string FullName, string HashCode, long FileSize)
{
    private const char Separator = '/';
    private const int HashBytes = 16;

    /// <summary>
    /// Reads a line of the list; none, with a line in the log, when it is no bundle. Names become files in the folder of the saves, so only
    /// plain ones with the ending of bundles are taken.
    /// </summary>
    public static AssetBundlePatchInfo? Read(string line)
    {
        if (line.Split(Separator) is [var name, var hash, var size, ..]
            && name.EndsWith(AssetBundleUtile.Ending, StringComparison.Ordinal) && name.All(static c => char.IsAsciiLetterOrDigit(c) || c == '_')
            && hash.Length == HashBytes * 2 && hash.All(char.IsAsciiHexDigit)
            && long.TryParse(size, NumberStyles.None, CultureInfo.InvariantCulture, out var length))
            return new AssetBundlePatchInfo(name, hash.ToUpperInvariant(), length);
        Log.Error($"Wrong AssetBundle: {line}");
        return null;
    }

    /// <summary>Makes the entry under which a file has to be listed.</summary>
    public static AssetBundlePatchInfo Of(string file) => new(Path.GetFileName(file), HashOf(file), new FileInfo(file).Length);

    public override string ToString() => string.Join(Separator, FullName, HashCode, FileSize.ToString(CultureInfo.InvariantCulture));

    /// <summary>Whether the file is there and holds what the list says.</summary>
    public bool Matches(string file) => new FileInfo(file) is { Exists: true } found && found.Length == FileSize && HashOf(file) == HashCode;

    private static string HashOf(string file)
    {
        using var stream = File.OpenRead(file);
        return Convert.ToHexString(SHA256.HashData(stream), 0, HashBytes);
    }
}
