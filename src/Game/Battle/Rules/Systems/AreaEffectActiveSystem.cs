namespace Quellmoor.Game;

/// <summary>Lets areas work on whoever they touch.</summary>
public sealed class AreaEffectActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.AreaEffectActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.AreaEffect];
}
