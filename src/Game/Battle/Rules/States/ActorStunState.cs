namespace Quellmoor.Game;

/// <summary>An actor cannot do anything until the stun ends.</summary>
public sealed class ActorStunState : EntityState
{
    public ActorStunState() => _order = 2;

    public override void BeginState() => _entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.STUN);

    public override void EndState() => _entity.GetTargetMove()?.Play(TargetMoveComponent.PAUSE_TYPE.STUN);
}
