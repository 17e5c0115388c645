/*
 * Takes a broken turret out of targeting, plays its death animation if there is one and then
 * destroys it.
 */
namespace Quellmoor.Game;

/// <summary>A turret breaks and vanishes.</summary>
public sealed class TurretDeathState : ActorDeathState
{
    public override void BeginState()
    {
        _entity.RemoveTurretTarget();
        // Without an animation the turret goes after one tick.
        var ticks = 1;
        if (Skeleton is { } skeleton && skeleton.IsContainAnimation(GetAnimationName()))
        {
            skeleton.AnimationSpeed = 1;
            ticks = PlayOnce(GetAnimationName());
        }
        After(ticks, static turret => GM.GetContexts().Minion.DestroyMinion(turret));
        base.BeginState();
    }
}
