namespace Quellmoor.Game;

/// <summary>An area that works once and is over.</summary>
public sealed class AreaEffectFireIdleState : AreaEffectState
{
    public AreaEffectFireIdleState() => _order = 0;

    public override void BeginState()
    {
        var ticks = Skeleton is null ? 1 : PlayOnce(Row.update_animation);
        ActiveLater();
        End(ticks);
    }
}
