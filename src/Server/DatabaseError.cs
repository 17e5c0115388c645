using Microsoft.Data.Sqlite;

namespace Quellmoor.Server;

/// <summary>What a database says of its file. Everything else that it says is a mistake of the program.</summary>
internal enum DatabaseError
{
    ReadOnly = 8, Disk = 10, Damaged = 11, Full = 13, NotOpened = 14, NoDatabase = 26,
}

/// <summary>Tells which trouble with the disk an exception comes from.</summary>
internal static class DatabaseErrorExtensions
{
    /// <summary>So it says on a full disk when it is opened, where its processes share memory.</summary>
    private const int NoRoomToShare = 4874;

    public static DatabaseError? ToDatabaseError(this Exception exception) => exception switch
    {
        SqliteException { SqliteExtendedErrorCode: NoRoomToShare } => DatabaseError.Full,
        SqliteException { SqliteErrorCode: var code } when Enum.IsDefined((DatabaseError)code) => (DatabaseError)code,
        _ => null,
    };
}
