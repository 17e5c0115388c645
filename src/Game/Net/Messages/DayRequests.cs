namespace Quellmoor.Game;

/// <summary>What happened while the player was away. The account already has it.</summary>
public sealed class NetGetOfflineRewardInfo : NetRequest<NetGetOfflineRewardInfo>
{
    public int offlineMinutes;
    public List<NetRewardInfo> rewardList;
    public int offlineDouble;
    public List<NetRewardInfo> offlineDoubleRewardList;

    /// <summary>True, because the server tells it once.</summary>
    protected override bool MustBeHeard => true;

    /// <summary>Says whether the player is still being greeted after an earlier time: then he hears of both as one.</summary>
    public void Send(bool in_isGreeted, Action<NetGetOfflineRewardInfo> callback) =>
        Send("getOfflineRewardInfo", callback, ("isGreeted", in_isGreeted ? 1 : 0));
}

/// <summary>The same once more, for an advertisement.</summary>
public sealed class NetReceiveOfflineBonusReward : NetGains<NetReceiveOfflineBonusReward>
{
    public int offlineMinutes;

    public void Send(Action<NetReceiveOfflineBonusReward> callback) => Send("receiveOfflineBonusReward", callback);
}

/// <summary>Something that is free now and then, or costs an advertisement.</summary>
public sealed class NetReceiveFreeReward : NetGains<NetReceiveFreeReward>
{
    public List<NetBenefitData> benefitList;
    public List<NetTimeStampData> timeStampList;

    public void Send(FREE_REWARD_TYPE in_freeRewardIdx, Action<NetReceiveFreeReward> callback) =>
        Send("receiveFreeReward", callback, ("freeRewardIdx", (int)in_freeRewardIdx));
}

/// <summary>How far the player is on one of the calendars that reward each day.</summary>
public sealed class NetAttendanceData : NetData
{
    public long pid;
    public int attendance_idx;

    /// <summary>The last day that was rewarded; 0 before the first.</summary>
    public int step;

    public DateTime login_date;
}

/// <summary>Asks for the player's calendars.</summary>
public sealed class NetGetAttendanceList : NetRequest<NetGetAttendanceList>
{
    public List<NetAttendanceData> attendanceList;

    public void Send(Action<NetGetAttendanceList> callback) => Send("getAttendanceList", callback);
}

/// <summary>Takes what a calendar has for today.</summary>
public sealed class NetRewardAttendance : NetGains<NetRewardAttendance>
{
    public List<NetMasteryData> masteryList;
    public NetAttendanceData attendanceInfo;

    public void Send(int in_attendanceIdx, Action<NetRewardAttendance> callback) =>
        Send("rewardAttendance", callback, ("attendanceIdx", in_attendanceIdx));
}

/// <summary>Asks which reward floats over the battle now; a row that does not exist is none.</summary>
public sealed class NetQueryFloatingReward : NetRequest<NetQueryFloatingReward>
{
    public int floatingRewardIdx;

    public void Send(Action<NetQueryFloatingReward> callback) => Send("queryFloatingReward", callback);
}

/// <summary>Takes that reward.</summary>
public sealed class NetReceiveFloatingReward : NetGains<NetReceiveFloatingReward>
{
    public DateTime lastFloatingRewardTime;
    public int todayFloatingRewardCount;

    public void Send(Action<NetReceiveFloatingReward> callback) => Send("receiveFloatingReward", callback);
}

/// <summary>Spins the wheel.</summary>
public sealed class NetRoulette : NetGains<NetRoulette>
{
    /// <summary>The segment that it stops on, from 1.</summary>
    public int rouletteRewardIdx;

    public List<NetTimeStampData> timeStampList;

    public void Send(int in_rouletteIdx, Action<NetRoulette> callback) => Send("roulette", callback, ("rouletteIdx", in_rouletteIdx));
}

/// <summary>Another day has begun; told by the server of its own accord.</summary>
public sealed class NetDailyUpdated : NetAnswer
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetGameEventData> gameEventList;
}

/// <summary>What a player did wrong, and what follows.</summary>
public sealed class NetSanctionData : NetData
{
    public long idx;
    public long uid;
    public long pid;

    /// <summary>A <see cref="SANCTION_TYPE"/>.</summary>
    public int sanction_type;

    public string reason = "";
    public DateTime start_date;
    public DateTime end_date;
    public DateTime reg_date;
    public int state;
}
