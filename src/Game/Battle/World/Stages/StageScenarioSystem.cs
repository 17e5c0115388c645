namespace Quellmoor.Game;

/// <summary>Directs a battle: who comes when, and how it ends.</summary>
public abstract class StageScenarioSystem : ReactiveSystem
{
    protected const int EnterTicks = 30;

    /// <summary>Ticks in the present part of the battle.</summary>
    protected int _deltaTick;

    protected int _stageIdx;
    protected StageTable.StageData? _stageTable;

    /// <summary>How long the present part of the battle has lasted.</summary>
    public int GetTick => _deltaTick;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageScenario;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [];

    public virtual void InitializeTable(int stageIdx)
    {
        _stageIdx = stageIdx;
        _stageTable = TableManager.Instance.StageTableData.FindData(stageIdx);
        _deltaTick = 0;
    }

    public override void ExecuteOnce()
    {
        UpdateState();
        _deltaTick++;
    }

    protected abstract void UpdateState();

    protected void OrderMonsters(int scenarioIdx) => GameEventManager.Instance.GetGameEvent<CreateMonsterScenarioEvent>()
        .SetGroupIdx(_stageIdx).SetScenarioIdx(scenarioIdx).Notify();
}

/// <summary>Begins the endless rounds of the idle stage.</summary>
public sealed class StageIdleScenarioSystem : StageScenarioSystem
{
    public enum STATE_TYPE
    {
        ENTER, LOOP, MAX,
    }

    public STATE_TYPE GetStageState { get; private set; }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        GetStageState = STATE_TYPE.ENTER;
    }

    protected override void UpdateState()
    {
        if (GetStageState != STATE_TYPE.ENTER || _deltaTick < EnterTicks)
            return;
        OrderMonsters(0);
        GetStageState = STATE_TYPE.LOOP;
    }
}
