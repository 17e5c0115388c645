namespace Quellmoor.Game;

/// <summary>A minion chases its target.</summary>
public sealed class MinionMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";
}
