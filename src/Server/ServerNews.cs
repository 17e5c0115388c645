using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What the small server tells its client beside its address: a word on a line of its own.</summary>
internal enum ServerNews
{
    /// <summary>The server does not start, or ends again and again.</summary>
    Broken,

    /// <summary>Something in the accounts could not be read, and is as it was in the last good copy.</summary>
    Restored,

    /// <summary>The accounts could not be read, and there was no copy.</summary>
    Lost,

    /// <summary>Nothing can be written where the accounts lie.</summary>
    ReadOnly,

    /// <summary>There is no room left where the accounts lie.</summary>
    Full,

    /// <summary>The accounts are those of a later version of the game.</summary>
    Newer,
}

/// <summary>Tells what an exception means for players.</summary>
internal static class ServerNewsExtensions
{
    // What Windows and the others say of a full disk and of one that takes nothing.
    private const int WindowsFull = unchecked((int)0x80070070), NoSpace = 28, ReadOnlyDisk = 30;

    /// <summary>Why a server has to end; none when the next start may go better.</summary>
    public static ServerNews? ToNews(this Exception exception) => (exception, exception.ToDatabaseError()) switch
    {
        (NewerAccountsException, _) => ServerNews.Newer,
        (_, DatabaseError.ReadOnly or DatabaseError.NotOpened) or (UnauthorizedAccessException, _) or (IOException { HResult: ReadOnlyDisk }, _) =>
            ServerNews.ReadOnly,
        (_, DatabaseError.Full) or (IOException { HResult: WindowsFull or NoSpace }, _) => ServerNews.Full,
        _ => null,
    };

    public static string ToText(this ServerNews news) => news switch
    {
        ServerNews.Restored => BuiltInStringId.ACCOUNTS_RESTORED,
        ServerNews.Lost => BuiltInStringId.ACCOUNTS_LOST,
        ServerNews.ReadOnly => BuiltInStringId.FOLDER_READ_ONLY(Folders.Persistent),
        ServerNews.Full => BuiltInStringId.DISK_FULL,
        ServerNews.Newer => BuiltInStringId.VERSION_OLD,
        _ => BuiltInStringId.SERVER_BROKEN,
    };
}
