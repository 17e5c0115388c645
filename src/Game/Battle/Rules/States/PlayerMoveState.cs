namespace Quellmoor.Game;

/// <summary>A player or hero runs to an enemy.</summary>
public class PlayerMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";

    public override void EndState() => _entity.RemoveTargetMove();
}
