/*
 * Fills a reusable slot from one bag entry, taking the name by attr_idx and the kind from the item
 * table, with a fallback text where the table has no such row.
 */
namespace Quellmoor.Game;

/// <summary>A thing in the bag, with its name and kind.</summary>
public sealed class UiItemListSlot : UiBaseReuseSlot
{
    private UiRewardSlot _rewardSlot;
    private RichText _textItemName;
    private RichText _textItemType;

    public void SetItemInfo(NetBagData item)
    {
        _rewardSlot.SetRewardSlot(item.ToReward());
        _textItemName.Text = UiUtil.ToText(REWARD_TYPE.ITEM, item.attr_idx);
        _textItemType.Text = TableManager.Instance.ItemTableData.FindData(item.attr_idx)?.item_type.ToText() ?? "";
    }
}
