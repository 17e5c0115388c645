namespace Quellmoor.Game;

/// <summary>Dresses battle characters.</summary>
public static class CostumeUtil
{
    public static void SetCostumeByName(Entity entity, string costumeName, COSTUME_LAYER_TYPE layer, COSTUME_EQUIP_TYPE slot) =>
        entity.AddVisualCostume().CostumeLayerHandler.EquipCostume(layer, slot, costumeName, entity.Name);
}
