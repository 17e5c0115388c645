namespace Quellmoor.Game;

/// <summary>A piece of equipment that can be chosen, locked and sorted out.</summary>
public sealed class UiMixEquipmentSlot : UiEquipmentSlot
{
    private SceneObject _imageLock;
    private SceneObject _imageSelected;

    public EQUIP_SLOT_TYPE EquipSlotType { get; set; }

    /// <summary>The last of them stands for all.</summary>
    public void SetFilter(EQUIP_SLOT_TYPE type) => Owner.SetActive(type == EQUIP_SLOT_TYPE.MAX || type == EquipSlotType);

    public void SetSelectSlot(bool isSelected) => _imageSelected.SetActive(isSelected);

    public void SetLockSlot(bool isLocked) => _imageLock.SetActive(isLocked);
}
