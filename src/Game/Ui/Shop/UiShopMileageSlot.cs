/*
 * Shows one product and forwards its click. It keeps no product, just the callback, so the caller
 * has to push reward, count, cost and complete mark again when they change.
 */
namespace Quellmoor.Game;

/// <summary>A product for gathered currencies.</summary>
public sealed class UiShopMileageSlot : Component
{
    private const string Left = " <color=#EBC970>{0}</color>/{1}";
    private const string NothingLeft = " {0}/{1}";

    private readonly UiCostSlot[] _uiCostSlots = new UiCostSlot[2];
    private UiRewardSlot _rewardSlot;
    private RichText _textProductName;
    private RichText _textCount;
    private SceneObject _objectComplete;
    private Action? _onClick;

    public void SetReward(Reward reward)
    {
        _rewardSlot.SetRewardSlot(reward);
        _textProductName.Text = UiUtil.ToText(reward.RewardType, reward.Index);
    }

    /// <summary>
    /// A maxCount of 0 or less empties the text. 3 of 5 prints the period and "3/5" with the 3
    /// coloured; at 0 the number loses its colour.
    /// </summary>
    public void SetCount(int count, int maxCount, TIME_TYPE timeType) =>
        _textCount.Text = maxCount > 0 ? timeType.ToText() + string.Format(count < 1 ? NothingLeft : Left, count, maxCount) : "";

    public void SetComplete(bool isComplete) => _objectComplete.SetActive(isComplete);

    public void SetCost(List<Cost> costs) => _uiCostSlots.Fill(costs, static (slot, cost) => slot.SetCost(cost));

    public void SetButtonEvent(Action onClick) => _onClick = onClick;

    public void OnClickSlotButton() => _onClick?.Invoke();
}
