namespace Quellmoor.Game;

/// <summary>The walk of the player to the next part of the stage.</summary>
public sealed class ForwardMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.ForwardMove;
}
