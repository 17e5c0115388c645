namespace Quellmoor.Game;

/// <summary>Gives hit points back from time to time.</summary>
public sealed class StatRegenerateSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.StatRegenerate;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Stat, EntityComponentIds.StatRegenerate];
}
