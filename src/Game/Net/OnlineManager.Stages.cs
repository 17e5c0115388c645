namespace Quellmoor.Game;

/// <summary>Entering stages, and what their battles bring.</summary>
public sealed partial class OnlineManager
{
    /// <summary>There from a request to enter a stage until its answer: the stage that was asked for.</summary>
    internal const string EnterStageKey = "EnterStage";

    private const int NoPermissionText = 10504;
    private const int StalledText = 80031;

    /// <summary>The first failures of the steady reports are nothing to worry about.</summary>
    private static int _stageRewardErrorThreshold = 3;

    public void SendEnterStage(int stageIdx)
    {
        New<NetEnterStage>().Send(stageIdx, OnReceiveEnterStage);
        PushTemporaryValue(EnterStageKey, stageIdx);
    }

    /// <summary>A late answer no longer counts.</summary>
    public void HaltEnterStage() => PopTemporaryValue(EnterStageKey);

    /// <summary>
    /// All monsters beaten since the account began. Who takes the answer gives it on to <see cref="OnReceiveStageReward"/>.
    /// </summary>
    public void SendReceiveStageReward(long accumCount, Action<NetReceiveStageReward> callback) =>
        New<NetReceiveStageReward>().Send(accumCount, callback);

    /// <summary>The boss of a stage is beaten. Who shows the result gives the answer on; when nobody does, the next stage begins.</summary>
    public void SendReceiveStageRewardByIdx(int stageIdx, int killCount, Action<NetReceiveStageRewardByIdx>? callback = null) =>
        New<NetReceiveStageRewardByIdx>().Send(stageIdx, killCount, callback ?? GoOnAfterBoss);

    public void SendReceiveStageDungeonRewardByIdx(int stageIdx) => Ask($"receiveStageDungeonRewardByIdx {stageIdx}");

    public void OnReceiveStageReward(NetReceiveStageReward ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            user.ApplyBagDatas(ev.bagList);
            user.UpdatePlayerProperties(ev.updatedPlayerProperties);
            user.ApplyPlayHistoryDatas(ev.playHistoryList);
            user.SetRefreshEvent(REFRESH_EVENT_TYPE.STAGE);
        }
        else if (--_stageRewardErrorThreshold < 1)
        {
            _stageRewardErrorThreshold = 0;
            LogError(ev.resultCode);
        }
        Free(ev);
    }

    /// <summary>A reward that does not come must not leave the player in a battle that is over.</summary>
    public void OnReceiveStageRewardByIdx(NetReceiveStageRewardByIdx ev)
    {
        var user = UserManager.Instance;
        if (ev.IsOk)
        {
            user.ApplyBagDatas(ev.bagList);
            user.UpdatePlayerProperties(ev.updatedPlayerProperties);
            user.ApplyStageClearList(ev.stageClearList);
        }
        else
        {
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(StalledText));
            SendEnterStage(user.PlayerData?.stage_idx ?? 0);
        }
        Free(ev);
    }

    private void GoOnAfterBoss(NetReceiveStageRewardByIdx ev)
    {
        var (isOk, stageIdx) = (ev.IsOk, ev.stageIdx);
        OnReceiveStageRewardByIdx(ev);
        if (!isOk)
            return;
        var next = TableManager.Instance.StageTableData.FindData(stageIdx)?.next_stage_idx ?? 0;
        SendEnterStage(next != 0 ? next : stageIdx);
    }

    private void OnReceiveEnterStage(NetEnterStage ev)
    {
        if (ev.IsOk)
            EnterStage(ev.stageIdx);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_NO_PERMISSION)
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(NoPermissionText));
        else
        {
            LogWarning(ev.resultCode);
            UiUtil.SetSimpleMessage($"Stage entry Failed. {(RESULT_CODE)ev.resultCode}");
        }
        Free(ev);
    }

    private static void EnterStage(int stageIdx)
    {
        if (PopTemporaryValue(EnterStageKey) is null)
            return;
        var user = UserManager.Instance;
        var before = user.StageInfo.BattleType;
        user.SetStageInfo(BATTLE_TYPE.STAGE, stageIdx, DECK_TYPE.IDLE);
        user.ApplyPlayerStat();
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        if (UiBattleWindow.Instance is not { } window)
            UIManager.Instance.OpenWindow(nameof(UiBattleWindow));
        else if (GM.IsWorld<EntityStageWorld>() && before is BATTLE_TYPE.STAGE or BATTLE_TYPE.BOSS_CHALLENGE)
            window.RefreshWorld(forced: true);
        else
            GM.Instance?.ExitGameWorld();
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.STAGE);
    }
}
