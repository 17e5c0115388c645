namespace Quellmoor.Game;

/// <summary>The skill that an actor is performing.</summary>
public sealed class SkillActiveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.SkillActive;
}
