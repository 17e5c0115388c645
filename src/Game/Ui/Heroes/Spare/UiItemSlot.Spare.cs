namespace Quellmoor.Game;

public partial class UiItemSlot
{
    /// <summary>The entry of the bag that is shown.</summary>
    public long SerialCode { get; private set; }

    /// <summary>An item. There must be one.</summary>
    public void SetItemSlot(int itemIdx, long amount)
    {
        var item = TableManager.Instance.ItemTableData.FindData(itemIdx)!;
        _imageIcon?.Sprite = AtlasManager.Instance.GetSprite(item.atlas_name, item.icon_name);
        _imageGrade?.Sprite = UiUtil.FindItemGradeSprite(item.grade);
        SetAmount(itemIdx, amount);
    }

    /// <summary>The same entry again only changes its amount.</summary>
    public void SetItemSlot(NetBagData owned)
    {
        if (owned.serial_code == SerialCode)
        {
            SetAmount(AttrIdx, owned.amount);
            return;
        }
        SerialCode = owned.serial_code;
        SetItemSlot(owned.attr_idx, owned.amount);
    }

    public void OnClickItem() => OnClickEvent?.Invoke(SerialCode);
}
