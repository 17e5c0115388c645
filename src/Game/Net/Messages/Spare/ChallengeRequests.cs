using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Asks for the challenges that there are.</summary>
public sealed class NetGetChallengeList : NetRequest<NetGetChallengeList>
{
    public List<NetChallengeData> challengeList;

    public void Send(Action<NetGetChallengeList> callback) => Send("getChallengeList", callback);
}

/// <summary>Asks for the quests of a challenge.</summary>
public sealed class NetGetChallengeQuestList : NetRequest<NetGetChallengeQuestList>
{
    public List<NetChallengeQuestData> challengeQuestList;

    public void Send(int in_challengeIdx, Action<NetGetChallengeQuestList> callback) =>
        Send("getChallengeQuestList", callback, ("challengeIdx", in_challengeIdx));
}

/// <summary>Begins a challenge.</summary>
public sealed class NetStartChallenge : NetRequest<NetStartChallenge>
{
    public NetChallengeData challenge;

    public void Send(int in_challengeIdx, Action<NetStartChallenge> callback) => Send("startChallenge", callback, ("challengeIdx", in_challengeIdx));
}

/// <summary>Reports progress with quests of a challenge.</summary>
public sealed class NetUpdateChallengeQuestList : NetRequest<NetUpdateChallengeQuestList>
{
    public List<NetChallengeQuestData> challengeQuestList;

    public void Send(List<int> in_challengeQuestIdxList, long in_progressCount, Action<NetUpdateChallengeQuestList> callback) =>
        Send(
            "updateChallengeQuestList", callback,
            ("challengeQuestIdxList", new JsonArray([.. in_challengeQuestIdxList.Select(static idx => (JsonNode)idx)])), ("progressCount", in_progressCount));
}

/// <summary>Asks for the reward of a whole challenge.</summary>
public sealed class NetRewardChallenge : NetGains<NetRewardChallenge>
{
    public NetChallengeData challenge;

    public void Send(int in_challengeIdx, int in_stepCount, Action<NetRewardChallenge> callback) =>
        Send("rewardChallenge", callback, ("challengeIdx", in_challengeIdx), ("stepCount", in_stepCount));
}

/// <summary>Asks for the reward of a challenge's quest.</summary>
public sealed class NetRewardChallengeQuest : NetGains<NetRewardChallengeQuest>
{
    public NetChallengeQuestData challengeQuest;
    public NetChallengeData challenge;

    public void Send(int in_challengeQuestIdx, Action<NetRewardChallengeQuest> callback) =>
        Send("rewardChallengeQuest", callback, ("challengeQuestIdx", in_challengeQuestIdx));
}

/// <summary>Asks for the challenge of the day.</summary>
public sealed class NetGetDailyChallenge : NetRequest<NetGetDailyChallenge>
{
    public NetDailyChallengeData dailyChallenge;
    public int dailyChallengeStageIdx;
    public int dailyChallengeBuffIdx;
    public int dailyChallengeDebuffIdx;

    public void Send(Action<NetGetDailyChallenge> callback) => Send("getDailyChallenge", callback);
}

/// <summary>Asks for the reward of the day's challenge.</summary>
public sealed class NetRewardDailyChallenge : NetGains<NetRewardDailyChallenge>
{
    public NetDailyChallengeData dailyChallenge;

    public void Send(int in_step, Action<NetRewardDailyChallenge> callback) => Send("rewardDailyChallenge", callback, ("step", in_step));
}

/// <summary>How far the player is in a challenge.</summary>
public sealed class NetChallengeData : NetData
{
    public long pid;
    public int attr_idx;
    public DateTime start_date;
    public int medal;
    public int step;
}

/// <summary>How far the player is in a challenge's quest.</summary>
public sealed class NetChallengeQuestData : NetData
{
    public long pid;
    public int attr_idx;
    public long progress;
    public int complete;
}

/// <summary>How far the player is in the challenge of the day.</summary>
public sealed class NetDailyChallengeData : NetData
{
    public long pid;
    public DateTime last_update_date;
    public int clear_step;
    public int reward_step;
    public int stage_idx;
    public int try_count;
}

/// <summary>Which rewards of a chapter were taken.</summary>
public sealed class NetChapterRewardData : NetData
{
    public long pid;
    public int stage_group_idx;
    public int step;
}
