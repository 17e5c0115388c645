/*
 * Loops the idle animation of a waiting turret at speed 1.
 */
namespace Quellmoor.Game;

/// <summary>A turret waits.</summary>
public sealed class TurretIdleState : ActorIdleState
{
    public override void BeginState()
    {
        Skeleton?.PlayAnimation("idle0", true);
        Skeleton?.AnimationSpeed = 1;
    }
}
