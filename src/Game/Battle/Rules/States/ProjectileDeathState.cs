/*
 * Sets the alive flag itself, as base.BeginState is not called, and strips body and motion at
 * once. The effect kept for its target goes too; the entity itself is destroyed through After.
 */
namespace Quellmoor.Game;

/// <summary>A projectile is over.</summary>
public sealed class ProjectileDeathState : ActorDeathState
{
    public override void BeginState()
    {
        _entity.GetInfo().SetAlive(false);
        _entity.RemoveBox2D();
        _entity.RemoveProjectileMove();
        if (_entity.GetProjectile()!.TargetVisualEffectGuid is not 0 and var mark)
            GM.GetContexts().VisualEffect.DestroyVisualEffect(mark);
        After(1, static projectile => GM.GetContexts().Projectile.DestroyProjectile(projectile.Guid));
    }
}
