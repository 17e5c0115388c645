namespace Quellmoor.Game;

/// <summary>Lets actors attack the enemies that they picked.</summary>
public sealed class AttackSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.Attack;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.BattleTarget, EntityComponentIds.Attack];
}
