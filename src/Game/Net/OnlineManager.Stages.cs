namespace Quellmoor.Game;

/// <summary>Entering stages, and what their battles bring.</summary>
public sealed partial class OnlineManager
{
    /// <summary>There from a request to enter a stage until its answer: the stage that was asked for.</summary>
    internal const string EnterStageKey = "EnterStage";

    public void SendEnterStage(int stageIdx)
    {
        New<NetEnterStage>().Send(stageIdx, OnReceiveEnterStage);
        PushTemporaryValue(EnterStageKey, stageIdx);
    }

    /// <summary>A late answer no longer counts.</summary>
    public void HaltEnterStage() => PopTemporaryValue(EnterStageKey);

    /// <summary>The boss of a stage is beaten.</summary>
    public void SendReceiveStageRewardByIdx(int stageIdx, int killCount) => Ask($"receiveStageRewardByIdx {stageIdx} {killCount}");

    public void SendReceiveStageDungeonRewardByIdx(int stageIdx) => Ask($"receiveStageDungeonRewardByIdx {stageIdx}");

    private void OnReceiveEnterStage(NetEnterStage ev)
    {
        if (ev.IsOk)
            EnterStage(ev.stageIdx);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_NO_PERMISSION)
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(10504));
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
