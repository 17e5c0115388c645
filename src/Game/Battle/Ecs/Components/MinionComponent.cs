namespace Quellmoor.Game;

/// <summary>Marks a summoned actor or a turret.</summary>
public sealed class MinionComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Minion;
}
