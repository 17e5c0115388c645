namespace Quellmoor.Game;

/// <summary>Keeps an entity at the side of another.</summary>
public sealed class EntityFollowComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.EntityFollow;
}
