namespace Quellmoor.Game;

/// <summary>The leader begins the raid.</summary>
public sealed class NetStartRoomGame : NetNotify
{
    public void Send() => Send("startRoomGame");
}

/// <summary>Says something to all in the room.</summary>
public sealed class NetRoomChat : NetNotify
{
    public void Send(string in_message) => Send("roomChat", ("message", in_message));
}

/// <summary>The leader sets another password.</summary>
public sealed class NetChangeRoomPassword : NetNotify
{
    public void Send(string in_password) => Send("changeRoomPassword", ("password", in_password));
}

/// <summary>Reports the end of a raid.</summary>
public sealed class NetFinishRaid : NetNotify
{
    public void Send(long in_authValue, int in_clearFlag) => Send("finishRaid", ("authValue", in_authValue), ("clearFlag", in_clearFlag));
}

/// <summary>Asks for a page of the raids' board.</summary>
public sealed class NetGetRaidRankList : NetRequest<NetGetRaidRankList>
{
    public List<NetRaidRankInfo> list;
    public int page;
    public int totalPage;

    protected override bool HasResultCode => false;

    public void Send(int in_page, int in_countPerPage, int in_raidAttrIdx, Action<NetGetRaidRankList> callback) =>
        Send("getRaidRankList", callback, ("page", in_page), ("countPerPage", in_countPerPage), ("raidAttrIdx", in_raidAttrIdx));
}

/// <summary>Asks for the player's place at the boss of the world.</summary>
public sealed class NetGetMyWorldBossRank : NetRequest<NetGetMyWorldBossRank>
{
    public NetRankInfoData rankInfo;

    public void Send(Action<NetGetMyWorldBossRank> callback) => Send("getMyWorldBossRank", callback);
}

/// <summary>Who won a raid in how many milliseconds.</summary>
public sealed class NetRaidRankInfo
{
    public long pid;
    public string name = "";
    public int portrait_idx;
    public int border_idx;
    public DateTime reg_date;
    public string guild_name = "";
    public int guild_mark;
    public int clear_ms;
    public int title_idx;
}

/// <summary>What a player has done to the boss of the world.</summary>
public sealed class NetWorldBossRecordData : NetData
{
    public long pid;
    public int stage_group_idx;
    public DateTime last_join_date;
    public DateTime join_reward_date;
    public string high_score = "";
    public int last_clear_stage;
    public string total_score = "";
}
