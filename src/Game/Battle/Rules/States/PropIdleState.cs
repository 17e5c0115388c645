namespace Quellmoor.Game;

/// <summary>Something that can be broken stands there.</summary>
public sealed class PropIdleState : ActorIdleState
{
    public override void BeginState()
    {
        PlayOnce("idle0");
        Skeleton?.AnimationSpeed = 1;
    }
}
