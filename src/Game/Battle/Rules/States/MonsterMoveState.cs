namespace Quellmoor.Game;

/// <summary>A monster chases its target.</summary>
public sealed class MonsterMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";
}
