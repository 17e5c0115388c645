/*
 * Draws one daily offer with its reward, price and discount, and passes a press to the handler
 * given to Show. The window may switch the button on and off, but a sold offer stays off until
 * Show says otherwise.
 */
namespace Quellmoor.Game;

/// <summary>An offer of the day.</summary>
public sealed class UiDailyShopSlot : Component
{
    private const int Percent = 100;

    private Button _buttonProduct;
    private RichText _textProductName;
    private UiRewardSlot _rewardSlot;
    private UiCostSlot _costSlot;
    private SceneObject _objectSoldout;
    private SceneObject _objectSale;
    private RichText _textSale;
    private Action? _onClick;
    private bool _isSold;

    public void Show(DailyShopProductListTable.DailyShopProductListData row, int discount, bool isSold, Action onClick)
    {
        _onClick = onClick;
        var (reward, cost) = (row.reward_list[0], row.cost_list[discount]);
        _rewardSlot.SetRewardSlot(reward);
        _textProductName.Text = UiUtil.ToText(reward.RewardType, reward.Index);
        _costSlot.SetCost(cost);
        // The saving is measured against the first price in the list: 150 instead of 200 gives 100
        // - 150 * 100 / 200 = 25, shown as -25%. The lower bound of 1 prevents a division by zero.
        var saved = Percent - cost.Amount * Percent / Math.Max(1, row.cost_list[0].Amount);
        _objectSale.SetActive(saved > 0 && !isSold);
        _textSale.Text = $"-{saved}%";
        _objectSoldout.SetActive(isSold);
        // Must be set before SetInteractable, which reads it.
        _isSold = isSold;
        SetInteractable(true);
    }

    /// <summary>What was sold stays off.</summary>
    public void SetInteractable(bool isInteractable) => _buttonProduct.Interactable = isInteractable && !_isSold;

    public void OnClickProduct() => _onClick?.Invoke();
}
