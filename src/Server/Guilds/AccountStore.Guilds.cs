/*
 * Keeps guilds, their members and their boards in three SQLite tables, where the value column
 * holds the whole object as JSON and the other columns serve lookup, order and uniqueness. New
 * guilds and board entries are written in two steps, because SQLite assigns the key that the JSON
 * must contain: an insert returns it, then a save fills in value. Reads go through ReadAll, so
 * they yield fresh objects, and changes to those last only once a save method is called.
 */
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Guilds, who belongs to them, and their boards. None of it is one player's own.</summary>
public sealed partial class AccountStore
{
    /// <summary>
    /// AUTOINCREMENT never hands out a deleted serial again, so a higher serial always means a
    /// later board entry; paging and trimming rely on that. The sum columns are generated, so
    /// inserts leave them out.
    /// </summary>
    private const string GuildTables = """
        CREATE TABLE IF NOT EXISTS guilds (
            guild_id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT COLLATE NOCASE UNIQUE, value TEXT,
            sum INTEGER AS (checksum(guild_id, name, value)) STORED);
        CREATE TABLE IF NOT EXISTS guild_members (
            pid INTEGER PRIMARY KEY, guild_id INTEGER, value TEXT, sum INTEGER AS (checksum(pid, guild_id, value)) STORED);
        CREATE INDEX IF NOT EXISTS members_of_guilds ON guild_members (guild_id);
        CREATE TABLE IF NOT EXISTS guild_board (
            serial INTEGER PRIMARY KEY AUTOINCREMENT, guild_id INTEGER, pid INTEGER, type INTEGER, value TEXT,
            sum INTEGER AS (checksum(serial, guild_id, pid, type, value)) STORED);
        CREATE INDEX IF NOT EXISTS board_of_guilds ON guild_board (guild_id, type);
        CREATE INDEX IF NOT EXISTS board_of_players ON guild_board (pid, type);
        """;

    /// <summary>
    /// The caller must put the returned id into the guild's data and call SaveGuild before anything
    /// reads the row. A name that is taken, even in other ASCII case, violates UNIQUE.
    /// </summary>
    public long CreateGuild(string name) =>
        (long)Ask("INSERT INTO guilds (name, value) VALUES (@a, '') RETURNING guild_id", name)!;

    /// <summary>
    /// Writes the name twice, since the column serves search and uniqueness. A guild already
    /// deleted is not revived: the UPDATE then matches no row.
    /// </summary>
    public void SaveGuild(Guild guild) => Run(
        "UPDATE guilds SET name = @b, value = @c WHERE guild_id = @a", guild.Id, guild.Data.name, JsonSerializer.Serialize(guild, NetJson.Options));

    /// <summary>Deletes a guild with all that belongs to it.</summary>
    public void DeleteGuild(long guildId)
    {
        Run("DELETE FROM guilds WHERE guild_id = @a", guildId);
        Run("DELETE FROM guild_members WHERE guild_id = @a", guildId);
        Run("DELETE FROM guild_board WHERE guild_id = @a", guildId);
    }

    public Guild? FindGuild(long guildId) => ReadAll<Guild>(Command("SELECT value FROM guilds WHERE guild_id = @a", guildId)).FirstOrDefault();

    public Guild? FindGuild(string name) => ReadAll<Guild>(Command("SELECT value FROM guilds WHERE small(name) = small(@a)", name)).FirstOrDefault();

    public List<Guild> AllGuilds() => ReadAll<Guild>(Command("SELECT value FROM guilds ORDER BY guild_id"));

    /// <summary>
    /// With pid as the key, saving a member under another guild replaces the old row, so nobody is
    /// in two guilds.
    /// </summary>
    public void SaveGuildMember(GuildMember member) => Run(
        "INSERT OR REPLACE INTO guild_members VALUES (@a, @b, @c)", member.Pid, member.GuildId, JsonSerializer.Serialize(member, NetJson.Options));

    public void DeleteGuildMember(long pid) => Run("DELETE FROM guild_members WHERE pid = @a", pid);

    public GuildMember? FindGuildMember(long pid) =>
        ReadAll<GuildMember>(Command("SELECT value FROM guild_members WHERE pid = @a", pid)).FirstOrDefault();

