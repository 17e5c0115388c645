namespace Quellmoor.Game;

/// <summary>Something to look at plays once.</summary>
public sealed class VisualEffectClampIdleState : EffectItemIdleState
{
    public override void UpdateState()
    {
        base.UpdateState();
        // A trail goes with whoever drew it; a line knows its own end.
        if (Skeleton is null && Parent is null && _entity.GetLineDraw() is null)
            End(1);
    }

    protected override void PlayEffect()
    {
        if (Skeleton is not null)
            End(PlayOnce(GetAnimationName()));
        else if (Row.duration_ratio > 0)
            End(TickController.SecondRatioToTick(Row.duration_ratio));
    }
}
