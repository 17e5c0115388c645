/*
 * Shows one piece of equipment by its table index, and does nothing if the table has no such row.
 */
namespace Quellmoor.Game;

/// <summary>A piece of equipment with its name, its level and what it gives.</summary>
public sealed class UiEquipmentDetailSlot : Component
{
    private const string TEXT_LEVEL = "Lv {0}/{1}";

    private RichText _textEquipName;
    private RichText _textLevel;
    private UiStatSlot _statSlot;
    private UiEquipmentSlot _equipmentSlot;

    public void SetInfo(int selectedEquipmentIdx)
    {
        if (TableManager.Instance.EquipmentTableData.FindData(selectedEquipmentIdx) is not { } row)
            return;
        _textEquipName.Text = LocalizeUtil.GetText(row.name_idx);
        // Level and stat are written only for a piece in the bag, as they need its own level and
        // rank. At level 12 with a rank limit of 20 the text reads "Lv 12/20".
        if (UserManager.Instance.FindEquipmentBagData(selectedEquipmentIdx) is { } owned)
        {
            _statSlot.SetStatPercent(row.stat_list[0].StatType, row.stat_list[0].LevelToValuePercent(owned.level));
            _textLevel.Text = string.Format(TEXT_LEVEL, owned.level, TableManager.Instance.EquipmentRankTableData.FindData(owned.rank)?.max_level);
        }
        _equipmentSlot.SetEquipmentSlot(selectedEquipmentIdx);
    }
}
