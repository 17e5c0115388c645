namespace Quellmoor.Game;

/// <summary>A dead actor comes back.</summary>
public sealed class ActorResurrectionState : EntityState
{
    public ActorResurrectionState() => _order = 0;

    public string GetAnimationName() => "idle";
}
