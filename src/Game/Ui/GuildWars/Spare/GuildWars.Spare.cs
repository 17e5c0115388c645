/*
 * Counts the filled places of a formation, switches a place's click target and tells whether a
 * listed player is marked as equipped.
 */
namespace Quellmoor.Game;

public sealed partial class UiGuildBattleFormationPopupWindow
{
    public int DeckPlayerNum => _deckSlots.Count(static slot => slot.Pid != 0);
}

public sealed partial class UiFormationDeckSlot
{
    public void SetClickTarget(bool value) => _objectClickTarget.SetActive(value);
}

public sealed partial class UiFormationPlayerSlot
{
    public bool IsEquipped => _objectEquipped.ActiveSelf;
}
