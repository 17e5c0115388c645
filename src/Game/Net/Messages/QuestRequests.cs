namespace Quellmoor.Game;

/// <summary>All quests, as a new day begins them.</summary>
public sealed class NetGetQuestList : NetRequest<NetGetQuestList>
{
    public List<NetQuestData> questList;
    public List<NetQuestRepeatData> questRepeatList;
    public NetDailyQuestData dailyQuest;
    public NetWeeklyQuestData weeklyQuest;
    public List<NetGameEventData> gameEventList;
    public List<NetGameEventQuestData> gameEventQuestList;
    public List<NetPlayHistoryData> playHistoryList;
    public NetEventQuestData eventQuest;

    public void Send(Action<NetGetQuestList> callback) => Send("getQuestList", callback);
}

/// <summary>The reward of a step of a chain.</summary>
public sealed class NetRewardMainQuest : NetGains<NetRewardMainQuest>
{
    public List<NetQuestData> questList;

    public void Send(int in_questIdx, int in_sequence, Action<NetRewardMainQuest> callback) =>
        Send("rewardMainQuest", callback, ("questIdx", in_questIdx), ("sequence", in_sequence));
}

/// <summary>The rewards of all chains at once.</summary>
public sealed class NetRewardMainQuestAll : NetGains<NetRewardMainQuestAll>
{
    public List<NetQuestData> questList;

    public void Send(Action<NetRewardMainQuestAll> callback) => Send("rewardMainQuestAll", callback);
}

/// <summary>The reward of a quest of the day.</summary>
public sealed class NetRewardDailyQuest : NetGains<NetRewardDailyQuest>
{
    public NetDailyQuestData dailyQuest;

    public void Send(int in_questSlotIdx, Action<NetRewardDailyQuest> callback) =>
        Send("rewardDailyQuest", callback, ("questSlotIdx", in_questSlotIdx));
}

/// <summary>The rewards of all quests of the day.</summary>
public sealed class NetRewardDailyQuestAll : NetGains<NetRewardDailyQuestAll>
{
    public NetDailyQuestData dailyQuest;

    public void Send(Action<NetRewardDailyQuestAll> callback) => Send("rewardDailyQuestAll", callback);
}

/// <summary>The reward of a quest of the week.</summary>
public sealed class NetRewardWeeklyQuest : NetGains<NetRewardWeeklyQuest>
{
    public NetWeeklyQuestData weeklyQuest;

    public void Send(int in_questSlotIdx, Action<NetRewardWeeklyQuest> callback) =>
        Send("rewardWeeklyQuest", callback, ("questSlotIdx", in_questSlotIdx));
}

/// <summary>The rewards of all quests of the week.</summary>
public sealed class NetRewardWeeklyQuestAll : NetGains<NetRewardWeeklyQuestAll>
{
    public NetWeeklyQuestData weeklyQuest;

    public void Send(Action<NetRewardWeeklyQuestAll> callback) => Send("rewardWeeklyQuestAll", callback);
}

/// <summary>The reward of a quest of an event.</summary>
public sealed class NetRewardEventQuest : NetGains<NetRewardEventQuest>
{
    public NetEventQuestData eventQuest;

    public void Send(int in_questSlotIdx, Action<NetRewardEventQuest> callback) =>
        Send("rewardEventQuest", callback, ("questSlotIdx", in_questSlotIdx));
}

/// <summary>The rewards of all quests of an event.</summary>
public sealed class NetRewardEventQuestAll : NetGains<NetRewardEventQuestAll>
{
    public NetEventQuestData eventQuest;

    public void Send(Action<NetRewardEventQuestAll> callback) => Send("rewardEventQuestAll", callback);
}
