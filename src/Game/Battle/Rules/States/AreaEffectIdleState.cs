namespace Quellmoor.Game;

/// <summary>An area works a number of times.</summary>
public class AreaEffectIdleState : EntityState
{
    public AreaEffectIdleState() => _order = 0;
}
