namespace Quellmoor.Game;

/// <summary>An area leaps from enemy to enemy.</summary>
public sealed class AreaEffectChainIdleState : EntityState
{
    public AreaEffectChainIdleState() => _order = 0;
}
