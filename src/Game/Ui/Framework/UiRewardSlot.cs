/*
 * Fills its images and amount from one reward and keeps that reward with a callback; a click hands
 * the callback this slot, from which GetReward returns the reward.
 */
namespace Quellmoor.Game;

/// <summary>One reward: its picture in the frame of its grade, and how much of it.</summary>
public class UiRewardSlot : Component
{
    private Image? _imageIcon;
    private Image? _imageGrade;
    private Image? _imageGradeBg;
    private RichText? _textAmount;
    private Reward _reward;
    private Action<UiRewardSlot>? _onClickRewardSlot;

    public Reward GetReward() => _reward;

    public void SetRewardSlot(Reward reward, Action<UiRewardSlot>? ev)
    {
        _reward = reward;
        _onClickRewardSlot = ev;
        _imageIcon?.Sprite = reward.FindRewardSprite();
        _imageGrade?.Sprite = UiUtil.FindRewardGradeSprite(reward.RewardType, reward.Index);
        // When no background is found for the reward, the sprite set before stays.
        if (UiUtil.FindRewardGradeBgSprite(reward.RewardType, reward.Index) is { } back)
            _imageGradeBg?.Sprite = back;
        _textAmount?.Text = reward.RewardType.IsBigAmount() ? reward.GetBigAmount().ToPrice() : reward.Amount.ToPrice();
    }

    /// <summary>
    /// With a null callback a click does nothing.
    /// </summary>
    public void OnClickSlot() => _onClickRewardSlot?.Invoke(this);
}
