/*
 * Counts down a turret's attack and returns it to idle.
 */
namespace Quellmoor.Game;

/// <summary>A turret fires, as long as its skill takes.</summary>
public sealed class TurretAttackState : ActorAttackState
{
    private int _deltaTick;

    public override void BeginState()
    {
        var duration = _entity.GetAttack()?.AttackSkill?.duration ?? 0;
        // Without a duration the animation's length counts; without a skeleton too, it is 0 and
        // the first update ends the attack.
        _deltaTick = duration > 0 ? TickController.SecondRatioToTick(duration) : Skeleton?.GetAnimationFrame() ?? 0;
    }

    public override void UpdateState()
    {
        if (_deltaTick-- == 0)
            _entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }
}
