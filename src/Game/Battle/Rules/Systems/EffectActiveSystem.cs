namespace Quellmoor.Game;

/// <summary>Turns each effect of a skill into damage, buffs, new entities or dashes.</summary>
public sealed class EffectActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.EffectActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [];
}
