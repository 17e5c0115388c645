namespace Quellmoor.Game;

/// <summary>An actor walks; the movement systems carry it.</summary>
public abstract class ActorMoveState : EntityState
{
    public ActorMoveState() => _order = 4;

    public virtual string GetAnimationName() => "";

    public override void BeginState() => ShowOnTheWay(GetAnimationName());
}
