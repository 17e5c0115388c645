namespace Quellmoor.Game;

/// <summary>What a battle has brought: it jumps into its place and counts up; the rarest of all comes with rays and a sound.</summary>
public sealed class UiSpoilSlot : UiRewardSlot
{
    private const float AppearSeconds = 0.3f;
    private const float CountSeconds = 0.6f;

    private SceneObject _objectRays;
    private SkeletonView _burst;
    private float _counted;

    public void Appear(float delay, bool isRarest)
    {
        _objectRays.SetActive(isRarest);
        _burst.Owner.SetActive(false);
        var jump = Owner.Transform.Scale(1, AppearSeconds).From(0).SetDelay(delay).SetEase(Ease.OutBack);
        if (isRarest)
            jump.OnDone(Shine);
        this.Animate(() => _counted, Count, 1, CountSeconds).From(0).SetDelay(delay);
    }

    private void Shine()
    {
        _burst.Owner.SetActive(true);
        _burst.Play("idle0", loops: false);
        RewardGrids.PlayReveal(_reward.RewardType.GetRarity(_reward.Index));
    }

    private void Count(float share)
    {
        if (_counted == 0 && share > 0)
            SetAnimation();
        _counted = share;
        SetAmountValue(share);
    }
}
