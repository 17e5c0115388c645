namespace Quellmoor.Game;

/// <summary>The time until a dead actor comes back.</summary>
public sealed class ResurrectionComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Resurrection;
}
