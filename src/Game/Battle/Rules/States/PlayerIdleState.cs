namespace Quellmoor.Game;

/// <summary>A player or hero stands and looks for an enemy: a near one is attacked, a far one chased.</summary>
public class PlayerIdleState : ActorIdleState
{
    private const int SearchTicks = 5;
    private const int LonelySearchTicks = 10;
    private const int MostTargets = 10;

    /// <summary>Ticks until it looks around again; 0 is never.</summary>
    private int _deltaTick;

    private bool _idleApplied;

    /// <summary>Stops without showing it yet: whoever comes running runs on until it has looked around.</summary>
    public override void BeginState()
    {
        _idleApplied = false;
        if (Skeleton is { } skeleton && (!skeleton.IsLoop() || skeleton.GetAnimationName() is null))
            ApplyIdlePlayer();
        _entity.RemoveTargetMove();
        _entity.RemoveDashMove();
        _deltaTick = 1;
        GM.GetWorld()!.OnPlayerIdle(_entity);
    }

    public override void UpdateState()
    {
        if (GameUtil.IsPeaceMode)
            ApplyIdlePlayer();
        else if (_deltaTick > 0 && --_deltaTick == 0 && !TryChase())
            ApplyIdlePlayer();
    }

    private bool TryChase()
    {
        if (_entity.GetBattleTarget() is not { } targets)
            return false;
        var isSteered = _entity.GetClientControlMoveEnabled();
        // One that was driven out of reach meanwhile is chased like any other.
        if (targets.HasEnemyTarget && GM.FindEntity(targets.EnemyTargetGuids[0]) is { } held && held.GetInfo().IsAlive
            && GameUtil.CanBeginAttack(_entity, held))
        {
            _deltaTick = SearchTicks;
            return false;
        }
        targets.ClearEnemyTargets();
        var transform = _entity.GetTransform();
        if (targets.FindNearestBattleTargets(transform.Position, _entity.GetTeam().EnemyTeam) is not [var nearest, ..])
        {
            _deltaTick = LonelySearchTicks;
            return false;
        }
        var attack = _entity.GetAttack();
        if (!isSteered && attack?.DashSkill is not null && GameUtil.TryAutoDash(_entity, nearest))
        {
            // The dash shows itself.
            _idleApplied = true;
            _deltaTick = SearchTicks;
            return false;
        }
        if (attack?.AttackSkill is { } skill && GameUtil.IsInReach(_entity, nearest, skill))
        {
            targets.AddEnemyTarget(nearest.Guid);
            _deltaTick = SearchTicks;
            return false;
        }
        if (isSteered || _entity.GetEntityAI() is { IsIdleState: false })
        {
            // Who stands beside a steered leader goes on by itself when that is let go.
            _deltaTick = SearchTicks;
            return false;
        }
        After(1, Chase);
        return true;
    }

    private static void Chase(Entity entity)
    {
        if (entity.GetBattleTarget() is not { } targets)
            return;
        var move = entity.AddTargetMove();
        move.SetIsCheckAttack(true);
        move.ClearTargetGuidList();
        foreach (var target in targets.BattleTargets)
        {
            // The list is of the last tick: some may have left since.
            if (target.GetBattleTarget() is not null && move.TargetGuidList.Count < MostTargets)
                move.AddTargetGuid(target.Guid);
        }
        entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }

    private void ApplyIdlePlayer()
    {
        if (_idleApplied)
            return;
        _idleApplied = true;
        Show(GetAnimationName());
        _entity.GetTransform().MovePhysics = Point.Zero;
    }
}
