namespace Quellmoor.Game;

/// <summary>Performs skills: their animation, then their effects.</summary>
public sealed class SkillActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.SkillActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillActive];
}
