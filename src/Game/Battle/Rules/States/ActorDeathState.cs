namespace Quellmoor.Game;

/// <summary>An actor dies.</summary>
public abstract class ActorDeathState : EntityState
{
    public ActorDeathState() => _order = 0;

    public virtual string GetAnimationName() => "dead";
}
