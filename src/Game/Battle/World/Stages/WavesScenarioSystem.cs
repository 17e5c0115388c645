namespace Quellmoor.Game;

/// <summary>Directs a battle in which monsters come in waves, in the order of their numbers.</summary>
public abstract class WavesScenarioSystem : StageScenarioSystem
{
    /// <summary>The clock; none before the battle has really begun, and after its end.</summary>
    protected StageTimeLimitSystem? _timeLimitSystem;

    /// <summary>The number of the present wave; 0 before the first.</summary>
    protected int _currentWave;

    private Dictionary<int, List<StageWaveScenarioTable.StageWaveScenarioData>> _scenarioData = [];

    protected int LastWave { get; private set; }

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<WaveClearEvent>(OnWaveClearEvent);
    }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        var tables = TableManager.Instance;
        var info = tables.StageScenarioInfoTableData.FindData(stageIdx);
        var rows = info is null ? null : tables.StageWaveScenarioTableData.FindGroupData(info.wave_scenario_idx);
        _scenarioData = rows?.GroupBy(static row => row.wave).ToDictionary(static wave => wave.Key, static wave => wave.ToList()) ?? [];
        _currentWave = 0;
        LastWave = _scenarioData.Keys.DefaultIfEmpty().Max();
    }

    protected abstract void OnWaveClearEvent(WaveClearEvent _);

    protected virtual void OnKillMonsterRow() { }

    /// <summary>Starts the clock, in ten-thousandths of a second.</summary>
    protected void SetTimeLimit(int timeLimit, TIME_LIMIT_TYPE type)
    {
        _timeLimitSystem = _contexts.GetSystems().CreateSystem<StageTimeLimitSystem>();
        _timeLimitSystem.SetTimeLimit(timeLimit, type, showsAtOnce: false);
    }

    protected List<StageWaveScenarioTable.StageWaveScenarioData> FindWave(int wave) => _scenarioData.GetValueOrDefault(wave, []);

    /// <summary>Begins the next wave. In one whose number has no rows nobody comes.</summary>
    protected void PlayNextWave()
    {
        foreach (var row in FindWave(++_currentWave))
        {
            switch (row.scenario_event_type)
            {
                case SCENARIO_EVENT_TYPE.MONSTER or SCENARIO_EVENT_TYPE.BOSS: OrderMonsters(row.scenario_idx); break;
                case SCENARIO_EVENT_TYPE.KILL_MONSTER: OnKillMonsterRow(); break;
                case SCENARIO_EVENT_TYPE.ZOOM_CAMERA:
                    GameEventManager.Instance.GetGameEvent<ZoomCameraScenarioEvent>().SetHeightSize(row.min_distance).Notify();
                    break;
            }
        }
    }
}
