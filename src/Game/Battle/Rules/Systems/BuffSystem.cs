namespace Quellmoor.Game;

/// <summary>Keeps buffs going and ends them.</summary>
public sealed class BuffSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.Buff;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Buff];
}
