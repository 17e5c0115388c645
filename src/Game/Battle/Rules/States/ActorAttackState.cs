namespace Quellmoor.Game;

/// <summary>An actor attacks.</summary>
public abstract class ActorAttackState : EntityState
{
    public ActorAttackState() => _order = 2;

    public virtual string GetAnimationName() => "";
}
