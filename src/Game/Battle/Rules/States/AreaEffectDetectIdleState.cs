/*
 * Keeps the collider open for the whole wait, from BeginState to EndState.
 */
namespace Quellmoor.Game;

/// <summary>A trap waits until somebody steps on it.</summary>
public sealed class AreaEffectDetectIdleState : AreaEffectIdleState
{
    public AreaEffectDetectIdleState() => _order = 6;

    public override void BeginState()
    {
        base.BeginState();
        _entity.GetBox2D()?.SetEnable(true);
    }

    /// <summary>
    /// Left empty to keep the base timer from firing ActiveEffect without a touch.
    /// </summary>
    public override void UpdateState() { }

    public override void EndState()
    {
        base.EndState();
        _entity.GetBox2D()?.SetEnable(false);
    }
}
