namespace Quellmoor.Game;

/// <summary>A reward of a list with its name and how likely it is.</summary>
public sealed class UiRatePairSlot : UiBaseReuseSlot
{
    private const double MillionthsPerPercent = 10_000;

    public UiRewardSlot RewardSlot;
    public RichText TextName;
    public RichText TextRate;

    public void SetSlot(Reward reward_0, int ratio_0)
    {
        RewardSlot.SetRewardSlot(reward_0);
        TextName.Text = reward_0.ToText(isShowAmount: false);
        TextRate.Text = StringId.CHANCE + (ratio_0 / MillionthsPerPercent).ToRateText();
    }
}
