namespace Quellmoor.Game;

/// <summary>Monsters of one kind that come together, how fast and where.</summary>
public sealed class MonsterScenario
{
    public int GroupIdx;
    public int Idx;

    /// <summary>Ticks between two of them; 0 brings all at once.</summary>
    public int IntervalTick;

    public int MaxCount;
    public int MonsterIdx;
    public int StatusIdx;
    public SPAWN_TYPE SpawnType;
    public int MinDistance;
    public int MaxDistance;
    public int OffsetY;
    public SCENARIO_EVENT_TYPE EventType;

    /// <summary>When one of them dies, all do.</summary>
    public bool IsShareDeath;

    public int WaveStep;
    public int DeltaTick;
    public int SpawnCount;
    public readonly List<Entity> Monsters = [];

    public MonsterScenario() { }

    public MonsterScenario(StageWaveScenarioTable.StageWaveScenarioData row, StageScenarioInfoTable.StageScenarioInfoData stage)
    {
        GroupIdx = row.group_idx;
        EventType = row.scenario_event_type;
        WaveStep = row.wave;
        IsShareDeath = row.is_share_death == YES_NO_TYPE.YES;
        IntervalTick = DeltaTick = TickController.SecondRatioToTick(row.spawn_interval);
        StatusIdx = row.status_idx_offset + (EventType == SCENARIO_EVENT_TYPE.BOSS ? stage.boss_base_status_idx : stage.base_status_idx);
        SpawnType = row.spawn_type;
        MinDistance = row.min_distance;
        MaxDistance = row.max_distance;
        OffsetY = row.offset_y;
        SetMonsters(row.scenario_idx, stage.wave_monsters);
    }

    public MonsterScenario(StageIdleScenarioTable.StageIdleScenarioData row, StageScenarioInfoTable.StageScenarioInfoData stage)
    {
        GroupIdx = row.group_idx;
        EventType = row.scenario_event_type;
        StatusIdx = row.status_idx_offset + stage.base_status_idx;
        SpawnType = row.spawn_type;
        MinDistance = row.min_distance;
        MaxDistance = row.max_distance;
        OffsetY = row.offset_y;
        SetMonsters(row.scenario_idx, stage.idle_monsters);
    }

    public void AddMonster(Entity monster)
    {
        Monsters.Add(monster);
        SpawnCount++;
    }

    /// <summary>Finds who comes. The stage names its monsters in the order of the scenarios; without a name nobody comes.</summary>
    private void SetMonsters(int idx, List<MonsterParam> monsters)
    {
        Idx = idx;
        if (idx >= 1 && idx <= monsters.Count)
        {
            MonsterIdx = monsters[idx - 1].Id;
            MaxCount = monsters[idx - 1].Amount;
        }
    }
}
