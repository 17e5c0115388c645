namespace Quellmoor.Game;

/// <summary>Entering stages, and what their battles bring.</summary>
public sealed partial class OnlineManager
{
    /// <summary>There from a request to enter a stage until its answer: the stage that was asked for.</summary>
    internal const string EnterStageKey = "EnterStage";

    /// <summary>The first failures of the steady reports are nothing to worry about.</summary>
    private static int _stageRewardErrorThreshold = 3;

    public void SendEnterStage(int stageIdx)
    {
        New<NetEnterStage>().Send(stageIdx, OnReceiveEnterStage);
        PushTemporaryValue(EnterStageKey, stageIdx);
    }

    /// <summary>Goes back to the stage where the player was last.</summary>
    public void ReenterStage() => GoToStage(UserManager.Instance.RoadStageIdx);

    /// <summary>Goes on to the stage behind that one. The last of all comes again.</summary>
    public void EnterStageAfter(int stageIdx) =>
        GoToStage(TableManager.Instance.StageTableData.FindData(stageIdx) is { next_stage_idx: not 0 and var next } ? next : stageIdx);

    /// <summary>Tells the player that a battle does not go on, and takes him back to the stage.</summary>
    public void RecoverStage()
    {
        UiUtil.SetSimpleMessage(StringId.DOES_NOT_WORK);
        Battles.Leave();
    }

    /// <summary>Gives up entering a stage: a late answer no longer counts.</summary>
    public void HaltEnterStage() => PopTemporaryValue(EnterStageKey);

    /// <summary>Reports all monsters beaten since the account began. The callback passes the answer on to <see cref="OnReceiveStageReward"/>.</summary>
    public void SendReceiveStageReward(long accumCount, Action<NetReceiveStageReward> callback) =>
        New<NetReceiveStageReward>().Send(accumCount, callback);

    /// <summary>Claims the beaten boss of a stage. The callback passes the answer on to <see cref="OnReceiveStageRewardByIdx"/>.</summary>
    public void SendReceiveStageRewardByIdx(int stageIdx, int killCount, Action<NetReceiveStageRewardByIdx> callback) =>
        New<NetReceiveStageRewardByIdx>().Send(stageIdx, killCount, callback);

    /// <summary>Claims the beaten boss of a dungeon. The callback passes the answer on to <see cref="OnReceiveStageDungeonRewardByIdx"/>.</summary>
    public void SendReceiveStageDungeonRewardByIdx(int stageIdx, Action<NetReceiveStageDungeonRewardByIdx> callback) =>
        New<NetReceiveStageDungeonRewardByIdx>().Send(stageIdx, callback);

    /// <summary>The callback passes the answer on to <see cref="OnSweepStageDungeonRewardByIdx"/>.</summary>
    public void SendSweepStageDungeonRewardByIdx(int stageIdx, int sweepCount, Action<NetSweepStageDungeonRewardByIdx> callback) =>
        New<NetSweepStageDungeonRewardByIdx>().Send(stageIdx, sweepCount, callback);

    /// <summary>The callback passes the answer on to <see cref="OnReceiveSweepSpecialDungeon"/>.</summary>
    public void SendSweepSpecialDungeon(int stageGroupIdx, int sweepCount, Action<NetSweepSpecialDungeon> callback) =>
        New<NetSweepSpecialDungeon>().Send(stageGroupIdx, sweepCount, callback);

    /// <summary>Reports how many monsters were beaten before the time was over.</summary>
    public void SendClearSpecialDungeon(int stageGroupIdx, int score) =>
        New<NetClearSpecialDungeon>().Send(stageGroupIdx, score, ev => OnReceiveClearSpecialDungeon(ev, score));

    public void SendUpdateDamageMeter(int damageMeterIndex, long score) =>
        New<NetUpdateDamageMeter>().Send(damageMeterIndex, score, OnReceiveUpdateDamageMeter);

    /// <summary>The callback passes the answer on to <see cref="OnReceiveReceiveAllDamageMeterReward"/>.</summary>
    public void SendReceiveAllDamageMeterReward(int damageMeterIndex, Action<NetReceiveAllDamageMeterReward> callback) =>
        New<NetReceiveAllDamageMeterReward>().Send(damageMeterIndex, callback);

