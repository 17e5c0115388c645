namespace Quellmoor.Game;

/// <summary>The flinch of an actor that was hit.</summary>
public sealed class HitComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hit;
}
