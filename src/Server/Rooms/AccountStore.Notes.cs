using System.Text.Json;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What the server remembers of players, or of whatever else a number names, beside the full load.</summary>
public sealed partial class AccountStore
{
    public string? ReadNote(string name, long pid) => Ask("SELECT value FROM notes WHERE name = @a AND pid = @b", name, pid) as string;

    public void WriteNote(string name, long pid, string value) => Run("INSERT OR REPLACE INTO notes VALUES (@a, @b, @c)", name, pid, value);

    /// <summary>None when nothing was written yet.</summary>
    public T? ReadNote<T>(string name, long pid) => ReadNote(name, pid) is { } note ? JsonSerializer.Deserialize<T>(note, NetJson.Options) : default;

    public void WriteNote<T>(string name, long pid, T value) => WriteNote(name, pid, JsonSerializer.Serialize(value, NetJson.Options));
}
