namespace Quellmoor.Game;

/// <summary>An actor walks.</summary>
public abstract class ActorMoveState : EntityState
{
    public ActorMoveState() => _order = 4;

    public virtual string GetAnimationName() => "";
}
