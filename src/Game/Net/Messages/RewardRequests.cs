namespace Quellmoor.Game;

/// <summary>What happened while the player was away. The account already has it.</summary>
public sealed class NetGetOfflineRewardInfo : NetRequest<NetGetOfflineRewardInfo>
{
    public int offlineMinutes;
    public List<NetRewardInfo> rewardList;
    public int offlineDouble;
    public List<NetRewardInfo> offlineDoubleRewardList;

    public void Send(Action<NetGetOfflineRewardInfo> callback) => Send("getOfflineRewardInfo", callback);
}

/// <summary>The same once more, for an advertisement.</summary>
public sealed class NetReceiveOfflineBonusReward : NetRequest<NetReceiveOfflineBonusReward>
{
    public int offlineMinutes;
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(Action<NetReceiveOfflineBonusReward> callback) => Send("receiveOfflineBonusReward", callback);
}

/// <summary>Something that is free now and then, or costs an advertisement.</summary>
public sealed class NetReceiveFreeReward : NetRequest<NetReceiveFreeReward>
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetBenefitData> benefitList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetTimeStampData> timeStampList;

    public void Send(FREE_REWARD_TYPE in_freeRewardIdx, Action<NetReceiveFreeReward> callback) =>
        Send("receiveFreeReward", callback, ("freeRewardIdx", (int)in_freeRewardIdx));
}

/// <summary>A member of a guild was there today.</summary>
public sealed class NetRewardGuildAttendance : NetRequest<NetRewardGuildAttendance>
{
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(Action<NetRewardGuildAttendance> callback) => Send("rewardGuildAttendance", callback);
}

/// <summary>Asks which reward floats over the battle now; a row that does not exist is none.</summary>
public sealed class NetQueryFloatingReward : NetRequest<NetQueryFloatingReward>
{
    public int floatingRewardIdx;

    public void Send(Action<NetQueryFloatingReward> callback) => Send("queryFloatingReward", callback);
}

/// <summary>Takes that reward.</summary>
public sealed class NetReceiveFloatingReward : NetRequest<NetReceiveFloatingReward>
{
    public List<NetRewardInfo> rewardList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public DateTime lastFloatingRewardTime;
    public int todayFloatingRewardCount;

    public void Send(Action<NetReceiveFloatingReward> callback) => Send("receiveFloatingReward", callback);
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
    public int sanction_type;
    public string reason = "";
    public DateTime end_date;
}
