namespace Quellmoor.Game;

/// <summary>An area waits before it begins.</summary>
public sealed class AreaEffectWaitState : EntityState
{
    public AreaEffectWaitState() => _order = 0;
}
