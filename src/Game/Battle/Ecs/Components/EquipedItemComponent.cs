namespace Quellmoor.Game;

/// <summary>Marks an actor dressed from the player's account; the source of its hero stats.</summary>
public sealed class EquipedItemComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.EquipedItem;
}
