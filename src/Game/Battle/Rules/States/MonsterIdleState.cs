namespace Quellmoor.Game;

/// <summary>A monster stands for a moment, then picks whom to chase.</summary>
public sealed class MonsterIdleState : ActorIdleState
{
    /// <summary>The sign above a monster that has seen somebody.</summary>
    private const int AggroEffectIdx = 100000100;

    private const int LeastDelay = 15;
    private const int MostDelay = 30;
    private const int PeaceDelay = 5;
    private const int FixedDelay = 30;

    /// <summary>Ticks until it decides; 0 is never.</summary>
    private int _delayDelta;

    public override void BeginState()
    {
        base.BeginState();
        _entity.RemoveDashMove();
        if (_entity.GetTargetMove() is null)   // who never walks has nobody else to stop him: he would slide out of the fight
            _entity.GetTransform().MovePhysics = Point.Zero;
        _delayDelta = _entity.GetMonster()!.HasAggroTarget() ? 1 : Dice.Rules.Next(LeastDelay, MostDelay);
    }

    public override void UpdateState()
    {
        if (_delayDelta > 0 && --_delayDelta == 0)
            AfterDelay();
    }

    private void AfterDelay()
    {
        var monster = _entity.GetMonster()!;
        if (GM.FindEntity(monster.AggroTarget)?.GetInfo().IsAlive != true)
            monster.ClearAggroTarget();
        if (GameUtil.IsPeaceMode)
        {
            _delayDelta = PeaceDelay;
            return;
        }
        if (_entity.GetTargetMove() is null)
        {
            _delayDelta = FixedDelay;
            return;
        }
        if (!monster.HasAggroTarget()
            && _entity.GetBattleTarget()?.FindNearestBattleTargets(_entity.GetTransform().Position, _entity.GetTeam().EnemyTeam)
                is [var nearest, ..])
        {
            monster.SetAggroTarget(nearest.Guid);
            GM.GetContexts().VisualEffect.CreateEffectItemEntity(
                AggroEffectIdx, _entity.Guid, GameUtil.INVALID_POSITION, GameUtil.Ratio);
        }
        After(1, static entity => entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false));
    }
}
