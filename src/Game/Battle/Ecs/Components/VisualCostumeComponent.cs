namespace Quellmoor.Game;

/// <summary>What an actor wears.</summary>
public sealed class VisualCostumeComponent : EntityComponent
{
    public readonly Dictionary<COSTUME_EQUIP_TYPE, VisualCostumeTable.visual_costume_data> CostumeDatas = [];

    public readonly CostumeLayerHandler CostumeLayerHandler = new();

    /// <summary>The pictures of what it wears.</summary>
    public readonly List<Attachment> Attachments = [];

    /// <summary>What it wears alone, then together with its body.</summary>
    public Skin? EquipsSkin;

    public Skin? CollectedSkin;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.VisualCostume;

    public override void OnAdd() => CostumeLayerHandler.Init();

    public override void OnRemove() => Clear();

    /// <summary>Takes everything off.</summary>
    public void Clear()
    {
        CostumeDatas.Clear();
        Attachments.Clear();
        EquipsSkin?.Clear();
        CollectedSkin?.Clear();
        EquipsSkin = CollectedSkin = null;
    }
}
