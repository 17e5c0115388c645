using System.Text.Json;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What the server remembers of players, or of whatever else a number names, beside the full load.</summary>
public sealed partial class AccountStore
{
    public string? ReadNote(string name, long pid) => Ask("SELECT value FROM notes WHERE name = @a AND pid = @b", name, pid) as string;

    public void WriteNote(string name, long pid, string value) => Run("INSERT OR REPLACE INTO notes VALUES (@a, @b, @c)", name, pid, value);

    /// <summary>What was noted; none when nothing was.</summary>
    public T? ReadNote<T>(string name, long pid) => ReadNote(name, pid) is { } note ? JsonSerializer.Deserialize<T>(note, NetJson.Options) : default;

    public void WriteNote<T>(string name, long pid, T value) => WriteNote(name, pid, JsonSerializer.Serialize(value, NetJson.Options));

    /// <summary>What is noted under that name, of everybody.</summary>
    public List<T> AllNotes<T>(string name) =>
        database.List("SELECT value FROM notes WHERE name = @a", name).ConvertAll(static note => JsonSerializer.Deserialize<T>(note, NetJson.Options)!);

    /// <summary>Throws away what was noted for other days.</summary>
    public void KeepDays(string name, IEnumerable<DateTime> days) => Run(
        "DELETE FROM notes WHERE name = @a AND pid NOT IN (SELECT value FROM json_each(@b))", name, JsonSerializer.Serialize(days.Select(DateUtil.GetDays)));
}
