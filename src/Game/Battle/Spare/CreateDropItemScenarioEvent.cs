namespace Quellmoor.Game;

/// <summary>The things of a scenario are to drop.</summary>
public sealed class CreateDropItemScenarioEvent : GameEvent<CreateDropItemScenarioEvent>
{
    public int GroupIdx;
    public int ScenarioIdx;

    public CreateDropItemScenarioEvent SetGroupIdx(int value) => Set(ref GroupIdx, value);

    public CreateDropItemScenarioEvent SetScenarioIdx(int value) => Set(ref ScenarioIdx, value);
}
