using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Signs in. Without an account the server makes one.</summary>
public sealed class NetEnter : NetRequest<NetEnter>
{
    public long uid;
    public DateTime serverDate;
    public DateTime lastLoginDate;
    public long lastUdid;

    /// <summary>The player that the account played last; 0 is none.</summary>
    public long lastPid;

    public int userType;

    /// <summary>The password from now on.</summary>
    public string pw;

    public int reviewMode;

    public void Send(
        int in_version, string in_token, int in_os_type, int in_store, int in_push_alarm, JsonObject? in_gp_info,
        Action<NetEnter> callback) =>
        Send("enter", callback, ("version", in_version), ("token", in_token), ("os_type", in_os_type), ("store", in_store),
            ("push_alarm", in_push_alarm), ("gp_info", in_gp_info));
}

/// <summary>Says that the client is still there.</summary>
public sealed class NetPing : NetNotify
{
    public void Send(int in_value) => Send("ping", ("value", in_value));
}
