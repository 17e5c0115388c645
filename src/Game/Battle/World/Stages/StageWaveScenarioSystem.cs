/*
 * Leads a battle from ENTER through alternating WAVE and WAVE_CLEAR to BOSS and STAGE_CLEAR.
 * UpdateState handles the steps that depend on ticks, while WaveClearEvent and BossClearEvent
 * bring the others. Each change of state sets _deltaTick to 0, so waits count from the start of
 * the state. The fall of the last boss ends the battle, stops the clock and, depending on the
 * battle type, asks the server for a reward or returns to the stage.
 */
namespace Quellmoor.Game;

/// <summary>One wave after the other, then the boss; all within a time. Who has beaten the boss claims the reward.</summary>
public sealed class StageWaveScenarioSystem : WavesScenarioSystem
{
    public enum STATE_TYPE
    {
        ENTER, WAVE, WAVE_CLEAR, BOSS, STAGE_CLEAR, MAX,
    }

    private const int TicksBeforeWave = 30;
    private const int TicksBeforeBoss = 35;

    /// <summary>How long a battle lasts that is no race, in ten-thousandths of a second.</summary>
    public const int TimeLimit = 400000;

    /// <summary>
    /// By the same measure as TimeLimit this is 600 seconds, against 40.
    /// </summary>
    private const int RaceTimeLimit = 6000000;

    /// <summary>
    /// The tick of the BOSS state from which the clock runs again.
    /// </summary>
    private int _bossFocusTick;

    public STATE_TYPE GetStageState { get; private set; }

