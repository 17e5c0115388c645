namespace Quellmoor.Game;

/// <summary>Windows about heroes that others open.</summary>
public static partial class UiUtil
{
    public static void OpenSkillDetail(UiSkillSlot slot)
    {
        if (MainUiController?.GetWindow<UiSkillDetailPopupWindow>() is not { } window)
            return;
        window.Open();
        window.SetSkill(slot);
        window.SetTargetTransform(slot.Owner.Ui);
    }

    /// <summary>Over a window whose other skills stay within reach.</summary>
    public static void OpenSkillDetail(UiBaseWindow previous, List<UiSkillSlot> slots, UiSkillSlot selected)
    {
        if (MainUiController?.GetWindow<UiSkillDetailPopupWindow>() is not { } window)
            return;
        window.Open();
        window.SetPreviousWindow(previous);
        window.SetSkill(selected);
        window.SetTargetTransform(selected.Owner.Ui);
        slots.ForEach(window.AddSelectedSlot);
    }

    /// <summary>Whom the player has just awakened.</summary>
    public static void OpenAwakeningList(List<NetBagData> heroes) => UIManager.Instance.OpenWindow<UiHeroAwakeningListPopupWindow>()?.SetInfo(heroes);
}
