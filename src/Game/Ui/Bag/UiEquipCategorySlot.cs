namespace Quellmoor.Game;

/// <summary>A kind of gear, for a place where there is none yet.</summary>
public sealed class UiEquipCategorySlot : Component
{
    private Image _imageIcon;

    public void SetCategory(EQUIP_TYPE type) => _imageIcon.Sprite = UiUtil.FindItemEquipTypeSprite(type);
}
