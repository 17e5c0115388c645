namespace Quellmoor.Game;

/// <summary>Lets a projectile grow to its size.</summary>
public sealed class AppearComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Appear;
}
