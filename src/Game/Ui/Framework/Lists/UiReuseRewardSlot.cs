namespace Quellmoor.Game;

/// <summary>A reward of a list with its name.</summary>
public sealed class UiReuseRewardSlot : UiBaseReuseSlot
{
    private UiRewardSlot _uiRewardSlot;
    private RichText _textReward;

    public void SetReward(Reward reward)
    {
        _textReward.Text = reward.ToText(isShowAmount: false);
        _uiRewardSlot.SetRewardSlot(reward);
    }
}
