namespace Quellmoor.Game;

/// <summary>A line that a member wrote to its guild.</summary>
public sealed class NetGuildBoardTextData : NetData
{
    public string message = "";
}

/// <summary>Somebody was sent away.</summary>
public sealed class NetGuildBoardBanData : NetData
{
    public long pid;
    public string name = "";
}

/// <summary>Somebody was given another <see cref="GUILD_ROLE"/>.</summary>
public sealed class NetGuildBoardAppointRoleData : NetData
{
    public long pid;
    public string name = "";
    public int beforeRole;
    public int afterRole;
}
