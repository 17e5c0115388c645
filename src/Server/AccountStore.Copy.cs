using System.Globalization;
using Microsoft.Data.Sqlite;
using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>A disk can spoil a file. A second one lies beside it and takes its place then.</summary>
public sealed partial class AccountStore
{
    private const string FileName = "accounts.db";

    private readonly string file;
    private readonly string copy;

    /// <summary>What became of the accounts at the start, when something did.</summary>
    internal ServerNews? News { get; private set; }

    private SqliteConnection OpenGood()
    {
        if ((HasContent(file) || !HasContent(copy)) && TryOpen(file) is { } good)
            return good;
        PutAside();
        News = ServerNews.Lost;
        if (HasContent(copy) && TryOpen(copy) is { } second)
        {
            second.Dispose();
            File.Copy(copy, file);
            News = ServerNews.Restored;
        }
        return Open(file);
    }

    /// <summary>An empty file would pass for accounts of which there are none yet.</summary>
    private static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    /// <summary>None when it cannot be read to its end.</summary>
    private static SqliteConnection? TryOpen(string file)
    {
        var database = Open(file);
        try
        {
            using var check = database.CreateCommand();
            check.CommandText = "PRAGMA quick_check(1)";
            if (check.ExecuteScalar() is "ok")
                return database;
        }
        catch (SqliteException exception) when (exception.ToDatabaseError() is DatabaseError.Damaged or DatabaseError.NoDatabase)
        {
            // The same as a bad result.
        }
        database.Dispose();
        return null;
    }

    private static SqliteConnection Open(string file)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        database.Open();
        return database;
    }

    /// <summary>Somebody may still be able to save something out of it.</summary>
    private void PutAside()
    {
        var aside = $"{file}.damaged-{DateTime.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        Log.Error($"The accounts cannot be read. They are put aside: {aside}");
        foreach (var part in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(file + part))
                File.Move(file + part, aside + part, overwrite: true);
        }
    }

    /// <summary>Only of what can be read, or the good copy would be lost as well. Without a copy the game goes on.</summary>
    internal void SaveCopy()
    {
        try
        {
            if (Ask("PRAGMA quick_check(1)") is not "ok")
                return;
            using (var fresh = Open(copy + ".new"))
                database.BackupDatabase(fresh);
            File.Move(copy + ".new", copy, overwrite: true);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The accounts have no new copy: {exception.Message}");
        }
    }
}
