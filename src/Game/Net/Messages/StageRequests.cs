namespace Quellmoor.Game;

/// <summary>Asks to enter a stage; the server answers with the stage that it opened.</summary>
public sealed class NetEnterStage : NetRequest<NetEnterStage>
{
    public int stageIdx;

    public void Send(int in_stageIdx, Action<NetEnterStage> callback) => Send("enterStage", callback, ("stageIdx", in_stageIdx));
}

/// <summary>Reports all monsters beaten since the account began; the server pays for those that it did not know.</summary>
public sealed class NetReceiveStageReward : NetGains<NetReceiveStageReward>
{
    public void Send(long in_accumKillCount, Action<NetReceiveStageReward> callback) =>
        Send("receiveStageReward", callback, ("accumKillCount", in_accumKillCount));
}

/// <summary>The boss of a stage is beaten.</summary>
public sealed class NetReceiveStageRewardByIdx : NetGains<NetReceiveStageRewardByIdx>
{
    public List<NetStageClearData> stageClearList;
    public int stageIdx;

    public void Send(int in_stageIdx, int in_killCount, Action<NetReceiveStageRewardByIdx> callback) =>
        Send("receiveStageRewardByIdx", callback, ("stageIdx", in_stageIdx), ("killCount", in_killCount));
}

/// <summary>The boss of a dungeon is beaten. Without a clear in the answer it was no new step.</summary>
public sealed class NetReceiveStageDungeonRewardByIdx : NetGains<NetReceiveStageDungeonRewardByIdx>
{
    public List<NetStageClearData> stageClearList;
    public int stageIdx;

    public void Send(int in_stageIdx, Action<NetReceiveStageDungeonRewardByIdx> callback) =>
        Send("receiveStageDungeonRewardByIdx", callback, ("stageIdx", in_stageIdx));
}

/// <summary>What the last step of a dungeon brought comes again, so many times, without a battle.</summary>
public sealed class NetSweepStageDungeonRewardByIdx : NetGains<NetSweepStageDungeonRewardByIdx>
{
    public int stageIdx;

    public void Send(int in_stageIdx, int in_sweepCount, Action<NetSweepStageDungeonRewardByIdx> callback) =>
        Send("sweepStageDungeonRewardByIdx", callback, ("stageIdx", in_stageIdx), ("sweepCount", in_sweepCount));
}

/// <summary>The same for a dungeon in which only the score counts: the best one pays.</summary>
public sealed class NetSweepSpecialDungeon : NetGains<NetSweepSpecialDungeon>
{
    public int stageGroupIdx;

    public void Send(int in_stageGroupIdx, int in_sweepCount, Action<NetSweepSpecialDungeon> callback) =>
        Send("sweepSpecialDungeon", callback, ("stageGroupIdx", in_stageGroupIdx), ("sweepCount", in_sweepCount));
}

/// <summary>A dungeon is over in which only the score counts.</summary>
public sealed class NetClearSpecialDungeon : NetGains<NetClearSpecialDungeon>
{
    public List<NetStageClearData> stageClearList;
    public int stageGroupIdx;

    public void Send(int in_stageGroupIdx, int in_score, Action<NetClearSpecialDungeon> callback) =>
        Send("clearSpecialDungeon", callback, ("stageGroupIdx", in_stageGroupIdx), ("score", in_score));
}

/// <summary>A new record against a target that never falls, in a race or in holding out.</summary>
public sealed class NetUpdateDamageMeter : NetRequest<NetUpdateDamageMeter>
{
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_damageMeterIdx, long in_damageValue, Action<NetUpdateDamageMeter> callback) =>
        Send("updateDamageMeter", callback, ("damageMeterIdx", in_damageMeterIdx), ("damageValue", in_damageValue));
}

/// <summary>Takes the rewards of all steps that a record has reached since the last time.</summary>
public sealed class NetReceiveAllDamageMeterReward : NetGains<NetReceiveAllDamageMeterReward>
{
    public void Send(int in_damageMeterIdx, Action<NetReceiveAllDamageMeterReward> callback) =>
        Send("receiveAllDamageMeterReward", callback, ("damageMeterIdx", in_damageMeterIdx));
}
