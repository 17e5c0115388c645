namespace Quellmoor.Game;

/// <summary>Counts cooldowns down.</summary>
public sealed class SkillCooldownSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.SkillCooldown;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillSlot];
}
