namespace Quellmoor.Game;

/// <summary>Where an actor walks by itself.</summary>
public sealed class TargetMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.TargetMove;
}
