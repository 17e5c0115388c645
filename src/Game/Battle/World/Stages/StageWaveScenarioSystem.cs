namespace Quellmoor.Game;

/// <summary>One wave after the other, then the boss; all within a time. Who has beaten the boss claims the reward.</summary>
public sealed class StageWaveScenarioSystem : StageScenarioSystem
{
    public enum STATE_TYPE
    {
        ENTER, WAVE, WAVE_CLEAR, BOSS, STAGE_CLEAR, MAX,
    }

    private const int TicksBeforeWave = 30;
    private const int TicksBeforeBoss = 35;
    private const int UsualSeconds = 400000;
    private const int RaceSeconds = 6000000;

    private Dictionary<int, List<StageWaveScenarioTable.StageWaveScenarioData>> _scenarioData = [];
    private int _currentWave;
    private int _bossWave;
    private int _bossFocusTick;
    private StageTimeLimitSystem? _timeLimitSystem;

    public STATE_TYPE GetStageState { get; private set; }

    private static BATTLE_TYPE BattleType => UserManager.Instance.StageInfo.BattleType;

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        GameEventManager.Instance.AddObserver<WaveClearEvent>(OnWaveClearEvent);
        GameEventManager.Instance.AddObserver<BossClearEvent>(OnBossClearEvent);
    }

    public override void Clear()
    {
        base.Clear();
        GameEventManager.Instance.RemoveObserver<WaveClearEvent>(OnWaveClearEvent);
        GameEventManager.Instance.RemoveObserver<BossClearEvent>(OnBossClearEvent);
    }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        GetStageState = STATE_TYPE.ENTER;
        var tables = TableManager.Instance;
        var info = tables.StageScenarioInfoTableData.FindData(stageIdx);
        var rows = info is null ? null : tables.StageWaveScenarioTableData.FindGroupData(info.wave_scenario_idx);
        _scenarioData = rows?.GroupBy(static row => row.wave).ToDictionary(static wave => wave.Key, static wave => wave.ToList()) ?? [];
        _currentWave = 0;
        _bossWave = _scenarioData.Keys.DefaultIfEmpty().Max();
    }

    protected override void UpdateState()
    {
        switch (GetStageState)
        {
            case STATE_TYPE.ENTER when _deltaTick >= EnterTicks:
                SetTimeLimit();
                PlayNextWave();
                break;
            case STATE_TYPE.WAVE_CLEAR:
                if (_deltaTick <= 1)
                    _timeLimitSystem?.SetPause(true);
                if (_deltaTick < (_currentWave + 1 == _bossWave ? TicksBeforeBoss : TicksBeforeWave))
                    break;
                PlayNextWave();
                _timeLimitSystem?.SetPause(false);
                break;
            case STATE_TYPE.BOSS:
                // The clock stands while the camera shows the boss.
                if (_deltaTick <= 1)
                {
                    _timeLimitSystem?.SetPause(true);
                    _bossFocusTick = _contexts.GetSystems().GetSystem<StageCameraSystem>()?.GetFocusTick ?? 0;
                }
                if (_deltaTick >= _bossFocusTick)
                    _timeLimitSystem?.SetPause(false);
                break;
            default:
                break;
        }
    }

    private void SetTimeLimit()
    {
        _timeLimitSystem = _contexts.GetSystems().CreateSystem<StageTimeLimitSystem>();
        _timeLimitSystem.SetTimeLimit(
            BattleType == BATTLE_TYPE.RACE ? RaceSeconds : UsualSeconds,
            BattleType is BATTLE_TYPE.SANDBAG or BATTLE_TYPE.GUILD_BOSS ? TIME_LIMIT_TYPE.STAGE_CLEAR : TIME_LIMIT_TYPE.STAGE_FAIL, false);
    }

    private void PlayNextWave()
    {
        _currentWave++;
        foreach (var row in _scenarioData.GetValueOrDefault(_currentWave, []))
        {
            switch (row.scenario_event_type)
            {
                case SCENARIO_EVENT_TYPE.MONSTER or SCENARIO_EVENT_TYPE.BOSS: OrderMonsters(row.scenario_idx); break;
                case SCENARIO_EVENT_TYPE.KILL_MONSTER: KillMonsters(); break;
                case SCENARIO_EVENT_TYPE.ZOOM_CAMERA:
                    GameEventManager.Instance.GetGameEvent<ZoomCameraScenarioEvent>().SetHeightSize(row.min_distance).Notify();
                    break;
                default: break;
            }
        }
        _bossFocusTick = 0;
        ChangeState(_currentWave == _bossWave ? STATE_TYPE.BOSS : STATE_TYPE.WAVE);
    }

    private void ChangeState(STATE_TYPE state)
    {
        GetStageState = state;
        _deltaTick = 0;
    }

    private static void KillMonsters() => GameEventManager.Instance.GetGameEvent<KillMonsterScenarioEvent>().Notify();

    private void OnWaveClearEvent(WaveClearEvent _)
    {
        KillMonsters();
        ChangeState(STATE_TYPE.WAVE_CLEAR);
    }

    private void OnBossClearEvent(BossClearEvent _)
    {
        KillMonsters();
        ChangeState(STATE_TYPE.STAGE_CLEAR);
        _contexts.GetSystems().DestroySystem<StageTimeLimitSystem>();
        _timeLimitSystem = null;
        BattleEnd.EndForAll(_contexts);
        switch (BattleType)
        {
            case BATTLE_TYPE.BOSS_CHALLENGE:
                OnlineManager.Instance.SendReceiveStageRewardByIdx(_stageIdx, _stageTable?.offline_kill_per_minute ?? 0);
                break;
            case BATTLE_TYPE.DUNGEON or BATTLE_TYPE.TOTALWAR: OnlineManager.Instance.SendReceiveStageDungeonRewardByIdx(_stageIdx); break;
            case BATTLE_TYPE.PLAYER_GRADE: OnlineManager.Instance.SendUpgradePlayer(TableUtil.GetPlayerGrade(_stageIdx)); break;
            default: break;
        }
    }
}
