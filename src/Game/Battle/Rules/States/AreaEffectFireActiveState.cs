namespace Quellmoor.Game;

/// <summary>An area that fired works.</summary>
public sealed class AreaEffectFireActiveState : EntityState
{
    public AreaEffectFireActiveState() => _order = 5;
}
