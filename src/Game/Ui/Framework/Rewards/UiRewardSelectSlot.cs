/*
 * Shows a reward and its name without the amount, in a normal or a selected look. SetReward leaves
 * that look alone, so a reused slot also needs SetSelected or SetNormal.
 */
namespace Quellmoor.Game;

/// <summary>One of several rewards among which the player chooses.</summary>
public class UiRewardSelectSlot : UiBaseReuseSlot
{
    protected UiRewardSlot _uiRewardSlot;
    protected SceneObject _objectNormal;
    protected SceneObject _objectSelected;
    protected RichText _textReward;

    public void SetReward(Reward reward)
    {
        _textReward.Text = reward.ToText(isShowAmount: false);
        // Without an action, a click on the inner slot opens the reward's card.
        _uiRewardSlot.SetRewardSlot(reward);
    }

    public void SetSelected() => Show(isSelected: true);

    public void SetNormal() => Show(isSelected: false);

    private void Show(bool isSelected)
    {
        _objectNormal.SetActive(!isSelected);
        _objectSelected.SetActive(isSelected);
    }
}
