namespace Quellmoor.Game;

/// <summary>A turret is set up, its gun upwards; then it begins to look for enemies.</summary>
public sealed class TurretSummonState : EntityState
{
    private const float Upwards = 90;

    public TurretSummonState() => _order = 1;

    public override void BeginState()
    {
        TurretAttackSystem.ChangeTurretDirection(_entity, Upwards);
        Appear(0);
    }

    public override void EndState()
    {
        if (_entity.GetMinion()!.MinionTable.attack_skills.Count > 0)
            _entity.AddTurretTarget();
    }
}
