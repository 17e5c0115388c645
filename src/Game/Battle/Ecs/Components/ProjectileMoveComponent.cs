namespace Quellmoor.Game;

/// <summary>How a projectile flies.</summary>
public sealed class ProjectileMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.ProjectileMove;
}
