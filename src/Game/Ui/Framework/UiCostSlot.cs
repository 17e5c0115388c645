namespace Quellmoor.Game;

/// <summary>A price, or what the player owns of a currency. With both it reads "owned/price".</summary>
public class UiCostSlot : Component
{
    private const string Advertisement = "ad_item";
    private const string Separator = "/";

    protected Image? _imageCost;
    protected RichText? _textCost;
    protected RichText? _textFree;
    protected LayoutGroup? _layoutGroup;
    protected bool _isDisplayMyResource = true;
    protected Cost _cost;

    private bool IsCounted => _cost.RewardType.IsIndexType() || _cost.RewardType.IsDiamond();

    /// <summary>A cost of no kind is kept, but shows what was there.</summary>
    public void SetCost(Cost cost)
    {
        _cost = cost;
        if (cost.RewardType == REWARD_TYPE.NONE)
            return;
        SetCostIcon();
        SetCostValue();
    }

    public Cost GetCost() => _cost;

    public void SetCostIcon() => ShowIcon(_cost.FindCostSprite());

    /// <summary>It costs a look at an advertisement.</summary>
    public virtual void SetCostAd()
    {
        _cost = default;
        ShowIcon(AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Item, Advertisement));
        _textCost?.Text = "";
        ForceLayoutRebuild();
    }

    public virtual void SetCostValue()
    {
        if (_textCost is null)
            return;
        _textCost.Owner.SetActive(true);
        if (!_isDisplayMyResource)
            _textCost.Text = CostAmountToText();
        else
            _textCost.Text = _cost.Amount < 1 ? MyAmountToText() : MyAmountToText() + Separator + CostAmountToText();
        ForceLayoutRebuild();
    }

    public string CostAmountToText() => _cost.RewardType.IsBigAmount() && !string.IsNullOrEmpty(_cost.AmountText)
        ? _cost.GetBigAmount().ToPrice()
        : ToText(_cost.Amount);

    public virtual string MyAmountToText()
    {
        var user = UserManager.Instance;
        if (_cost.RewardType.IsBigAmount())
            return user.GetRewardBigAmount(_cost.RewardType, 0).ToPrice();
        return ToText(user.GetRewardAmount(_cost.RewardType, IsCounted ? _cost.TableId : 0));
    }

    /// <summary>Icon and number stand right for the new text in the same frame.</summary>
    public void ForceLayoutRebuild() => Layout.RebuildNow((_layoutGroup?.Owner ?? Owner).Ui);

    /// <summary>What it is and where it comes from.</summary>
    public void OnClickCostSlot() => UiUtil.OpenCostDetail(this);

    private string ToText(long amount) =>
        IsCounted && !_cost.IsMileageToken() && !_cost.IsPriceToken() ? amount.ToCount() : amount.ToPrice();

    private void ShowIcon(Sprite? sprite)
    {
        if (_imageCost is null)
            return;
        _imageCost.Owner.SetActive(true);
        _imageCost.Sprite = sprite;
    }
}
