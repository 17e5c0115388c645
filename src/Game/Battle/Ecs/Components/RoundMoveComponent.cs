namespace Quellmoor.Game;

/// <summary>A way around a bone of the master.</summary>
public sealed class RoundMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.RoundMove;
}
