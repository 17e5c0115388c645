namespace Quellmoor.Game;

/// <summary>Marks an actor that regains hit points by itself.</summary>
public sealed class StatRegenerateComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.StatRegenerate;
}
