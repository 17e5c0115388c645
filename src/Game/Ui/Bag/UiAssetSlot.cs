/*
 * Shows one kind of possession by type and index. The three setters go through Set, which stores
 * both with the click action before calling Refresh. Refresh reads the amount anew, so it can be
 * called alone after a change.
 */
namespace Quellmoor.Game;

/// <summary>A currency, token or item and how many the player has.</summary>
public sealed class UiAssetSlot : Component
{
    private Image _imageIcon;
    private RichText? _textName;
    private RichText _textAmount;
    private REWARD_TYPE _rewardType;
    private int _index;
    private Action<UiAssetSlot>? _onClickSlot;

    public int Index => _index;

    /// <summary>
    /// An index missing from the asset table keeps the type the slot already had.
    /// </summary>
    public void SetAssetSlot(int assetIdx, Action<UiAssetSlot>? onClick) =>
        Set(TableManager.Instance.AssetTableData.FindData(assetIdx)?.reward_type ?? _rewardType, assetIdx, onClick);

    public void SetTokenSlot(TokenTable.TokenData token, Action<UiAssetSlot>? onClick) => Set(REWARD_TYPE.TOKEN, token.idx, onClick);

    public void SetItemSlot(ItemTable.ItemData item, Action<UiAssetSlot>? onClick) => Set(REWARD_TYPE.ITEM, item.idx, onClick);

    public void Refresh()
    {
        _imageIcon.Sprite = UiUtil.FindRewardSprite(_rewardType, _index);
        _textName?.Text = UiUtil.ToText(_rewardType, _index);
        _textAmount.Text = ToAmountText(_rewardType, _index);
    }

    public void OnClickSlot() => _onClickSlot?.Invoke(this);

    /// <summary>
    /// Big amounts are read by a separate method, so the type decides first. Being static, it also
    /// serves the asset info window.
    /// </summary>
    internal static string ToAmountText(REWARD_TYPE type, int index) => type.IsBigAmount()
        ? UserManager.Instance.GetRewardBigAmount(type, index).ToPrice()
        : UserManager.Instance.GetRewardAmount(type, index).ToPrice();

    private void Set(REWARD_TYPE type, int index, Action<UiAssetSlot>? onClick)
    {
        _rewardType = type;
        _index = index;
        _onClickSlot = onClick;
        Refresh();
    }
}
