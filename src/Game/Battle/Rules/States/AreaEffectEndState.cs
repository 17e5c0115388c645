namespace Quellmoor.Game;

/// <summary>An area fades and goes.</summary>
public sealed class AreaEffectEndState : EntityState
{
    public AreaEffectEndState() => _order = 0;
}
