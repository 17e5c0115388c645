/*
 * Adds small helpers to four partial classes, among them access to slots and the action for
 * closing the asset list.
 */
namespace Quellmoor.Game;

public sealed partial class UiAssetListWindow
{
    public void SetAction(Action? onClosed) => OnAssetListClosed = onClosed;
}

public sealed partial class UiEquipmentInventoryGroup
{
    /// <summary>
    /// Slots stand in table order, so the best is the last one the player owns; if none is owned it
    /// is the first, and null without slots.
    /// </summary>
    public UiEquipmentSlot? GetBestSlot() =>
        _equipmentSlots.FindLast(static slot => UserManager.Instance.FindEquipmentBagData(slot.GetReward().Index) is not null)
        ?? _equipmentSlots.FirstOrDefault();

    public void Clear()
    {
        _equipmentSlots.ForEach(slot => _spawnPool.Despawn(slot.Owner));
        _equipmentSlots.Clear();
    }
}

public sealed partial class UiInventoryPopupWindow
{
    public enum WEAPON_SUB_TAB_TYPE
    {
        DAGGER, SWORD, BOW, STAFF, MACE, MAX,
    }

    public enum ACCESSORY_SUB_TAB_TYPE
    {
        RING, BRACELET, EARRING, NECKLACE, MAX,
    }
}

public sealed partial class UiItemInventoryGroup
{
    public UiRewardSlot? GetFirstSlot() => _rewardSlots.FirstOrDefault();
}
