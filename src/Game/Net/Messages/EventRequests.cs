namespace Quellmoor.Game;

/// <summary>The last gift of an event, for many of its quests.</summary>
public sealed class NetReceiveGameEventCompleteReward : NetGains<NetReceiveGameEventCompleteReward>
{
    public NetGameEventData updatedGameEvent;

    public void Send(int in_eventIdx, Action<NetReceiveGameEventCompleteReward> callback) =>
        Send("receiveGameEventCompleteReward", callback, ("eventIdx", in_eventIdx));
}

/// <summary>An advertisement was watched for a quest of an event.</summary>
public sealed class NetUpdateGameEventQuest : NetRequest<NetUpdateGameEventQuest>
{
    public NetGameEventQuestData updatedGameEventQuest;

    public void Send(int in_questIdx, int in_subIdx, long in_progressCount, Action<NetUpdateGameEventQuest> callback) =>
        Send("updateGameEventQuest", callback, ("questIdx", in_questIdx), ("subIdx", in_subIdx), ("progressCount", in_progressCount));
}

/// <summary>The reward of a quest of an event's day.</summary>
public sealed class NetRewardGameEventQuest : NetGains<NetRewardGameEventQuest>
{
    public NetGameEventQuestData updatedGameEventQuest;

    public void Send(int in_questIdx, int in_subIdx, Action<NetRewardGameEventQuest> callback) =>
        Send("rewardGameEventQuest", callback, ("questIdx", in_questIdx), ("subIdx", in_subIdx));
}

/// <summary>The rewards of all quests of an event's day.</summary>
public sealed class NetRewardGameEventQuestAll : NetGains<NetRewardGameEventQuestAll>
{
    public List<NetGameEventQuestData> gameEventQuestList;

    public void Send(int in_gameEventIdx, int in_gameEventRewardIdx, Action<NetRewardGameEventQuestAll> callback) =>
        Send("rewardGameEventQuestAll", callback, ("gameEventIdx", in_gameEventIdx), ("gameEventRewardIdx", in_gameEventRewardIdx));
}
