/*
 * Drops a copy of its effect at its parent again and again, and ends once the parent is gone.
 */
namespace Quellmoor.Game;

/// <summary>Leaves prints behind its parent, one after the other.</summary>
public sealed class VisualEffectStampIdleState : EffectItemIdleState
{
    protected override int DelayRatio => Row.event_ratio;

    public override void UpdateState()
    {
        base.UpdateState();
        if (Parent is null)
            End(1);
    }

    protected override void PlayEffect()
    {
        if (Parent is { } parent)
            GM.GetContexts().VisualEffect.CreateEffectItemEntity(Row, parent.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio, 1, false);
        // Starts the next wait, even if no print was made.
        WaitAgain();
    }
}
