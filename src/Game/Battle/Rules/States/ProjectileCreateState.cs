namespace Quellmoor.Game;

/// <summary>A projectile turns toward its target before it flies.</summary>
public sealed class ProjectileCreateState : EntityState
{
    public ProjectileCreateState() => _order = 0;
}
