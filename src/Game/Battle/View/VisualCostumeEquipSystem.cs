namespace Quellmoor.Game;

/// <summary>Dresses battle characters in what their layers show; whoever has no clothes any more is seen as drawn.</summary>
public sealed class VisualCostumeEquipSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.VisualCostumeEquip;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.VisualCostume];

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        entity.GetSpine()?.Skeleton?.Skeleton?.Wear(null);
    }

    /// <summary>Shows or hides what this one figure holds there; others that look alike keep theirs.</summary>
    public static void SetSlotAlpha(Entity entity, COSTUME_SLOT_TYPE slot, float alpha) =>
        entity.GetSpine()?.Skeleton?.Skeleton?.SetSlotColor(slot.ToString(), Color.White.Fade(alpha));

    /// <summary>Dresses a figure when something changed. A name without a costume leaves the weapon as drawn.</summary>
    public static void OnApplyCostume(Entity entity)
    {
        var costume = entity.AddVisualCostume();
        var layers = costume.CostumeLayerHandler;
        if (!layers.IsDirty || entity.GetSpine()?.Skeleton?.Skeleton is not { } skeleton)
            return;
        costume.EquipsSkin.Clear();
        for (var slot = COSTUME_EQUIP_TYPE.WEAPON_0; slot < COSTUME_EQUIP_TYPE.MAX; slot++)
        {
            if (TableManager.Instance.VisualCostumeTableData.FindCostumeData(layers.GetCostume(slot), slot) is { } row)
                VisualCostumeManager.AddTo(costume.EquipsSkin, skeleton.Data, row);
        }
        skeleton.Wear(costume.EquipsSkin);
        layers.Apply();
    }
}
