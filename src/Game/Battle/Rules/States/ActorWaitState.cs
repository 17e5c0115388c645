namespace Quellmoor.Game;

/// <summary>An actor waits for the battle to begin.</summary>
public sealed class ActorWaitState : EntityState
{
    public ActorWaitState() => _order = 1;

    public override void BeginState()
    {
        _entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.WAIT);
        Show("idle");
    }

    public override void EndState() => _entity.GetTargetMove()?.Play(TargetMoveComponent.PAUSE_TYPE.WAIT);
}
