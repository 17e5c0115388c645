using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>What authors write for the server alone, in a file beside the tables.</summary>
/// <param name="Name">In <see cref="ContentServer.Folder"/>.</param>
/// <param name="Parse">Any exception says that it is damaged.</param>
internal sealed record AuthoredFile<T>(string Name, Func<byte[], T> Parse) where T : new()
{
    /// <summary>Reads the file. Without one, or with a damaged one, the server goes on as if it were empty.</summary>
    public T Read(string content)
    {
        var file = Path.Combine(content, ContentServer.Folder, Name);
        try
        {
            return File.Exists(file) ? Parse(File.ReadAllBytes(file)) : new T();
        }
        catch (Exception exception)
        {
            Log.Error($"The server goes on without {file}: {exception.Message}");
            return new T();
        }
    }
}
