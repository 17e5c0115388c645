namespace Quellmoor.Game;

/// <summary>Uses skills for those who have one ready.</summary>
public sealed class AutoSkillSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.AutoSkill;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillSlot];
}
