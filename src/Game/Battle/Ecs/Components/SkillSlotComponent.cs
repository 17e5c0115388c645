namespace Quellmoor.Game;

/// <summary>The skills that an actor can use and their cooldowns.</summary>
public sealed class SkillSlotComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.SkillSlot;
}
