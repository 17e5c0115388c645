namespace Quellmoor.Game;

/// <summary>A turret is set up.</summary>
public sealed class TurretSummonState : EntityState
{
    public TurretSummonState() => _order = 1;

    public string GetAnimationName() => "appear";
}
