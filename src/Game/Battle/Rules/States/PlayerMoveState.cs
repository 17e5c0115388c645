namespace Quellmoor.Game;

/// <summary>A player character walks.</summary>
public class PlayerMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";
}
