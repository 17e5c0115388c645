namespace Quellmoor.Game;

/// <summary>A room in the list of those that wait for players.</summary>
public sealed class NetRaidInfo
{
    public string roomId = "";
    public int attrIdx;
    public string roomServerId = "";
    public int playerMax;
    public int playerCount;
    public string title = "";
    public string leaderName = "";
    public int locked;

    /// <summary>Its players: a text that holds a list.</summary>
    public string playerInfo = "[]";
}

/// <summary>A page of the rooms that there are.</summary>
public sealed class NetGetRaidInfoList : NetRequest<NetGetRaidInfoList>
{
    public List<NetRaidInfo> list;
    public int page;
    public int totalPage;

    protected override bool HasResultCode => false;

    public void Send(int in_page, int in_countPerPage, Action<NetGetRaidInfoList> callback) =>
        Send("getRaidInfoList", callback, ("page", in_page), ("countPerPage", in_countPerPage));
}

/// <summary>Opens a room for a raid; without a password everybody may come in.</summary>
public sealed class NetCreateRaidRoom : NetRequest<NetCreateRaidRoom>
{
    public string newRoomId;
    public string password;
    public string serverId;

    public void Send(int in_raidAttrIdx, string in_password, string in_title, Action<NetCreateRaidRoom> callback) =>
        Send("createRaidRoom", callback, ("raidAttrIdx", in_raidAttrIdx), ("password", in_password), ("title", in_title));
}

/// <summary>Goes into a room; the answer says who is there.</summary>
public sealed class NetEnterRaidRoom : NetRequest<NetEnterRaidRoom>
{
    public int raidAttrIdx;
    public List<NetGamePlayerInfo> playerInfoList;
    public long leaderPid;
    public string title;
    public string password;

    public void Send(string in_roomId, string in_roomServerId, string in_password, Action<NetEnterRaidRoom> callback) =>
        Send("enterRaidRoom", callback, ("roomId", in_roomId), ("roomServerId", in_roomServerId), ("password", in_password));
}

/// <summary>Asks to be told how the room stands.</summary>
public sealed class NetRequestRaidRoomState : NetRequest<NetRequestRaidRoomState>
{
    public void Send(Action<NetRequestRaidRoomState> callback) => Send("requestRaidRoomState", callback);
}

/// <summary>Leaves the room.</summary>
public sealed class NetLeaveRoom : NetNotify
{
    public void Send() => Send("leaveRoom");
}

/// <summary>The player is ready for the raid, or no longer.</summary>
public sealed class NetReadyRoomGame : NetNotify
{
    public void Send(int in_flag) => Send("readyRoomGame", ("flag", in_flag));
}

/// <summary>The leader sends somebody away.</summary>
public sealed class NetRoomBan : NetNotify
{
    public void Send(long in_targetPid) => Send("roomBan", ("targetPid", in_targetPid));
}

/// <summary>The field of the raid is built on this side.</summary>
public sealed class NetFinishPrepare : NetNotify
{
    public void Send() => Send("finishPrepare");
}

/// <summary>Where the player is and how it goes on from there, as the server sees the field.</summary>
public sealed class NetRoomMove : NetNotify
{
    public void Send(int in_position_x, int in_position_y, float in_direction_x, float in_direction_y, int in_speed) =>
        Send("roomMove", ("position_x", in_position_x), ("position_y", in_position_y), ("direction_x", in_direction_x),
            ("direction_y", in_direction_y), ("speed", in_speed));
}

/// <summary>The player uses a skill, at a place and in a direction as the server sees the field.</summary>
public sealed class NetRoomUseSkill : NetNotify
{
    public void Send(
        int in_position_x, int in_position_y, long in_targetInstanceId, float in_direction_x, float in_direction_y, int in_skillIdx) =>
        Send("roomUseSkill", ("position_x", in_position_x), ("position_y", in_position_y), ("targetInstanceId", in_targetInstanceId),
            ("direction_x", in_direction_x), ("direction_y", in_direction_y), ("skillIdx", in_skillIdx));
}

/// <summary>The player fell.</summary>
public sealed class NetRoomDead : NetNotify
{
    public void Send(int in_position_x, int in_position_y) => Send("roomDead", ("position_x", in_position_x), ("position_y", in_position_y));
}

/// <summary>What the player dealt to one of the server's monsters since the last report, in digits.</summary>
public sealed class NetNotifyDamage : NetNotify
{
    public void Send(long in_instanceId, string in_damage) => Send("notifyDamage", ("instanceId", in_instanceId), ("damage", in_damage));
}

/// <summary>The player's hit points in ten-thousandths.</summary>
public sealed class NetRoomPlayerHealth : NetNotify
{
    public void Send(int in_healthPerTenThousand) => Send("roomPlayerHealth", ("healthPerTenThousand", in_healthPerTenThousand));
}

/// <summary>What a raid brought; nobody asks for it.</summary>
public sealed class NetRaidRoomClearReward : NetAnswer
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
}
