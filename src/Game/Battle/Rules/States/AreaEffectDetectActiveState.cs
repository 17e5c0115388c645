namespace Quellmoor.Game;

/// <summary>An area that was touched works.</summary>
public sealed class AreaEffectDetectActiveState : EntityState
{
    public AreaEffectDetectActiveState() => _order = 5;
}