    private static BATTLE_TYPE BattleType => UserManager.Instance.StageInfo.BattleType;

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<BossClearEvent>(OnBossClearEvent);
    }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        GetStageState = STATE_TYPE.ENTER;
    }

    protected override void UpdateState()
    {
        switch (GetStageState)
        {
            case STATE_TYPE.ENTER when _deltaTick >= EnterTicks:
                // Where the type is STAGE_CLEAR, running out of time ends the battle as won. This
                // call also creates the clock that the later states pause.
                SetTimeLimit(
                    BattleType == BATTLE_TYPE.RACE ? RaceTimeLimit : TimeLimit,
                    BattleType is BATTLE_TYPE.SANDBAG or BATTLE_TYPE.GUILD_BOSS ? TIME_LIMIT_TYPE.STAGE_CLEAR : TIME_LIMIT_TYPE.STAGE_FAIL);
                PlayWaveOrBoss();
                break;
            case STATE_TYPE.WAVE_CLEAR:
                // The first run sees 0 after a change by an event, but 1 after a change within
                // UpdateState, since ExecuteOnce counts up afterwards. The check covers both.
                if (_deltaTick <= 1)
                    _timeLimitSystem?.SetPause(true);
                // PlayNextWave has not counted up yet, hence the + 1: with LastWave 5, the longer
                // wait comes while _currentWave is 4.
                if (_deltaTick < (_currentWave + 1 == LastWave ? TicksBeforeBoss : TicksBeforeWave))
                    break;
                PlayWaveOrBoss();
                _timeLimitSystem?.SetPause(false);
                break;
            case STATE_TYPE.BOSS:
                // The clock stands while the camera shows the boss.
                if (_deltaTick <= 1)
                {
                    _timeLimitSystem?.SetPause(true);
                    // Read here and not in PlayWaveOrBoss, because the order only registers the
                    // boss; it appears, and takes the camera, when StageWaveMonsterSystem runs.
                    // Without a camera the value is 0 and the clock goes on in the same run.
                    _bossFocusTick = _contexts.GetSystems().GetSystem<StageCameraSystem>()?.GetFocusTick ?? 0;
                }
                if (_deltaTick >= _bossFocusTick)
                    _timeLimitSystem?.SetPause(false);
                break;
        }
    }

    protected override void OnKillMonsterRow() => KillMonsters();

    protected override void OnWaveClearEvent(WaveClearEvent _)
    {
        // Who falls with the boss brings no further wave.
        if (GetStageState == STATE_TYPE.STAGE_CLEAR)
            return;
        KillMonsters();
        ChangeState(STATE_TYPE.WAVE_CLEAR);
    }

    private void PlayWaveOrBoss()
    {
        PlayNextWave();
        _bossFocusTick = 0;
        // Compares the number that PlayNextWave has just raised, so the wave with the highest
        // number is the one treated as BOSS.
        ChangeState(_currentWave == LastWave ? STATE_TYPE.BOSS : STATE_TYPE.WAVE);
    }

    private void ChangeState(STATE_TYPE state)
    {
        GetStageState = state;
        _deltaTick = 0;
    }

    private static void KillMonsters() => GameEventManager.Instance.GetGameEvent<KillMonsterScenarioEvent>().Notify();

    /// <summary>Ends the battle with its boss. One that falls after its last enemy has still won.</summary>
    private void OnBossClearEvent(BossClearEvent _)
    {
        // If the battle has already ended, the boss's fall changes nothing and no reward is asked
        // for.
        if (!GM.GetWorld()!.TryEndBattle())
            return;
        // Set before KillMonsters below, so that a WaveClearEvent from those deaths is ignored by
        // OnWaveClearEvent.
        ChangeState(STATE_TYPE.STAGE_CLEAR);
        _contexts.GetSystems().DestroySystem<StageTimeLimitSystem>();
        // Later calls through ?. then do nothing instead of reaching a destroyed system.
        _timeLimitSystem = null;
        BattleEnd.EndForAll(_contexts);
        // Only now: who is told to stand still forgets to fall.
        KillMonsters();
        switch (BattleType)
        {
            case BATTLE_TYPE.BOSS_CHALLENGE:
                OnlineManager.Instance.SendReceiveStageRewardByIdx(_stageIdx, _stageTable?.offline_kill_per_minute ?? 0, OnReceiveStageReward);
                break;
            case BATTLE_TYPE.DUNGEON or BATTLE_TYPE.TOTALWAR:
                // Read before the request goes out, so the result window shows whether the stage
                // was uncleared before this victory.
                var isFirstClear = !UserManager.Instance.GetStageCleared(_stageIdx);
                OnlineManager.Instance.SendReceiveStageDungeonRewardByIdx(_stageIdx, ev => OnReceiveStageDungeonReward(ev, isFirstClear));
                break;
            case BATTLE_TYPE.PLAYER_GRADE: OnlineManager.Instance.SendUpgradePlayer(TableUtil.GetPlayerGrade(_stageIdx), OnReceiveUpgradePlayer); break;
            default:
                BattleEnd.ReturnToStage();
                return;
        }
        BattleEnd.WaitForAnswer();
    }

    private static void OnReceiveStageReward(NetReceiveStageRewardByIdx ev)
    {
        var (isOk, stageIdx) = (ev.IsOk, ev.stageIdx);
        var rewards = isOk ? ev.rewardList.ToRewards(isConvertOrbPoint: true) : [];
        // Passed on even when the answer is a refusal; only the windows below need success.
        OnlineManager.Instance.OnReceiveStageRewardByIdx(ev);
        if (!isOk)
            return;
        UiBattleWindow.Instance?.OnBossClear();
        BattleEnd.ShowAnswer<UiStageResultWindow>(window => window.SetVictory(stageIdx, rewards, UserManager.Instance.IdleDeckType));
    }

    private static void OnReceiveStageDungeonReward(NetReceiveStageDungeonRewardByIdx ev, bool isFirstClear)
    {
        var (isOk, stageIdx) = (ev.IsOk, ev.stageIdx);
        var rewards = isOk ? ev.rewardList.ToRewards(isConvertOrbPoint: true) : [];
        OnlineManager.Instance.OnReceiveStageDungeonRewardByIdx(ev);
        if (!isOk)
            return;
        UiBattleWindow.Instance?.SetDisplay(false);
        BattleEnd.ShowAnswer<UiDungeonResultPopupWindow>(window => window.SetVictory(stageIdx, rewards, isFirstClear));
    }

    private static void OnReceiveUpgradePlayer(NetUpgradePlayer ev)
    {
        var (isOk, grade) = (ev.IsOk, ev.targetGrade);
        OnlineManager.Instance.OnReceiveUpgradePlayer(ev);
        if (!isOk)
        {
            // After a refusal there is no result to show, so the stage is recovered instead.
            OnlineManager.Instance.RecoverStage();
            return;
        }
        UiBattleWindow.Instance?.SetDisplay(false);
        BattleEnd.ShowAnswer<UiDungeonResultPopupWindow>(window => window.SetVictoryPlayerGrade(grade));
    }
}
