using System.Globalization;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using Quellmoor.Engine;
using SQLitePCL;

namespace Quellmoor.Server;

/// <summary>
/// Every row has a checksum, which the database writes by itself, so that no spoiled one passes for a good one. A file that is not whole is
/// built anew: each row comes from the newest file that has it whole.
/// </summary>
public sealed partial class AccountStore
{
    private const string AllTables = Tables + PlatformTables + ScoreTables + GuildTables + GuildWarTables + ChatTables;

    /// <summary>Where the version stands once more, with a checksum: a spoiled one must not pass for that of a newer file.</summary>
    private const string VersionNote = "version";

    /// <summary>Players tell whose they are, and their passwords lie at two places: so the rows that lead to them can be lost.</summary>
    private const string WayToPlayers = """
        INSERT OR IGNORE INTO players (pid, uid) SELECT pid, json_extract(value, '$.uid') FROM parts WHERE name = 'player' AND json_extract(value, '$.uid') > 0;
        INSERT OR IGNORE INTO accounts (uid, password, last_pid, last_udid, last_login)
            SELECT uid, ifnull((SELECT password FROM passwords WHERE passwords.uid = players.uid), x''), pid, 0, json_extract(value, '$.last_login_date')
            FROM players JOIN parts USING (pid) WHERE name = 'player';
        """;

    /// <summary>
    /// Files of one line hold the same accounts, and the version rises with each copy. Somebody may have brought the file of another computer.
    /// </summary>
    private readonly record struct Origin(string File, long Line, Version Version);

    /// <summary>Older programs wrote it once, and did not care whether the file knew it without its log.</summary>
    private readonly record struct Version(long Number, bool IsCertain);

    private SqliteConnection OpenGood()
    {
        FinishRebuild();
        TakeOver();
        var isCutShort = WriteAheadLog.TryMend(file);
        if (HasContent(file) && !isCutShort)
        {
            var good = Open(file);
            if (IsWhole(good) && !IsBehindCopy())
                return good;
            good.Dispose();
        }
        Rebuild(isCutShort);
        return Open(file);
    }

    private bool IsBehindCopy() => OriginOf(file) is { } own && OriginOf(copies[0]) is { } copy
        && copy.Line == own.Line && copy.Version.Number > own.Version.Number;

    /// <summary>Goes on where the power failed when the file was gone, and the one that was built anew had not taken its place yet.</summary>
    private void FinishRebuild()
    {
        if (Path.Exists(file) || !HasContent(fresh))
            return;
        using (var built = Open(fresh))
        {
            if (!IsWhole(built))
                return;
        }
        Delete(file);
        File.Move(fresh, file);
    }

    /// <summary>
    /// Finds out whether somebody has laid another file over this one: the log that still lies there goes on from the old one, and would spoil it.
    /// </summary>
    private void TakeOver()
    {
        if (!HasContent(file) || WriteAheadLog.ReadWithout(file) is not var (line, version))
            return;
        var isCopy = version < 0;
        if (HasContent(file + "-wal") && (isCopy || IsLogForeign(line, version)))
        {
            Log.Error("The log of the accounts belongs to another file. It is put aside.");
            File.Move(file + "-wal", file + "-wal.foreign", overwrite: true);
            File.Delete(file + "-shm");
        }
        if (!isCopy)
            return;
        try
        {
            // From now on it has a log of its own. When nobody has it open any more it knows the same without.
            using var own = Open(file);
            own.Run($"PRAGMA user_version = {VersionOf(own).Number}");
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            Log.Warning($"The copy that lies in the place of the accounts is damaged: {exception.Message}");
        }
    }

    /// <summary>
    /// Whether the log goes on from other accounts, or from a newer file of these: what their last copy knows a file knows without its log.
    /// </summary>
    private bool IsLogForeign(int line, int version)
    {
        var copy = OriginOf(copies[0]);
        return (WriteAheadLog.FindLine(file) ?? copy?.Line ?? line) != line
            || copy is { Version.IsCertain: true } known && known.Line == line && version < known.Version.Number;
    }

