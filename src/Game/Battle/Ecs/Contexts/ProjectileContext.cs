namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys projectiles.</summary>
public sealed class ProjectileContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _projectiles = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Projectiles => _projectiles;

    public override void Clear() { }
}
