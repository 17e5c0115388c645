namespace Quellmoor.Game;

/// <summary>A monster runs at its enemy, or somewhere near when it has none.</summary>
public sealed class MonsterMoveState : ActorMoveState
{
    /// <summary>How far a monster without an enemy walks, in points.</summary>
    private const int WanderDistance = 300;

    private const int WanderTicks = 180;

    /// <summary>Ticks between two looks at how far it has come.</summary>
    private const int LookTicks = 10;

    /// <summary>Who makes less than this part of its way is held up.</summary>
    private const float LeastProgress = 0.25f;

    private int _ticks;
    private Point _place;
    private bool _isHeldUp;

    public override string GetAnimationName() => "run";

    public override void BeginState()
    {
        base.BeginState();
        _ticks = 0;
        _place = _entity.GetTransform().Position;
        _isHeldUp = false;
        // They do not step in unison.
        if (Skeleton is { } skeleton)
            skeleton.SetAnimationTime(Dice.Rules.Next(0, skeleton.GetAnimationTime()));
        if (_entity.GetTargetMove() is not { } move)
            return;
        move.Play(TargetMoveComponent.PAUSE_TYPE.WAIT);
        if (_entity.GetMonster() is not { } monster)
            return;
        var target = GM.FindEntity(monster.AggroTarget);
        if (target is null)
            monster.ClearAggroTarget();
        if (GameUtil.IsPeaceMode)
            return;
        move.ClearTargetGuidList();
        if (target is not null)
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
        if (++_ticks % LookTicks == 0)
            LookBack();
        if (_entity.GetAttack()?.DashSkill is null || GM.FindEntity(_entity.GetMonster()?.AggroTarget ?? GameUtil.EmptyGuid) is not { } target
            || !GameUtil.TryMonsterAutoDash(_entity, target) || _entity.GetTargetMove() is not { } move)
            return;
        move.LimitTick = 0;
        move.ClearTargetGuidList();
    }

    public override void EndState() => _entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.WAIT);

    /// <summary>Sees how far it has come. Behind a great one that fills the way it stands and waits, instead of running on the spot.</summary>
    private void LookBack()
    {
        var transform = _entity.GetTransform();
        var step = transform.MovePhysics.ToVector2().Length();
        var isHeldUp = (transform.Position - _place).ToVector2().Length() < step * LookTicks * LeastProgress;
        _place = transform.Position;
        if (_isHeldUp == isHeldUp)
            return;
        _isHeldUp = isHeldUp;
        if (isHeldUp)
            Show("idle");
        else
            ShowOnTheWay(GetAnimationName());
    }
}
