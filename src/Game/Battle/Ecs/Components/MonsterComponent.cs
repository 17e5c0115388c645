namespace Quellmoor.Game;

/// <summary>Marks a monster, with whom it chases.</summary>
public sealed class MonsterComponent : EntityComponent
{
    public ActorTable.ActorData MonsterTable;

    /// <summary>The entry of the stage's scenario that brought it.</summary>
    public int ScenarioIdx;

    /// <summary>Whom it chases.</summary>
    public uint AggroTarget;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Monster;

    public override void OnAdd() => ClearAggroTarget();

    public void SetMonsterTable(ActorTable.ActorData row) => MonsterTable = row;

    public void SetScenarioIdx(int scenarioIdx) => ScenarioIdx = scenarioIdx;

    public void SetAggroTarget(uint guid) => AggroTarget = guid;

    public void ClearAggroTarget() => AggroTarget = GameUtil.EmptyGuid;

    public bool HasAggroTarget() => AggroTarget != GameUtil.EmptyGuid;
}
