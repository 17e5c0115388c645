/*
 * Holds an actor's costume layers and equipment skin: adding the component initialises the layers
 * through their handler, and removing it clears the skin.
 */
namespace Quellmoor.Game;

/// <summary>What an actor wears.</summary>
public sealed class VisualCostumeComponent : EntityComponent
{
    public readonly CostumeLayerHandler CostumeLayerHandler = new();

    public readonly Skin EquipsSkin = new("Equips");

    public override EntityComponentIds GetComponentId() => EntityComponentIds.VisualCostume;

    public override void OnAdd() => CostumeLayerHandler.Init();

    public override void OnRemove() => EquipsSkin.Clear();
}