    public void OnReceiveReceiveAllDamageMeterReward(NetReceiveAllDamageMeterReward ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            UiUtil.OpenRewardList(ev.rewardList);
        }
        else if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_EXIST)
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_CLAIM);
        else
            LogError(ev.resultCode);
    }

    public void OnReceiveStageReward(NetReceiveStageReward ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            user.Apply(ev);
            user.SetRefreshEvent(REFRESH_EVENT_TYPE.STAGE);
            GM.Instance?.GetSleepController()?.AddRewardList(ev.rewardList);
        }
        else if (--_stageRewardErrorThreshold < 1)
        {
            _stageRewardErrorThreshold = 0;
            LogError(ev.resultCode);
        }
    }

    /// <summary>Takes in the reward for a boss. One that does not come must not leave the player in a battle that is over.</summary>
    public void OnReceiveStageRewardByIdx(NetReceiveStageRewardByIdx ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            ReportClear(ev.stageIdx);
            GM.Instance?.GetSleepController()?.AddRewardList(ev.rewardList);
        }
        else
        {
            RecoverStage();
        }
    }

    public void OnReceiveStageDungeonRewardByIdx(NetReceiveStageDungeonRewardByIdx ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            user.Apply(ev);
            if (ReportClear(ev.stageIdx) is not { } stage)
                return;
            ContentsManager.Instance.AchieveGuideCondition(ConditionOf(stage.stage_group_idx));
            if (ev.stageClearList.Count > 0)
                UiUtil.ShowDungeonStep(user.GetCurrentDungeonClearStep(stage.stage_group_idx) + 1);
        }
        else
        {
            LogWarning(ev.resultCode);
            RecoverStage();
        }
    }

    public void OnSweepStageDungeonRewardByIdx(NetSweepStageDungeonRewardByIdx ev)
    {
        if (!ev.IsOk)
        {
            LogWarning(ev.resultCode);
            return;
        }
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshDungeons();
    }

    public void OnReceiveSweepSpecialDungeon(NetSweepSpecialDungeon ev)
    {
        if (!ev.IsOk)
        {
            LogWarning(ev.resultCode);
            return;
        }
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshDungeons();
    }

    /// <summary>Shows the result. What counts is the best score, which the account keeps like a stage.</summary>
    private void OnReceiveClearSpecialDungeon(NetClearSpecialDungeon ev, int score)
    {
        var user = UserManager.Instance;
        if (ev.IsOk)
        {
            user.Apply(ev);
            var record = user.FindStageClearData(ev.stageGroupIdx)?.stage_idx ?? 0;
            var step = TableUtil.GetSpecialDungeonRewardStep(ev.stageGroupIdx, score);
            var rewards = ev.rewardList.ToRewards(isConvertOrbPoint: true);
            BattleEnd.ShowDefense(step, score, record, rewards);
        }
        else
        {
            LogWarning(ev.resultCode);
            RecoverStage();
        }
    }

    private void OnReceiveUpdateDamageMeter(NetUpdateDamageMeter ev)
    {
        if (ev.IsOk)
            UserManager.Instance.Apply(ev);
        else
            LogError(ev.resultCode);
    }

    /// <summary>Missions count cleared stages and tried dungeons.</summary>
    private static StageTable.StageData? ReportClear(int stageIdx)
    {
        if (TableManager.Instance.StageTableData.FindData(stageIdx) is not { } stage)
            return null;
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_DUNGEON, 0, 1, stage.stage_group_idx);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CLEAR_STAGE, stage.idx, 1);
        return stage;
    }

    private static CONTENT_CONDITION_TYPE ConditionOf(int stageGroupIdx) => stageGroupIdx switch
    {
        100 => CONTENT_CONDITION_TYPE.CLEAR_TOWER_TRIAL,
        800 => CONTENT_CONDITION_TYPE.CLEAR_DRAGON_RAID,
        2000002 => CONTENT_CONDITION_TYPE.CLEAR_OLD_ARMORY,
        _ => CONTENT_CONDITION_TYPE.NONE,
    };

    private void OnReceiveEnterStage(NetEnterStage ev)
    {
        if (ev.IsOk)
            EnterStage(ev.stageIdx);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_NO_PERMISSION)
            UiUtil.SetSimpleMessage(StringId.NOT_OPEN_YET);
        else
        {
            LogWarning(ev.resultCode);
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        }
    }

    /// <summary>Goes to a stage. Who plays without an account, or with one that has no number of the server's, has nobody to ask.</summary>
    private void GoToStage(int stageIdx)
    {
        if (UserManager.Instance.PlayerData is { pid: >= 0 })
        {
            SendEnterStage(stageIdx);
            return;
        }
        PushTemporaryValue(EnterStageKey, stageIdx);
        EnterStage(stageIdx);
    }

    private static void EnterStage(int stageIdx)
    {
        if (PopTemporaryValue(EnterStageKey) is null)
            return;
        Battles.EnterRoad(stageIdx);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.STAGE);
    }
}
