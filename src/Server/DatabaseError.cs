using Microsoft.Data.Sqlite;

namespace Quellmoor.Server;

/// <summary>What a database says of its file. Everything else that it says is a mistake of the program.</summary>
internal enum DatabaseError
{
    ReadOnly = 8, Disk = 10, Damaged = 11, Full = 13, NotOpened = 14, NoDatabase = 26,
}

internal static class DatabaseErrorExtensions
{
    public static DatabaseError? ToDatabaseError(this Exception exception) =>
        exception is SqliteException { SqliteErrorCode: var code } && Enum.IsDefined((DatabaseError)code) ? (DatabaseError)code : null;
}
