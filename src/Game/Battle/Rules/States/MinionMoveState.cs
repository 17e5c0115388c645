/*
 * Pauses the target move on leaving instead of removing it, so the component outlives the state.
 */
namespace Quellmoor.Game;

/// <summary>A minion runs.</summary>
public sealed class MinionMoveState : ActorMoveState
{
    public override string GetAnimationName() => "run";

    public override void EndState() => _entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.WAIT);
}
