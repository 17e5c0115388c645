/*
 * Both methods first write names into the entity's costume layers, then have
 * VisualCostumeEquipSystem apply them.
 */
namespace Quellmoor.Game;

/// <summary>Dresses battle characters.</summary>
public static class CostumeUtil
{
    /// <summary>Shows somebody with the weapons among these.</summary>
    public static void SetCostume(Entity entity, IEnumerable<NetBagData> equipment)
    {
        // Without a special weapon in the list, this empties the costume layer of WEAPON_0.
        entity.AddVisualCostume().CostumeLayerHandler.Set(equipment);
        VisualCostumeEquipSystem.OnApplyCostume(entity);
    }

    public static void SetCostumeByName(Entity entity, string costumeName, COSTUME_LAYER_TYPE layer, COSTUME_EQUIP_TYPE slot)
    {
        // A new, non-empty entity name marks the layers dirty even if the costume is unchanged.
        entity.AddVisualCostume().CostumeLayerHandler.EquipCostume(layer, slot, costumeName, entity.Name);
        VisualCostumeEquipSystem.OnApplyCostume(entity);
    }
}