    /// <summary>Makes the checksum of values and their types, as they lie there: most of what is written are long texts.</summary>
    private static void Checksum(sqlite3_context context, object data, sqlite3_value[] values)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var value in values)
        {
            hash.AppendData([(byte)raw.sqlite3_value_type(value)]);
            hash.AppendData(raw.sqlite3_value_blob(value));
        }
        raw.sqlite3_result_int64(context, BitConverter.ToInt64(hash.GetHashAndReset()));
    }

    /// <summary>Whether all can be read and written, and is as it was written. Tables of older versions are not whole, either.</summary>
    private static bool IsWhole(SqliteConnection database)
    {
        const string Schema = "SELECT sql FROM sqlite_schema WHERE sql IS NOT NULL ORDER BY name";
        using var pattern = Open(":memory:");
        pattern.Run(AllTables);
        try
        {
            if (!database.List(Schema).SequenceEqual(pattern.List(Schema)))
                return false;
            database.Run($"PRAGMA user_version = {database.Ask("PRAGMA user_version")}");
            return HasWholeStructure(database)
                && TablesOf(pattern).TrueForAll(table => database.Ask($"SELECT 1 FROM {table} WHERE NOT {GoodRow(database, table)} LIMIT 1") is null);
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            return false;
        }
    }

    /// <summary>
    /// Whether a later version of the game has written it: that keeps all that this one does, and more. So tables and columns may join, but
    /// none may go.
    /// </summary>
    private static bool IsNewer(string file)
    {
        using var pattern = Open(":memory:");
        pattern.Run(AllTables);
        using var database = Open(file);
        try
        {
            return AllColumnsOf(database).IsProperSupersetOf(AllColumnsOf(pattern));
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            return false;
        }
    }

    /// <summary>Whether the file has all its pages: else there may have been more rows than can be found.</summary>
    private static bool HasWholeStructure(SqliteConnection database)
    {
        try
        {
            return database.Ask("PRAGMA integrity_check(1)") is "ok";
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            return false;
        }
    }

    private static Version VersionOf(SqliteConnection database)
    {
        try
        {
            if (database.Ask($"SELECT value FROM notes WHERE name = '{VersionNote}' AND {GoodRow(database, "notes")}") is string number)
                return new Version(long.Parse(number, CultureInfo.InvariantCulture), true);
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            // The other place tells it, too.
        }
        return new Version(Math.Abs((long)database.Ask("PRAGMA user_version")!), false);
    }

    private void SetVersion(long number)
    {
        Run($"PRAGMA user_version = {number}");
        WriteNote(VersionNote, 0, number.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Whether the file is spoiled. One that takes nothing may be: if it is the disk, the next file cannot be written, either.</summary>
    private static bool IsSpoiled(SqliteException exception) => exception.SqliteErrorCode == raw.SQLITE_ERROR
        || exception.ToDatabaseError() is DatabaseError.Damaged or DatabaseError.NoDatabase or DatabaseError.Disk or DatabaseError.ReadOnly;

    /// <summary>Which accounts the file holds, and how new they are; none where it does not say.</summary>
    private static Origin? OriginOf(string file)
    {
        if (!HasContent(file))
            return null;
        using var database = Open(file);
        try
        {
            return new Origin(file, (long)database.Ask("PRAGMA application_id")!, VersionOf(database));
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            return null;
        }
    }

    /// <param name="isCutShort">Rows may be missing in the file although all that is there is whole.</param>
    private void Rebuild(bool isCutShort)
    {
        var known = copies.Prepend(file).Select(OriginOf).OfType<Origin>().ToList();
        var newest = known.Where(source => source.Line == known[0].Line).OrderByDescending(static source => source.Version.Number).ToList();
        if (newest.Exists(static source => IsNewer(source.File)))
            throw new NewerAccountsException();
        var isWhole = newest.Count == 0 ? !HasContent(file) : newest[0].File == file;
        Delete(fresh);
        using (var target = Open(fresh))
        {
            using var writing = target.BeginTransaction();
            target.Run(AllTables);
            var wanting = TablesOf(target);
            foreach (var origin in newest)
            {
                using var source = Open(origin.File);
                var isComplete = HasWholeStructure(source) && !(isCutShort && origin.File == file);
                wanting.RemoveAll(table => TryPour(table, source, target) && isComplete);
                isWhole &= wanting.Count == 0;
            }
            target.Run(ScoresFromNotes + WayToPlayers);
            if (!isWhole)
                News = target.Ask("SELECT 1 FROM accounts") is null ? ServerNews.Lost : ServerNews.Restored;
            target.Run($"PRAGMA application_id = {(newest is [{ Line: not 0 and var line }, ..] ? line : Random.Shared.Next(1, int.MaxValue))}");
            target.Run($"PRAGMA user_version = {newest.FirstOrDefault().Version.Number}");
            writing.Commit();
        }
        if (isWhole && !Directory.Exists(file))
            Delete(file);
        else
            PutAside();
        File.Move(fresh, file);
    }

    /// <summary>
    /// Adds the good rows that are not there yet. False when others may know more. Behind a place that cannot be read it goes on from the end.
    /// </summary>
    private static bool TryPour(string table, SqliteConnection source, SqliteConnection target)
    {
        var isWhole = true;
        try
        {
            var columns = ColumnsOf(source, table).Intersect(ColumnsOf(target, table)).ToList();
            // Older versions had fewer tables.
            if (columns.Count == 0)
                return source.Ask("SELECT 1 FROM sqlite_schema WHERE sql GLOB '*checksum(*'") is null;
            using var insert = target.Command(
                $"INSERT OR IGNORE INTO {table} ({string.Join(", ", columns)}) VALUES ({string.Join(", ", columns.Select(static column => $"@{column}"))})");
            columns.ForEach(column => insert.Parameters.AddWithValue($"@{column}", null));
            var key = source.List("SELECT name FROM pragma_table_info(@a) WHERE pk > 0 ORDER BY pk", table);
            foreach (var direction in (string[])["", " DESC"])
            {
                try
                {
                    using var read = source.Command($"""
                        SELECT {GoodRow(source, table)}, {string.Join(", ", columns)} FROM {table}
                        ORDER BY {string.Join(", ", key.Select(column => column + direction))}
                        """);
                    return TryPour(read, insert) && isWhole;
                }
                catch (SqliteException exception) when (IsSpoiled(exception))
                {
                    isWhole = false;
                }
            }
        }
        catch (SqliteException exception) when (IsSpoiled(exception))
        {
            // Nothing of it can be found.
        }
        return false;
    }

    /// <param name="read">Says first of each row whether it is good.</param>
    private static bool TryPour(SqliteCommand read, SqliteCommand insert)
    {
        var isWhole = true;
        using var rows = read.ExecuteReader();
        while (rows.Read())
        {
            if (!rows.GetBoolean(0))
            {
                isWhole = false;
                continue;
            }
            for (var i = 0; i < insert.Parameters.Count; i++)
                insert.Parameters[i].Value = rows.GetValue(i + 1);
            insert.ExecuteNonQuery();
        }
        return isWhole;
    }

    private static List<string> TablesOf(SqliteConnection database) =>
        database.List("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT GLOB 'sqlite_*'");

    /// <summary>The columns of a table, without the checksum.</summary>
    private static List<string> ColumnsOf(SqliteConnection database, string table) =>
        database.List("SELECT name FROM pragma_table_info(@a)", table);

    private static HashSet<string> AllColumnsOf(SqliteConnection database) =>
        [.. TablesOf(database).SelectMany(table => ColumnsOf(database, table).Select(column => $"{table}.{column}"))];

    /// <summary>The condition that a row is as it was written. In older versions, which had no checksums, what looks like JSON has to be some.</summary>
    private static string GoodRow(SqliteConnection database, string table)
    {
        var columns = ColumnsOf(database, table);
        if (database.Ask("SELECT 1 FROM pragma_table_xinfo(@a) WHERE name = 'sum'", table) is not null)
            return $"(sum IS checksum({string.Join(", ", columns)}))";
        return columns.Contains("value") ? """(substr(value, 1, 1) NOT IN ('{', '[', '"') OR json_valid(value)) IS NOT FALSE""" : "TRUE";
    }
}

/// <summary>They are left as they are: what this version does not know it could not build anew.</summary>
internal sealed class NewerAccountsException() : Exception("A later version of the game keeps these accounts.");
