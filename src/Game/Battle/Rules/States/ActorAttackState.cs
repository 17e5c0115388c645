namespace Quellmoor.Game;

/// <summary>An actor strikes; the skill systems do the rest.</summary>
public abstract class ActorAttackState : EntityState
{
    public ActorAttackState() => _order = 2;

    public virtual string GetAnimationName() => "";

    public override void EndState() => _entity.RemoveSkillActive();
}
