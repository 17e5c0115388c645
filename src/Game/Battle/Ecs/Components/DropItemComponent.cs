namespace Quellmoor.Game;

/// <summary>Something that lies on the ground to be taken.</summary>
public sealed class DropItemComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.DropItem;
}
