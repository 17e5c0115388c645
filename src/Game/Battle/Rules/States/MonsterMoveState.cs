namespace Quellmoor.Game;

/// <summary>A monster runs at its enemy, or somewhere near when it has none.</summary>
public sealed class MonsterMoveState : ActorMoveState
{
    /// <summary>In points.</summary>
    private const int WanderDistance = 300;

    private const int WanderTicks = 180;

    public override string GetAnimationName() => "run";

    public override void BeginState()
    {
        base.BeginState();
        // They do not step in unison.
        if (Skeleton is { } skeleton)
            skeleton.SetAnimationTime(Dice.Rules.Next(0, skeleton.GetAnimationTime()));
        if (_entity.GetTargetMove() is not { } move)
            return;
        move.Play(TargetMoveComponent.PAUSE_TYPE.WAIT);
        if (_entity.GetMonster() is not { } monster)
            return;
        var target = GM.FindEntity(monster.AggroTarget);
        if (target == null)
            monster.ClearAggroTarget();
        if (GameUtil.IsPeaceMode)
            return;
        move.ClearTargetGuidList();
        if (target != null)
        {
            move.AddTargetGuid(target.Guid);
            move.SetIsCheckAttack(true);
            move.LimitTick = 0;
            return;
        }
        var angle = Dice.Rules.Next(0, 360);
        var way = (GameUtil.AngleToVector(angle) * WanderDistance).ToInt();
        move.SetTargetPosition(GameUtil.ClampStage(_entity.GetTransform().Position + way));
        move.LimitTick = WanderTicks;
    }

    public override void UpdateState()
    {
        if (_entity.GetAttack()?.DashSkill == null || GM.FindEntity(_entity.GetMonster()?.AggroTarget ?? GameUtil.EmptyGuid) is not { } target
            || !GameUtil.TryMonsterAutoDash(_entity, target) || _entity.GetTargetMove() is not { } move)
            return;
        move.LimitTick = 0;
        move.ClearTargetGuidList();
    }

    public override void EndState() => _entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.WAIT);
}
