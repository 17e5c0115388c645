namespace Quellmoor.Game;

/// <summary>Uses the skills that abilities cast by themselves.</summary>
public sealed class AbilityActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.AbilityActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Ability];
}
