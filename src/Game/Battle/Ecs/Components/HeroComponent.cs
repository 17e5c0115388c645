/*
 * Stores nothing; only its id among the entity's components counts.
 */
namespace Quellmoor.Game;

/// <summary>Marks a hero.</summary>
public sealed class HeroComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hero;
}
