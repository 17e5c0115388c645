/*
 * SetCostume finds a costume row by name and slot, builds a skin from it and puts it on the
 * SkeletonView of the same owner, while RemoveCostume takes the skin off. Both remember the
 * outcome in one field, from which the two properties are read.
 */
namespace Quellmoor.Game;

/// <summary>Dresses the skeleton on the same object of a window.</summary>
public sealed class SkeletonGraphicCostumeController : Component
{
    private VisualCostumeTable.visual_costume_data? _costumeData;

    public string? CostumeName => _costumeData?.Name;

    public COSTUME_EQUIP_TYPE CostumeEquipType => _costumeData?.EquipType ?? COSTUME_EQUIP_TYPE.MAX;

    /// <summary>An unknown name changes nothing.</summary>
    public void SetCostume(string costumeName, COSTUME_EQUIP_TYPE slot)
    {
        if (Owner.Get<SkeletonView>() is not { Data: { } figure } view
            || TableManager.Instance.VisualCostumeTableData.FindCostumeData(costumeName, slot) is not { } row)
            return;
        // Starts from an empty skin, so nothing of the costume worn before is carried over.
        var skin = new Skin("Costume");
        VisualCostumeManager.AddTo(skin, figure, row);
        Wear(view, skin);
        _costumeData = row;
    }

    public void RemoveCostume()
    {
        if (Owner.Get<SkeletonView>() is { } view)
            Wear(view, null);
        // Forgotten even without a view, so the name becomes null and the slot MAX.
        _costumeData = null;
    }

    private static void Wear(SkeletonView view, Skin? skin)
    {
        view.Skeleton?.Wear(skin);
        view.Advance(0);
    }
}
