namespace Quellmoor.Game;

/// <summary>Something that flies, hits and works on what it hit.</summary>
public sealed class ProjectileComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Projectile;
}
