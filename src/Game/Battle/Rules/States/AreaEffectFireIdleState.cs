namespace Quellmoor.Game;

/// <summary>An area fires at once.</summary>
public sealed class AreaEffectFireIdleState : EntityState
{
    public AreaEffectFireIdleState() => _order = 0;
}
