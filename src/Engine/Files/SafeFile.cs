using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>
/// Writes files so that a program that is killed at any moment leaves the old state or the new one, never half of it.
/// </summary>
internal static class SafeFile
{
    private const string NewCopy = ".new";
    private const string PreviousCopy = ".old";

    public static bool Exists(string path) => File.Exists(path) || File.Exists(path + PreviousCopy);

    public static void Delete(string path)
    {
        File.Delete(path + PreviousCopy);
        File.Delete(path);
    }

    /// <summary>
    /// Reads the content as <paramref name="parse"/> understands it, from the previous copy when the present one is damaged; none when
    /// there is no file. When both are damaged the caller gets the error.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> parse, out bool isPresentGood) where T : class
    {
        isPresentGood = true;
        JsonException? damage = null;
        foreach (var file in (ReadOnlySpan<string>)[path, path + PreviousCopy])
        {
            try
            {
                if (File.Exists(file))
                    return parse(File.ReadAllBytes(file));
            }
            catch (JsonException exception)
            {
                damage ??= exception;
                Log.Warning($"The file {file} is damaged: {exception.Message}");
            }
            isPresentGood = false;
        }
        return damage is null ? null : throw new InvalidDataException($"The file {path} is damaged.", damage);
    }

    /// <summary>Writes the content. The copy before this one stays beside it, unless the caller knows that it is damaged.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepPrevious = true)
    {
        using (var file = new FileStream(path + NewCopy, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        if (keepPrevious && File.Exists(path))
            File.Replace(path + NewCopy, path, path + PreviousCopy, ignoreMetadataErrors: true);
        else
            Move(path + NewCopy, path);
    }

    /// <summary>Puts a finished file in the place of another, even while that one is open for reading.</summary>
    public static void Move(string source, string target)
    {
        try
        {
            File.Move(source, target, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException && Path.Exists(target))
        {
            // Windows replaces no open file, but lets it be renamed and deleted. A folder that has come into its place may hold something.
            var aside = $"{target}.{Guid.NewGuid():N}";
            Directory.Move(target, aside);
            File.Move(source, target);
            if (File.Exists(aside))
                File.Delete(aside);
        }
    }
}
