/*
 * Fills a titled group with one slot per thing. Stones come from the item table, so those that the
 * player lacks are shown too; the common bag comes from what the player has, items first and then
 * tokens. Both ways end in Add, which takes a slot from the pool and notes it in _rewardSlots,
 * where TryGetSlot searches. SetItemInventoryType only adds, so call Clear before filling the
 * group again.
 */
namespace Quellmoor.Game;

/// <summary>Things of one sort: all that the player has, or all stones that there are.</summary>
public sealed partial class UiItemInventoryGroup : Component
{
    private readonly List<UiRewardSlot> _rewardSlots = [];
    private RichText _textTitle;
    private SpawnPool _spawnPool;

    public void SetItemInventoryType(ITEM_DETAIL_TYPE type, Action<UiRewardSlot> onClick)
    {
        switch (type)
        {
            case ITEM_DETAIL_TYPE.ENHANCE_STONE_AWAKENING:
                AddStones(type, onClick);
                _textTitle.Text = StringId.WAKING_STONES;
                break;
            case ITEM_DETAIL_TYPE.ENHANCE_STONE_TRANSCEND:
                AddStones(type, onClick);
                _textTitle.Text = StringId.ASCENSION_STONES;
                break;
            case ITEM_DETAIL_TYPE.COMMON:
                AddOwned(onClick);
                _textTitle.Text = StringId.BAG;
                break;
        }
    }

    public bool TryGetSlot(int index, out UiRewardSlot? slot)
    {
        // Takes the first match in the order of adding; with no match Find gives null and the
        // method returns false.
        slot = _rewardSlots.Find(slot => slot.GetReward().Index == index);
        return slot is not null;
    }

    public void Clear()
    {
        _spawnPool.DespawnAll();
        // Forgotten together with the despawn, or TryGetSlot would go on finding slots that were
        // given back.
        _rewardSlots.Clear();
    }

    private void AddStones(ITEM_DETAIL_TYPE type, Action<UiRewardSlot> onClick)
    {
        foreach (var item in TableManager.Instance.ItemTableData.Infos)
        {
            // A stone missing from the bag gets the amount 0 and still has its slot.
            if (item.item_detail_type == type)
                Add(new Reward(REWARD_TYPE.ITEM, item.idx, UserManager.Instance.FindItemBagData(item.idx)?.amount ?? 0), onClick);
        }
    }

    private void AddOwned(Action<UiRewardSlot> onClick)
    {
        foreach (var owned in UserManager.Instance.ItemDatas.Values)
        {
            if (owned.amount < 1)
                continue;
            // An item that the table does not know is logged and passed over; the rest are still
            // shown.
            if (TableManager.Instance.ItemTableData.FindData(owned.attr_idx) is not { } item)
                Log.Warning($"Unknown Item Index: {owned.attr_idx}");
            else if (item.item_type != ITEM_TYPE.ENHANCE_MATERIAL)
                Add(new Reward(REWARD_TYPE.ITEM, item.idx, owned.amount), onClick);
        }
        foreach (var owned in UserManager.Instance.TokenDatas.Values)
        {
            if (owned.amount >= 1)
                Add(new Reward(REWARD_TYPE.TOKEN, owned.attr_idx, owned.amount), onClick);
        }
    }

    private void Add(Reward reward, Action<UiRewardSlot> onClick)
    {
        if (_spawnPool.CreateSlot<UiRewardSlot>() is not { } slot)
            return;
        slot.SetRewardSlot(reward, onClick);
        _rewardSlots.Add(slot);
    }
}
