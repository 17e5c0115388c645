namespace Quellmoor.Game;

/// <summary>One piece of the orb, with all that it gives.</summary>
public sealed class UiOrbEquipmentInfoPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private UiOrbEquipmentInfoSlot _infoSlot;

    public void Set(NetOrbEquipmentData data) => _infoSlot.Set(data);
}
