using System.Globalization;
using Microsoft.Data.Sqlite;
using Quellmoor.Engine;
using SQLitePCL;

namespace Quellmoor.Server;

/// <summary>A disk can spoil a file. Copies of three ages lie beside it, and help out where it is no longer whole.</summary>
public sealed partial class AccountStore
{
    private const string FileName = "accounts.db";

    /// <summary>Once a copy is so old, the one before it takes its place.</summary>
    private static readonly (string Name, TimeSpan Age)[] copyNames =
        [("accounts.copy.db", TimeSpan.Zero), ("accounts.day.db", TimeSpan.FromDays(1)), ("accounts.week.db", TimeSpan.FromDays(7))];

    /// <summary>How long a copy waits for those who use the accounts meanwhile.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    private readonly string file;

    /// <summary>The file in which the accounts are built anew.</summary>
    private readonly string fresh;

    private readonly string[] copies;
    private readonly Lock copying = new();
    private static readonly string[] parts = ["", "-wal", "-shm", "-journal"];

    /// <summary>What became of the accounts at the start, when something did.</summary>
    internal ServerNews? News { get; private set; }

    /// <summary>Opens a file of accounts, which has to know how its checksums are made, and the small letters of large ones with accents.</summary>
    internal static SqliteConnection Open(string file)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        database.Open();
        raw.sqlite3_create_function(database.Handle, "checksum", -1, raw.SQLITE_DETERMINISTIC, null, Checksum);
        database.CreateFunction("small", static (string? text) => text?.ToLowerInvariant(), isDeterministic: true);
        return database;
    }

    /// <summary>
    /// Copies the accounts while the game goes on, as it does without a copy. A file that cannot be read to its end must not become one: the good one
    /// would be lost as well.
    /// </summary>
    internal Task SaveCopy()
    {
        // A file that is behind its copy has lost something.
        Change(() => SetVersion(VersionOf(database).Number + 1));
        return Task.Run(WriteCopy);
    }

    /// <summary>Whether the file is there and holds anything: an empty one would pass for accounts of which there are none yet.</summary>
    private static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    private void WriteCopy()
    {
        using var _ = copying.EnterScope();
        var fresh = copies[0] + ".new";
        try
        {
            Delete(fresh);
            using (var source = Open(file))
            using (var target = Open(fresh))
            {
                source.BackupDatabase(target);
                if (!IsWhole(target))
                {
                    Log.Error("The accounts are damaged and get no new copy. The next start mends them.");
                    return;
                }
                // Copies are recognised where somebody lays them over the file.
                target.Run($"PRAGMA user_version = {-VersionOf(target).Number}");
                // What they know it has to know without its log, too.
                if (!SpinWait.SpinUntil(() => TryEmptyLog(source), patience))
                {
                    Log.Warning("The accounts have no new copy: somebody read them for too long.");
                    return;
                }
            }
            for (var i = copies.Length - 1; i > 0; i--)
            {
                if (File.Exists(copies[i - 1]) && (DateTime.UtcNow - File.GetLastWriteTimeUtc(copies[i])).Duration() >= copyNames[i].Age)
                    File.Move(copies[i - 1], copies[i], overwrite: true);
            }
            File.Move(fresh, copies[0], overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The accounts have no new copy: {exception.Message}");
        }
    }

    /// <summary>Brings what the log holds into the file, and waits for nobody: false when some of it was still being written or read.</summary>
    private static bool TryEmptyLog(SqliteConnection database)
    {
        const int IsBusy = 0, Held = 1, Brought = 2;
        using var command = database.Command("PRAGMA wal_checkpoint");
        using var row = command.ExecuteReader();
        return row.Read() && !row.GetBoolean(IsBusy) && row.GetInt64(Held) == row.GetInt64(Brought);
    }

    /// <summary>
    /// Puts the damaged file aside, and the last copy, whose place a new one takes: somebody may still be able to save something out of them.
    /// </summary>
    private void PutAside()
    {
        var aside = $"{file}.damaged-{DateTime.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        Log.Error($"The accounts cannot be read to their end. They are put aside: {aside}");
        foreach (var part in parts)
        {
            if (Directory.Exists(file + part))
                Directory.Move(file + part, aside + part);
            else if (File.Exists(file + part))
                File.Move(file + part, aside + part, overwrite: true);
        }
        if (File.Exists(copies[0]))
            File.Move(copies[0], $"{aside}-copy", overwrite: true);
    }

    /// <summary>Deletes a file with what the database keeps beside it.</summary>
    private static void Delete(string file)
    {
        foreach (var part in parts)
            File.Delete(file + part);
    }
}
