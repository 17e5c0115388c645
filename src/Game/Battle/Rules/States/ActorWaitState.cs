namespace Quellmoor.Game;

/// <summary>An actor waits for the battle to begin.</summary>
public sealed class ActorWaitState : EntityState
{
    public ActorWaitState() => _order = 1;

    public string GetAnimationName() => "idle";
}
