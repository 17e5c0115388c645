namespace Quellmoor.Game;

/// <summary>What an actor wears.</summary>
public sealed class VisualCostumeComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.VisualCostume;
}
