/*
 * Fills six places with the best piece in the bag for each kind of equipment that the hero's table
 * row names. RefreshWindow switches each place between two forms, a piece with its stat or an
 * empty category. A click on a piece opens the detail card, which stays hidden until then.
 */
namespace Quellmoor.Game;

/// <summary>The best pieces in the bag of the kinds that a hero could wear. They are only to look at.</summary>
public sealed class UiHeroSpecialWeaponTabWindow : UiHeroTabWindow
{
    private const int Slots = 6;
    private const string None = "-";

    private readonly UiEquipmentSlot[] _equipmentSlot = new UiEquipmentSlot[Slots];
    private readonly UiEquipCategorySlot[] _equipCategorySlot = new UiEquipCategorySlot[Slots];
    private readonly RichText[] _textEquipName = new RichText[Slots];
    private readonly RichText[] _textType = new RichText[Slots];
    private readonly RichText[] _textNoEquipment = new RichText[Slots];
    private readonly UiStatSlot[] _statSlots = new UiStatSlot[Slots];
    private UiEquipmentDetailSlot _equipmentDetailSlot;

    public override void Open()
    {
        // Hidden before the page opens, so that a piece looked at on the last visit does not show
        // again.
        _equipmentDetailSlot.Owner.SetActive(false);
        base.Open();
    }

    public override void RefreshWindow()
    {
        if (TableManager.Instance.HeroTableData.FindData(HeroIdx) is not { } hero)
            return;
        for (var i = 0; i < Slots; i++)
        {
            var type = hero.ToEquipType((EQUIP_SLOT_TYPE)i);
            var best = UserManager.Instance.FindBestEquipmentBagData(type);
            // Without a best piece, index 0 is looked up, and a place counts as empty when no row
            // comes back. The level read further down relies on index 0 having no row.
            var piece = TableManager.Instance.EquipmentTableData.FindData(best?.attr_idx ?? 0);
            _equipmentSlot[i].Owner.SetActive(piece is not null);
            _statSlots[i].Owner.SetActive(piece is not null);
            _equipCategorySlot[i].Owner.SetActive(piece is null);
            _textNoEquipment[i].Owner.SetActive(piece is null);
            _textEquipName[i].Text = piece is null ? type.ToEquipText() : LocalizeUtil.GetText(piece.name_idx);
            _textType[i].Text = piece?.equip_slot.ToEquipText() ?? None;
            if (piece is null)
            {
                _equipCategorySlot[i].SetCategory(type);
                continue;
            }
            _equipmentSlot[i].SetEquipmentSlot(piece.idx, OnClickEquipmentSlot);
            // Only the first stat is shown, at the level of the piece in the bag, so a piece needs
            // at least one stat in its table row.
            var stat = piece.equip_stat_list[0];
            _statSlots[i].SetStatPercent(stat.StatType, stat.LevelToValuePercent(best!.level));
        }
    }

    public void OnClickEquipmentSlot(UiRewardSlot slot)
    {
        // The slot carries its piece as a reward, whose index is the equipment index that the
        // detail card takes.
        _equipmentDetailSlot.SetInfo(slot.GetReward().Index);
        _equipmentDetailSlot.Owner.SetActive(true);
    }
}
