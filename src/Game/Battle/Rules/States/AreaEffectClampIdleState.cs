namespace Quellmoor.Game;

/// <summary>An area that is over with its animation.</summary>
public sealed class AreaEffectClampIdleState : AreaEffectIdleState
{
    public override void BeginState()
    {
        base.BeginState();
        End(Skeleton?.GetAnimationFrame()
            ?? TickController.SecondRatioToTick(Area.DurationRatio < 1 ? GameUtil.Ratio : Area.DurationRatio));
    }
}
