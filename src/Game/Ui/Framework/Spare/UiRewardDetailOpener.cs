namespace Quellmoor.Game;

/// <summary>Lets the button of its object explain a reward or a price.</summary>
public sealed class UiRewardDetailOpener : Component
{
    private UiRewardSlot? _rewardSlot;
    private UiCostSlot? _costSlot;

    public void OnClick()
    {
        if (_rewardSlot is not null)
            UiUtil.OpenRewardDetail(_rewardSlot);
        else if (_costSlot is not null)
            UiUtil.OpenCostDetail(_costSlot);
    }

    protected override void OnStarted() => Owner.Get<Button>()?.Click.Add(OnClick);
}
