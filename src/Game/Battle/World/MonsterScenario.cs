namespace Quellmoor.Game;

/// <summary>Monsters of one kind that come together, how fast and where.</summary>
public sealed class MonsterScenario
{
    public int GroupIdx;
    public int Idx;

    /// <summary>Between two of them; 0 brings all at once.</summary>
    public int IntervalTick;

    public int MaxCount;
    public int MonsterIdx;
    public int StatusIdx;
    public SPAWN_TYPE SpawnType;
    public int MinDistance;
    public int MaxDistance;
    public int OffsetY;
    public SCENARIO_EVENT_TYPE EventType;

    /// <summary>With the first all die.</summary>
    public bool IsShareDeath;

    public int WaveStep;
    public int DeltaTick;
    public int SpawnCount;
    public readonly List<Entity> Monsters = [];
}
