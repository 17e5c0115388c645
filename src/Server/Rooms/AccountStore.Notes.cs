namespace Quellmoor.Server;

/// <summary>What the server remembers of players beside their own data: scores, and what they did with others.</summary>
public sealed partial class AccountStore
{
    public string? ReadNote(string name, long pid) => Ask("SELECT value FROM notes WHERE name = @a AND pid = @b", name, pid) as string;

    public void WriteNote(string name, long pid, string value) => Run("INSERT OR REPLACE INTO notes VALUES (@a, @b, @c)", name, pid, value);

    /// <summary>Of all players that have one.</summary>
    public List<(long Pid, string Value)> ReadNotes(string name)
    {
        var notes = new List<(long, string)>();
        using var command = Command("SELECT pid, value FROM notes WHERE name = @a", name);
        using var rows = command.ExecuteReader();
        while (rows.Read())
            notes.Add((rows.GetInt64(0), rows.GetString(1)));
        return notes;
    }
}
