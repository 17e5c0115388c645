namespace Quellmoor.Game;

/// <summary>Where the server or a story sends an actor.</summary>
public sealed class EntityAIComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.EntityAI;
}
