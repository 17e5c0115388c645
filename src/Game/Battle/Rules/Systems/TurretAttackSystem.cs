namespace Quellmoor.Game;

/// <summary>Turns turrets to their targets and fires them.</summary>
public sealed class TurretAttackSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.TurretAttack;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.TurretTarget];
}
