namespace Quellmoor.Game;

/// <summary>A monster, minion or pet attacks.</summary>
public sealed class MonsterAttackState : ActorAttackState
{
    public override string GetAnimationName() => "attack0";
}
