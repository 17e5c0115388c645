namespace Quellmoor.Game;

/// <summary>Takes hit points, and kills.</summary>
public sealed class DamageSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.Damage;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ContactDamage];
}
