namespace Quellmoor.Game;

/// <summary>Marks a summoned actor or a turret.</summary>
public sealed class MinionComponent : EntityComponent
{
    public ActorTable.ActorData MinionTable;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Minion;

    public void SetMinionTable(ActorTable.ActorData row) => MinionTable = row;
}
