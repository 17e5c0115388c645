namespace Quellmoor.Game;

/// <summary>Something to look at plays over and over for a while.</summary>
public sealed class VisualEffectLoopIdleState : EffectItemIdleState
{
    protected override void PlayEffect()
    {
        Skeleton?.PlayAnimation(GetAnimationName(), true);
        End(TickController.SecondRatioToTick(Row.duration_ratio));
    }
}