    /// <summary>
    /// Here rowid is the same as pid, so the order is by player, not by time of joining.
    /// </summary>
    public List<GuildMember> GuildMembersOf(long guildId) =>
        ReadAll<GuildMember>(Command("SELECT value FROM guild_members WHERE guild_id = @a ORDER BY rowid", guildId));

    /// <summary>
    /// Gives the entry its serial code. The last ones are kept, and who still waits for an answer. Whoever comes and goes all the time leaves
    /// one line, and pushes out no words.
    /// </summary>
    public void AddGuildBoard(NetGuildBoardData entry)
    {
        var (join, leave) = ((int)GUILD_BOARD_TYPE.JOIN, (int)GUILD_BOARD_TYPE.LEAVE);
        if (entry.type == join || entry.type == leave)
            Run("DELETE FROM guild_board WHERE guild_id = @a AND pid = @b AND type IN (@c, @d)", entry.guild_id, entry.pid, join, leave);
        var serial = Ask(
            "INSERT INTO guild_board (guild_id, pid, type, value) VALUES (@a, @b, @c, '') RETURNING serial", entry.guild_id, entry.pid, entry.type);
        entry.serial_code = $"{serial}";
        SaveGuildBoard(entry);
        // Text messages and other lines are trimmed separately, and applications not at all.
        // OFFSET skips the newest KeptLines of the entry's kind: if that were 3, serials 4, 7, 9,
        // 12 would yield 4, and only 4 would go. With too few lines the subquery is NULL and
        // nothing is deleted.
        Run("""
            DELETE FROM guild_board WHERE guild_id = @a AND type <> @b AND (type = @d) = (@e = @d) AND serial <=
                (SELECT serial FROM guild_board WHERE guild_id = @a AND type <> @b AND (type = @d) = (@e = @d) ORDER BY serial DESC LIMIT 1 OFFSET @c)
            """, entry.guild_id, (int)GUILD_BOARD_TYPE.JOIN_APPLICATION, KeptLines, (int)GUILD_BOARD_TYPE.TEXT_MESSAGE, entry.type);
    }

    /// <summary>
    /// Updates the JSON alone; guild, player and type columns stay as inserted, and queries filter
    /// by those.
    /// </summary>
    public void SaveGuildBoard(NetGuildBoardData entry) =>
        Run("UPDATE guild_board SET value = @b WHERE serial = @a", long.Parse(entry.serial_code), JsonSerializer.Serialize(entry, NetJson.Options));

    public void DeleteGuildBoard(string serialCode) => Run("DELETE FROM guild_board WHERE serial = @a", long.Parse(serialCode));

    /// <summary>The last entries before a serial code, the oldest first; of one type, or of all types with 0.</summary>
    public List<NetGuildBoardData> ReadGuildBoard(long guildId, long before, int count, int type)
    {
        // Descending order makes LIMIT take the newest: of serials 1 to 10, before 8 and count 3
        // give 7, 6, 5, then reversed.
        var entries = ReadAll<NetGuildBoardData>(Command(
            "SELECT value FROM guild_board WHERE guild_id = @a AND serial < @b AND (@d = 0 OR type = @d) ORDER BY serial DESC LIMIT @c",
            guildId, before, count, type));
        entries.Reverse();
        return entries;
    }

    /// <summary>
    /// Includes answered applications, so callers check state themselves.
    /// </summary>
    public List<NetGuildBoardData> GuildApplicationsOf(long pid) => ReadAll<NetGuildBoardData>(Command(
        "SELECT value FROM guild_board WHERE pid = @a AND type = @b", pid, (int)GUILD_BOARD_TYPE.JOIN_APPLICATION));

    /// <summary>
    /// Takes over the command and disposes it, after reading every row into memory.
    /// </summary>
    private static List<T> ReadAll<T>(SqliteCommand command)
    {
        using (command)
        {
            var all = new List<T>();
            using var rows = command.ExecuteReader();
            while (rows.Read())
                all.Add(JsonSerializer.Deserialize<T>(rows.GetString(0), NetJson.Options)!);
            return all;
        }
    }
}
