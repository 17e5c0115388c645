/*
 * Carries no data, so an entity's having it says everything.
 */
namespace Quellmoor.Game;

/// <summary>Marks a boss.</summary>
public sealed class BossComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Boss;
}
