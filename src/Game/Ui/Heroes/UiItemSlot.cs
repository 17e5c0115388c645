using System.Numerics;

namespace Quellmoor.Game;

/// <summary>So many of a thing.</summary>
public class UiItemSlot : Component
{
    public const string TEXT_AMOUNT = "x{0}";

    private const int GradeOfRewards = 3;

    protected Image? _imageIcon;
    protected Image? _imageGrade;
    protected Image? _imageGradeBg;
    protected RichText? _textAmount;

    /// <summary>The entry of the bag that is shown.</summary>
    public long SerialCode { get; private set; }

    public int AttrIdx { get; private set; }

    public long Amount { get; private set; }

    public Action<long>? OnClickEvent { get; set; }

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

    /// <summary>Whatever can be gained.</summary>
    public virtual void RefreshSlot(REWARD_TYPE type, int index, BigInteger amount)
    {
        _imageIcon?.Sprite = UiUtil.FindRewardSprite(type, index);
        _imageGrade?.Sprite = UiUtil.FindItemGradeSprite(GradeOfRewards);
        SetAmount(index, (long)amount);
    }

    public void OnClickItem() => OnClickEvent?.Invoke(SerialCode);

    private void SetAmount(int index, long amount)
    {
        (AttrIdx, Amount) = (index, amount);
        _textAmount?.Text = string.Format(TEXT_AMOUNT, amount);
    }
}
