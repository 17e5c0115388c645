namespace Quellmoor.Game;

/// <summary>A turret waits for targets.</summary>
public sealed class TurretIdleState : ActorIdleState
{
    public override string GetAnimationName() => "idle0";
}
