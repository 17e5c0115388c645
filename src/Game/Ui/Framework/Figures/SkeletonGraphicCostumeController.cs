namespace Quellmoor.Game;

/// <summary>Puts other weapons into the hands of a figure in a window.</summary>
public sealed partial class SkeletonGraphicCostumeController : Component
{
    private SkeletonView? _skeletonGraphic;
    private VisualCostumeTable.visual_costume_data? _costumeData;

    /// <summary>A name that no row has leaves what is there.</summary>
    public void SetCostume(string costumeName, COSTUME_EQUIP_TYPE slot)
    {
        _skeletonGraphic ??= Owner.Get<SkeletonView>();
        if (TableManager.Instance.VisualCostumeTableData.FindCostumeData(costumeName, slot) is not { } row
            || _skeletonGraphic?.Skeleton is not { } skeleton)
            return;
        _costumeData = row;
        var skin = new Skin("Costume");
        VisualCostumeManager.AddTo(skin, skeleton.Data, row);
        skeleton.Wear(skin);
        _skeletonGraphic.MarkDirty();
    }
}
