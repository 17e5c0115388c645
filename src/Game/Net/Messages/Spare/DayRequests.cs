namespace Quellmoor.Game;

/// <summary>Asks when everything was done that can be done now and then.</summary>
public sealed class NetGetTimeStampList : NetRequest<NetGetTimeStampList>
{
    public List<NetTimeStampData> timeStampList;

    public void Send(Action<NetGetTimeStampList> callback) => Send("getTimeStampList", callback);
}

/// <summary>Reports that stamina has come back.</summary>
public sealed class NetUpdateStaminaTimeStamp : NetRequest<NetUpdateStaminaTimeStamp>
{
    public NetTimeStampData timeStamp;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_updateCount, Action<NetUpdateStaminaTimeStamp> callback) =>
        Send("updateStaminaTimeStamp", callback, ("updateCount", in_updateCount));
}

/// <summary>Asks for the blessings that come at fixed times.</summary>
public sealed class NetGetBenefitScheduleList : NetRequest<NetGetBenefitScheduleList>
{
    public List<NetBenefitScheduleData> scheduleList;

    public void Send(Action<NetGetBenefitScheduleList> callback) => Send("getBenefitScheduleList", callback);
}

/// <summary>Asks for the reward of a watched advertisement.</summary>
public sealed class NetRewardAds : NetRequest<NetRewardAds>
{
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetBenefitData> benefitList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_adsIdx, Action<NetRewardAds> callback) => Send("rewardAds", callback, ("adsIdx", in_adsIdx));
}

/// <summary>Asks what the idle party has gathered.</summary>
public sealed class NetGetIdleRewardInfo : NetRequest<NetGetIdleRewardInfo>
{
    public NetTimeStampData timeStamp;
    public List<NetRewardInfo> commonRewardInfoList;
    public List<NetRewardInfo> rareRewardInfoList;

    public void Send(Action<NetGetIdleRewardInfo> callback) => Send("getIdleRewardInfo", callback);
}

/// <summary>Takes what the idle party has gathered.</summary>
public sealed class NetReceiveIdleReward : NetRequest<NetReceiveIdleReward>
{
    public NetTimeStampData timeStamp;
    public List<NetRewardInfo> commonRewardInfoList;
    public List<NetRewardInfo> rareRewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(Action<NetReceiveIdleReward> callback) => Send("receiveIdleReward", callback);
}

/// <summary>Takes what an idle party would gather in some hours.</summary>
public sealed class NetReceiveIdleRewardPack : NetRequest<NetReceiveIdleRewardPack>
{
    public List<NetTimeStampData> timeStampList;
    public List<NetRewardInfo> rewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_idleRewardPackType, Action<NetReceiveIdleRewardPack> callback) =>
        Send("receiveIdleRewardPack", callback, ("idleRewardPackType", in_idleRewardPackType));
}
