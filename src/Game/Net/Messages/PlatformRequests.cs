namespace Quellmoor.Game;

/// <summary>Asks which other ways lead to the account.</summary>
public sealed class NetListPlatformBindType : NetRequest<NetListPlatformBindType>
{
    /// <summary>Each a <see cref="LOGIN_PLATFORM_TYPE"/>.</summary>
    public List<int> platformTypeList;

    public void Send(Action<NetListPlatformBindType> callback) => Send("listPlatformBindType", callback);
}

/// <summary>Makes an identity elsewhere another way to the account.</summary>
public sealed class NetBindLoginPlatform : NetRequest<NetBindLoginPlatform>
{
    public int platformType;

    public void Send(int in_platformType, string in_platformToken, string in_platformUserId, Action<NetBindLoginPlatform> callback) => Send(
        "bindLoginPlatform", callback, ("platformType", in_platformType), ("platformToken", in_platformToken),
        ("platformUserId", in_platformUserId));
}

/// <summary>Closes all other ways to the account: without its password nobody finds it again.</summary>
public sealed class NetUnbindLoginPlatform : NetRequest<NetUnbindLoginPlatform>
{
    public void Send(Action<NetUnbindLoginPlatform> callback) => Send("unbindLoginPlatform", callback);
}

/// <summary>Closes one of the ways; the answer names those that are left.</summary>
public sealed class NetUnbindLoginPlatformByType : NetRequest<NetUnbindLoginPlatformByType>
{
    public List<int> platformTypeList;

    public void Send(int in_platformType, Action<NetUnbindLoginPlatformByType> callback) =>
        Send("unbindLoginPlatformByType", callback, ("platformType", in_platformType));
}

/// <summary>Asks to which account an identity leads.</summary>
public sealed class NetLoadLoginPlatformBind : NetRequest<NetLoadLoginPlatformBind>
{
    public long bindUid;

    /// <summary>A password of that account.</summary>
    public string guestPlatformId;

    public void Send(int in_platformType, string in_platformToken, string in_platformUserId, Action<NetLoadLoginPlatformBind> callback) => Send(
        "loadLoginPlatformBind", callback, ("platformType", in_platformType), ("platformToken", in_platformToken),
        ("platformUserId", in_platformUserId));
}
