using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Asks what everybody may know of the player who is called so.</summary>
public sealed class NetGetPlayerOverviewByName : NetRequest<NetGetPlayerOverviewByName>
{
    public List<NetPlayerOverviewData> overviewList;
    public int page;
    public int countPerPage;
    public int totalCount;

    public void Send(string in_targetName, int in_page, int in_countPerPage, Action<NetGetPlayerOverviewByName> callback) =>
        Send("getPlayerOverviewByName", callback, ("targetName", in_targetName), ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>Asks for the abilities of a player.</summary>
public sealed class NetGetPlayerAbilityData : NetRequest<NetGetPlayerAbilityData>
{
    public NetPlayerShapeInfo shape;
    public List<NetMasteryData> masteryList;

    public void Send(long in_targetPid, int in_gamedb_idx, Action<NetGetPlayerAbilityData> callback) =>
        Send("getPlayerAbilityData", callback, ("targetPid", in_targetPid), ("gamedb_idx", in_gamedb_idx));
}

/// <summary>Changes the player's figure.</summary>
public sealed class NetChangePlayerGender : NetRequest<NetChangePlayerGender>
{
    public int gender;

    public void Send(int in_gender, Action<NetChangePlayerGender> callback) => Send("changePlayerGender", callback, ("gender", in_gender));
}

/// <summary>Asks for the news that wait for the player.</summary>
public sealed class NetGetNotifications : NetRequest<NetGetNotifications>
{
    public List<NetNotificationData> notificationList;

    public void Send(Action<NetGetNotifications> callback) => Send("getNotifications", callback);
}

/// <summary>Puts a piece of news away.</summary>
public sealed class NetRemoveNotification : NetRequest<NetRemoveNotification>
{
    public void Send(int in_type, Action<NetRemoveNotification> callback) => Send("removeNotification", callback, ("type", in_type));
}

/// <summary>Asks what the player is kept from, and until when.</summary>
public sealed class NetGetSanctionList : NetRequest<NetGetSanctionList>
{
    public List<NetSanctionData> sanctionList;

    public void Send(Action<NetGetSanctionList> callback) => Send("getSanctionList", callback);
}

/// <summary>Asks when a player came and went last.</summary>
public sealed class NetGetLogInOutDate : NetRequest<NetGetLogInOutDate>
{
    public string loginDate;
    public string logoutDate;

    public void Send(Action<NetGetLogInOutDate> callback) => Send("getLogInOutDate", callback);
}

/// <summary>Asks for the team of a player.</summary>
public sealed class NetGetPlayerSnapshotByPid : NetRequest<NetGetPlayerSnapshotByPid>
{
    public NetPlayerSnapshotData playerSnapshot;

    public void Send(long in_pid, Action<NetGetPlayerSnapshotByPid> callback) => Send("getPlayerSnapshotByPid", callback, ("pid", in_pid));
}

/// <summary>Asks for a team as it was when it was kept.</summary>
public sealed class NetGetPlayerSnapshotBySerialCode : NetRequest<NetGetPlayerSnapshotBySerialCode>
{
    public NetPlayerSnapshotData playerSnapshot;

    public void Send(int in_gameDBIdx, long in_targetSerialCode, Action<NetGetPlayerSnapshotBySerialCode> callback) =>
        Send("getPlayerSnapshotBySerialCode", callback, ("gameDBIdx", in_gameDBIdx), ("targetSerialCode", in_targetSerialCode));
}

/// <summary>Old requests name each thing by a key of its own, and always send all twenty.</summary>
internal static class SerialCodes
{
    private const int Most = 20;

    public static (string, JsonNode?)[] Number(IReadOnlyList<long> codes, int first) =>
        [.. Enumerable.Range(0, Most).Select(i => ($"serialCode{first + i}", (JsonNode?)codes.ElementAtOrDefault(i)))];
}

/// <summary>Two texts.</summary>
public sealed class NetStringPairInfo
{
    public string first = "";
    public string second = "";
}

/// <summary>A piece of news that waits for the player.</summary>
public sealed class NetNotificationData : NetData
{
    public long pid;
    public int type;
    public int count;
}

/// <summary>A border that the player owns.</summary>
public sealed class NetBorderData : NetData
{
    public long pid;
    public int attr_idx;
}

/// <summary>A portrait that the player owns.</summary>
public sealed class NetPortraitData : NetData
{
    public long pid;
    public int attr_idx;
}

/// <summary>An entry in a player's guest book.</summary>
public sealed class NetGuestBookData : NetData
{
    public long serial_code;
    public long pid;
    public long guest_pid;
    public string guest_name = "";
    public int type;
    public string message = "";
    public DateTime reg_date;
}
