namespace Quellmoor.Game;

/// <summary>Ends what has lived its time.</summary>
public sealed class LifeTimeSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.LifeTime;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.LifeTime];
}
