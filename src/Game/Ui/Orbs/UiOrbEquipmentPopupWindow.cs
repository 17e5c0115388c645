/*
 * Shows the worn pieces and the heroine's first skill, drawn on opening and again whenever
 * ORB_EQUIPMENT is raised.
 */
namespace Quellmoor.Game;

/// <summary>All that the orb gave to the heroine, and her skill.</summary>
public sealed class UiOrbEquipmentPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    /// <summary>
    /// Indexed by slot type minus WEAPON, so its order must follow the enum from WEAPON to RING.
    /// </summary>
    private readonly UiOrbEquipmentSlot[] _equipSlots = new UiOrbEquipmentSlot[10];
    private UiSkillSlot _skillSlot;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        RefreshOn(REFRESH_EVENT_TYPE.ORB_EQUIPMENT, RefreshWindow);
    }

    public override void RefreshWindow()
    {
        for (var slotType = ORB_EQUIP_SLOT_TYPE.WEAPON; slotType <= ORB_EQUIP_SLOT_TYPE.RING; slotType++)
            RefreshSlot(slotType);
        var heroine = TableManager.Instance.ActorTableData.FindData(GameUtil.MAIN_HERO_IDX);
        // Without a table row or any skill trigger the skill slot is hidden and keeps its former
        // content.
        _skillSlot.Owner.SetActive(heroine is { skill_triggers.Count: > 0 });
        if (heroine is { skill_triggers: [var first, ..] })
            _skillSlot.SetSkillInfo(GameUtil.MAIN_HERO_IDX, heroine.idx, first.SkillIdx, SKILL_SLOT_TYPE.AUTO, null);
    }

    public void RefreshSlot(ORB_EQUIP_SLOT_TYPE slotType) =>
        _equipSlots[slotType - ORB_EQUIP_SLOT_TYPE.WEAPON].Set(UserManager.Instance.FindOrbEquipmentData(slotType));
}
