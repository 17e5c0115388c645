using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>An account as it was found when somebody signed in.</summary>
public sealed record Account(long Uid, long LastPid, long LastUdid, DateTime LastLogin);

/// <summary>
/// Accounts and their players on the disk. What a call has written is there, also when the power fails the moment after.
/// A player is kept in parts, one for each key of its full load, so that a change writes little.
/// </summary>
public sealed partial class AccountStore : IDisposable
{
    private const string Tables = """
        CREATE TABLE IF NOT EXISTS accounts (
            uid INTEGER PRIMARY KEY AUTOINCREMENT, password BLOB, last_pid INTEGER, last_udid INTEGER, last_login TEXT,
            sum INTEGER AS (checksum(uid, password, last_pid, last_udid, last_login)) STORED);
        CREATE TABLE IF NOT EXISTS players (pid INTEGER PRIMARY KEY AUTOINCREMENT, uid INTEGER, sum INTEGER AS (checksum(pid, uid)) STORED);
        CREATE INDEX IF NOT EXISTS players_of_accounts ON players (uid);
        CREATE TABLE IF NOT EXISTS parts (
            pid INTEGER, name TEXT, value TEXT, sum INTEGER AS (checksum(pid, name, value)) STORED, PRIMARY KEY (pid, name)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS names_of_players ON parts (json_extract(value, '$.name') COLLATE NOCASE) WHERE name = 'player';
        CREATE TABLE IF NOT EXISTS notes (
            name TEXT, pid INTEGER, value TEXT, sum INTEGER AS (checksum(name, pid, value)) STORED, PRIMARY KEY (name, pid)) WITHOUT ROWID;
        """;

    private readonly SqliteConnection database;
    private SqliteTransaction? transaction;

    public AccountStore(string folder)
    {
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, FileName);
        copies = Array.ConvertAll(copyNames, copy => Path.Combine(folder, copy.Name));
        fresh = file + ".new";
        database = OpenGood();
        // Alone: the errors of what follows a line with a result are never heard of.
        Ask("PRAGMA journal_mode = WAL");
        Ask("PRAGMA synchronous = FULL");
        Run("INSERT OR IGNORE INTO passwords SELECT uid, password FROM accounts WHERE length(password) > 0");
        Run(scoresOfNobody);
        SaveCopy().Wait();
    }

    /// <summary>How many rows were written since the file was opened: whoever sees it grow has changed something.</summary>
    public long RowsWritten => (long)Ask("SELECT total_changes()")!;

    /// <summary>Ends with a copy: a whole session is worth one, too.</summary>
    public void Dispose()
    {
        SaveCopy().Wait();
        database.Dispose();
    }

    /// <summary>Writes all changes of an action, or none. One that changes nothing costs nothing, and one within another is part of it.</summary>
    public void Change(Action action)
    {
        if (transaction is not null)
        {
            action();
            return;
        }
        using (transaction = database.BeginTransaction(deferred: true))
        {
            try
            {
                action();
                transaction.Commit();
            }
            finally
            {
                transaction = null;
            }
        }
    }

    /// <summary>Gives the new account and the only copy of its password.</summary>
    public (Account Account, string Password) Create(DateTime now)
    {
        var password = RandomNumberGenerator.GetHexString(32);
        var uid = (long)Ask("INSERT INTO accounts (password, last_pid, last_udid, last_login) VALUES (@a, 0, 0, @b) RETURNING uid",
            Hash(password), NetJson.ToText(now))!;
        Run("INSERT INTO passwords VALUES (@a, @b)", uid, Hash(password));
        return (new Account(uid, 0, 0, now), password);
    }

    /// <summary>The account, unless there is none or the password is not its own.</summary>
    public Account? Find(long uid, string password)
    {
        using var command = Command("SELECT password, last_pid, last_udid, last_login FROM accounts WHERE uid = @a", uid);
        using var row = command.ExecuteReader();
        return row.Read() && (CryptographicOperations.FixedTimeEquals(row.GetFieldValue<byte[]>(0), Hash(password))
            || Ask("SELECT uid FROM passwords WHERE uid = @a AND password = @b", uid, Hash(password)) is not null)
            ? new Account(uid, row.GetInt64(1), row.GetInt64(2), NetJson.ParseDate(row.GetString(3)))
            : null;
    }

    public void NoteLogin(long uid, long udid, DateTime now) =>
        Run("UPDATE accounts SET last_udid = @b, last_login = @c WHERE uid = @a", uid, udid, NetJson.ToText(now));

    public void NotePlayer(long uid, long pid) => Run("UPDATE accounts SET last_pid = @b WHERE uid = @a", uid, pid);

    public List<long> PlayersOf(long uid)
    {
        var players = new List<long>();
        using var command = Command("SELECT pid FROM players WHERE uid = @a ORDER BY pid", uid);
        using var rows = command.ExecuteReader();
        while (rows.Read())
            players.Add(rows.GetInt64(0));
        return players;
    }

    /// <summary>The player who is called so, whatever the size of the letters. The index knows only that of letters without accents.</summary>
    public long? FindPlayer(string name)
    {
        var found = Ask("SELECT pid FROM parts WHERE name = 'player' AND json_extract(value, '$.name') = @a COLLATE NOCASE", name);
        // Reads all names: only where a letter with an accent has two sizes.
        if (found is null && name.Any(static letter => !char.IsAscii(letter) && (char.IsLower(letter) || char.IsUpper(letter))))
            found = Ask("SELECT pid FROM parts WHERE name = 'player' AND small(json_extract(value, '$.name')) = small(@a)", name);
        return found as long?;
    }

    public long CreatePlayer(long uid) => (long)Ask("INSERT INTO players (uid) VALUES (@a) RETURNING pid", uid)!;

    public NetGetFullPlayerData Load(long pid)
    {
        var data = new NetGetFullPlayerData();
        var fields = data.Fields.ToDictionary(field => field.Name);
        using var command = Command("SELECT name, value FROM parts WHERE pid = @a", pid);
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            if (fields.TryGetValue(rows.GetString(0), out var field))
                field.SetValue(data, JsonSerializer.Deserialize(rows.GetString(1), field.FieldType, NetJson.Options));
        }
        return data;
    }

    /// <summary>Writes the named parts.</summary>
    public void Save(long pid, NetGetFullPlayerData data, IReadOnlySet<string> parts)
    {
        foreach (var field in data.Fields)
        {
            if (parts.Contains(field.Name))
                Run("INSERT OR REPLACE INTO parts VALUES (@a, @b, @c)", pid, field.Name,
                    JsonSerializer.Serialize(field.GetValue(data), field.FieldType, NetJson.Options));
        }
    }

    /// <summary>Passwords are long random numbers: nothing slower is needed.</summary>
    private static byte[] Hash(string password) => SHA256.HashData(Encoding.UTF8.GetBytes(password));

    private void Run(string text, params ReadOnlySpan<object> values) => database.Run(text, values);

    private object? Ask(string text, params ReadOnlySpan<object> values) => database.Ask(text, values);

    private SqliteCommand Command(string text, params ReadOnlySpan<object> values) => database.Command(text, values);
}
