/*
 * Carries no data; its only content is the Race id.
 */
namespace Quellmoor.Game;

/// <summary>Marks a racer.</summary>
public sealed class RaceComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Race;
}
