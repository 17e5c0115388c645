namespace Quellmoor.Game;

/// <summary>An actor stands and looks for something to do.</summary>
public abstract class ActorIdleState : EntityState
{
    public ActorIdleState() => _order = 5;

    public virtual string GetAnimationName() => "idle";

    public override void BeginState() => Show(GetAnimationName());
}
