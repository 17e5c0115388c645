namespace Quellmoor.Game;

/// <summary>An actor can do nothing.</summary>
public sealed class ActorStunState : EntityState
{
    public ActorStunState() => _order = 2;

    public string GetAnimationName() => "";
}
