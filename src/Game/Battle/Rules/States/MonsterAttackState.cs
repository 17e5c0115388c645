namespace Quellmoor.Game;

/// <summary>A monster strikes; the skill shows how.</summary>
public sealed class MonsterAttackState : ActorAttackState
{
    public override string GetAnimationName() => "attack0";
}
