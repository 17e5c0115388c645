namespace Quellmoor.Game;

/// <summary>An entry on a guild's board.</summary>
public sealed class NetGuildBoardData : NetData
{
    public string serial_code = "";
    public long guild_id;

    /// <summary>Who wrote it, or whom it is about.</summary>
    public long pid;

    public string name = "";

    /// <summary>A <see cref="GUILD_BOARD_TYPE"/>; the form of the message depends on it.</summary>
    public int type;

    public string message = "";
    public DateTime reg_date;

    /// <summary>0 for an application that was answered.</summary>
    public int state;

    public int portrait_idx;
    public int border_idx;
    public int title_idx;
}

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
