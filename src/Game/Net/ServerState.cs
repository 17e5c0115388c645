namespace Quellmoor.Game;

/// <summary>Whether the game is open, for which clients, and on which servers; a file on the content server.</summary>
public sealed class ServerState
{
    public const string FileName = "ServerState.json";

    /// <summary>0 is open.</summary>
    public int State;

    /// <summary>Its own message, or else the usual one, is shown while the game is closed.</summary>
    public bool AosIsMessage;

    public string AosMessage = "";

    /// <summary>The oldest client that is let in.</summary>
    public string Version = "";

    public List<NetInfo> AosInfos = [];
}

/// <summary>One server. Without a host it is where this was read, and its port is only the one that it knows itself.</summary>
public sealed class NetInfo
{
    public string Host = "";
    public int Port;
}

/// <summary>Who connects, and where.</summary>
public sealed class NetContextData
{
    /// <summary>0 while this device knows no account.</summary>
    public long MyUid;

    public long UniqueDeviceIdentifier;
    public string MyPw = "";

    /// <summary>A guest.</summary>
    public uint PlatformType = 5;

    public string ServerHost = "";
    public int ServerPort;
}
