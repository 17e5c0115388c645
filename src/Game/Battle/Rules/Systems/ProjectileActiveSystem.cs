namespace Quellmoor.Game;

/// <summary>Lets projectiles work on what they hit.</summary>
public sealed class ProjectileActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.ProjectileActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Projectile];
}
