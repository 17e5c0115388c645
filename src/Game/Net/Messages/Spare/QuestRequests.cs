namespace Quellmoor.Game;

/// <summary>Reports progress with a chain of quests.</summary>
public sealed class NetUpdateMainQuest : NetRequest<NetUpdateMainQuest>
{
    public List<NetQuestData> questList;

    public void Send(int in_questIdx, int in_sequence, long in_progressCount, Action<NetUpdateMainQuest> callback) =>
        Send("updateMainQuest", callback, ("questIdx", in_questIdx), ("sequence", in_sequence), ("progressCount", in_progressCount));
}

/// <summary>Reports progress with a quest of the day.</summary>
public sealed class NetUpdateDailyQuest : NetRequest<NetUpdateDailyQuest>
{
    public NetDailyQuestData dailyQuest;

    public void Send(int in_questSlotIdx, long in_progressCount, Action<NetUpdateDailyQuest> callback) =>
        Send("updateDailyQuest", callback, ("questSlotIdx", in_questSlotIdx), ("progressCount", in_progressCount));
}

/// <summary>Reports progress with a quest of the week.</summary>
public sealed class NetUpdateWeeklyQuest : NetRequest<NetUpdateWeeklyQuest>
{
    public NetWeeklyQuestData weeklyQuest;

    public void Send(int in_questSlotIdx, long in_progressCount, Action<NetUpdateWeeklyQuest> callback) =>
        Send("updateWeeklyQuest", callback, ("questSlotIdx", in_questSlotIdx), ("progressCount", in_progressCount));
}

/// <summary>Reports progress with a quest that begins anew.</summary>
public sealed class NetUpdateRepeatQuest : NetRequest<NetUpdateRepeatQuest>
{
    public List<NetQuestRepeatData> questRepeatList;

    public void Send(int in_questIdx, long in_progressCount, Action<NetUpdateRepeatQuest> callback) =>
        Send("updateRepeatQuest", callback, ("questIdx", in_questIdx), ("progressCount", in_progressCount));
}

/// <summary>Asks for the reward of a quest that begins anew.</summary>
public sealed class NetRewardRepeatQuest : NetGains<NetRewardRepeatQuest>
{
    public List<NetQuestRepeatData> questRepeatList;

    public void Send(int in_questIdx, int in_count, Action<NetRewardRepeatQuest> callback) =>
        Send("rewardRepeatQuest", callback, ("questIdx", in_questIdx), ("count", in_count));
}
