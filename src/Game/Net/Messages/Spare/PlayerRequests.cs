using System.Text.Json.Nodes;

namespace Quellmoor.Game;

public sealed class NetGetPlayerOverviewByName : NetRequest<NetGetPlayerOverviewByName>
{
    public List<NetPlayerOverviewData> overviewList;
    public int page;
    public int countPerPage;
    public int totalCount;

    public void Send(string in_targetName, int in_page, int in_countPerPage, Action<NetGetPlayerOverviewByName> callback) =>
        Send("getPlayerOverviewByName", callback, ("targetName", in_targetName), ("page", in_page), ("countPerPage", in_countPerPage));
}

public sealed class NetGetPlayerAbilityData : NetRequest<NetGetPlayerAbilityData>
{
    public NetPlayerShapeInfo shape;
    public List<NetMasteryData> masteryList;

    public void Send(long in_targetPid, int in_gamedb_idx, Action<NetGetPlayerAbilityData> callback) =>
        Send("getPlayerAbilityData", callback, ("targetPid", in_targetPid), ("gamedb_idx", in_gamedb_idx));
}

public sealed class NetChangePlayerGender : NetRequest<NetChangePlayerGender>
{
    public int gender;

    public void Send(int in_gender, Action<NetChangePlayerGender> callback) => Send("changePlayerGender", callback, ("gender", in_gender));
}

public sealed class NetGetNotifications : NetRequest<NetGetNotifications>
{
    public List<NetNotificationData> notificationList;

    public void Send(Action<NetGetNotifications> callback) => Send("getNotifications", callback);
}

public sealed class NetRemoveNotification : NetRequest<NetRemoveNotification>
{
    public void Send(int in_type, Action<NetRemoveNotification> callback) => Send("removeNotification", callback, ("type", in_type));
}

public sealed class NetGetSanctionList : NetRequest<NetGetSanctionList>
{
    public List<NetSanctionData> sanctionList;

    public void Send(Action<NetGetSanctionList> callback) => Send("getSanctionList", callback);
}

public sealed class NetGetLogInOutDate : NetRequest<NetGetLogInOutDate>
{
    public string loginDate;
    public string logoutDate;

    public void Send(Action<NetGetLogInOutDate> callback) => Send("getLogInOutDate", callback);
}

public sealed class NetGetPlayerSnapshotByPid : NetRequest<NetGetPlayerSnapshotByPid>
{
    public NetPlayerSnapshotData playerSnapshot;

    public void Send(long in_pid, Action<NetGetPlayerSnapshotByPid> callback) => Send("getPlayerSnapshotByPid", callback, ("pid", in_pid));
}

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

public sealed class NetStringPairInfo
{
    public string first = "";
    public string second = "";
}

public sealed class NetNotificationData : NetData
{
    public long pid;
    public int type;
    public int count;
}

public sealed class NetBorderData : NetData
{
    public long pid;
    public int attr_idx;
}

public sealed class NetPortraitData : NetData
{
    public long pid;
    public int attr_idx;
}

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
