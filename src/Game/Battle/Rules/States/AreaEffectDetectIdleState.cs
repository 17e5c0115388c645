namespace Quellmoor.Game;

/// <summary>An area lies in wait for somebody to touch it.</summary>
public sealed class AreaEffectDetectIdleState : AreaEffectIdleState
{
    public AreaEffectDetectIdleState() => _order = 6;
}
