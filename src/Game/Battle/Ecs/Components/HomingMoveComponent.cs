namespace Quellmoor.Game;

/// <summary>Marks an area that creeps after the nearest enemy.</summary>
public sealed class HomingMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.HomingMove;
}
