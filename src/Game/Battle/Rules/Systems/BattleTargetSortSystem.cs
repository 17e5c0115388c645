namespace Quellmoor.Game;

/// <summary>Finds enemies and allies for those who fight, nearest first.</summary>
public sealed class BattleTargetSortSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.BattleTargetSort;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Team, EntityComponentIds.BattleTarget];
}
