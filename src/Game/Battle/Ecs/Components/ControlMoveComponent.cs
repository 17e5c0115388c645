namespace Quellmoor.Game;

/// <summary>Where the player steers an actor.</summary>
public sealed class ControlMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.ControlMove;
}
