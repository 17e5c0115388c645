namespace Quellmoor.Game;

/// <summary>How a player stands to another; 0 when they have nothing to do with each other.</summary>
public enum FRIEND_STATE
{
    /// <summary>The player has asked.</summary>
    REQUEST = 1,

    /// <summary>The other one has asked.</summary>
    REQUESTED,

    FRIEND,
}

/// <summary>Somebody on the player's list. Times are UTC.</summary>
public sealed class NetFriendData : NetData
{
    public long serial_code;
    public long pid;
    public long friend_pid;
    public int friend_gamedb_idx;

    /// <summary>A <see cref="FRIEND_STATE"/>.</summary>
    public int state;

    public DateTime last_greet_date;
    public DateTime reg_date;
}

/// <summary>Friends and requests; who they are stands at the same places of the second list.</summary>
public sealed class NetListFriend : NetRequest<NetListFriend>
{
    public List<NetFriendData> friendList;
    public List<NetPlayerOverviewData> friendOverviewList;
    public List<long> onlinePidList;

    public void Send(Action<NetListFriend> callback) => Send("listFriend", callback);
}

/// <summary>Greets everybody who was not greeted today.</summary>
public sealed class NetGreetFriends : NetGains<NetGreetFriends>
{
    public List<NetFriendData> friendList;

    public void Send(Action<NetGreetFriends> callback) => Send("greetFriends", callback);
}

/// <summary>Asks somebody to be a friend, or says yes to who has asked.</summary>
public sealed class NetRequestFriend : NetRequest<NetRequestFriend>
{
    public NetFriendData friend;

    public void Send(long in_friendPid, Action<NetRequestFriend> callback) => Send("requestFriend", callback, ("friendPid", in_friendPid));
}

/// <summary>Says no, or ends a friendship.</summary>
public sealed class NetRejectFriend : NetRequest<NetRejectFriend>
{
    public NetFriendData friend;

    public void Send(long in_friendPid, Action<NetRejectFriend> callback) => Send("rejectFriend", callback, ("friendPid", in_friendPid));
}
