/*
 * Fills one cell of a rate list and keeps its reward, which a click needs to open the details;
 * SetReward therefore has to come first.
 */
namespace Quellmoor.Game;

/// <summary>A reward and how likely it is.</summary>
public sealed class UiGachaRateSlot : Component
{
    private Image? _imageGradeBg;
    private Image? _imageGrade;
    private Image _imageIcon;
    private RichText _textCount;
    private RichText _textPercent;
    private Reward _cachedReward;

    /// <param name="isHundredMultiply">Chances are counted in a million, else in ten thousand.</param>
    public void SetReward(Reward reward, int ratio, bool isHundredMultiply)
    {
        _cachedReward = reward;
        _imageIcon.Sprite = reward.FindRewardSprite();
        // A hero, pet or costume shows no count.
        _textCount.Owner.SetActive(reward.RewardType is not (REWARD_TYPE.HERO or REWARD_TYPE.PET or REWARD_TYPE.COSTUME));
        // An amount of 0 is written as 1.
        _textCount.Text = Math.Max(reward.Amount, 1).ToPrice();
        _imageGradeBg?.Sprite = UiUtil.FindRewardGradeBgSprite(reward.RewardType, reward.Index);
        _imageGrade?.Sprite = UiUtil.FindRewardGradeSprite(reward.RewardType, reward.Index);
        // The ratio means nothing without its scale: 500 is 0.05 percent in a million, but 5
        // percent in ten thousand.
        _textPercent.Text = UiUtil.GetPercentage(ratio, isHundredMultiply ? UiUtil.Millionths : GameUtil.Ratio).ToRateText();
    }

    public void OnClickSlot() => UiUtil.OpenRewardDetail(_cachedReward.RewardType, _cachedReward.Index, Owner.Ui);
}
