/*
 * Steers a player or hero while a skill runs, as the skill's move_type says, and moves the chain
 * of attacks on. ApplySkillMoveType runs on entry and again when the id of the active skill
 * changes; it chooses between standing, keeping the present motion and following a target. For the
 * last, UpdateState calls MoveTarget on each tick. EndState sets the follow-up skill for the next
 * strike.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A player or hero strikes; some skills carry it to its target meanwhile. Normal attacks follow each other in a chain.</summary>
public sealed class PlayerAttackState : ActorAttackState
{
    private bool _targetMove;
    private uint _targetGuid;

    /// <summary>The skill by which it moves now; 0 is none.</summary>
    private int _skillId;

    private int CurrentSkillId => _entity.GetSkillActive()?.SkillData?.idx ?? 0;

    public override void BeginState()
    {
        _skillId = CurrentSkillId;
        ApplySkillMoveType();
    }

    public override void UpdateState()
    {
        // One stay in this state can see several skills, and each may move differently, so the
        // choice is made again for a new id.
        if (CurrentSkillId is var skillId && skillId != _skillId)
        {
            _skillId = skillId;
            ApplySkillMoveType();
        }
        if (_targetMove)
            MoveTarget();
    }

    public override void EndState()
    {
        base.EndState();
        // The chain moves on only if the skill last seen here is the attack skill itself; another
        // skill used meanwhile leaves it where it is. A next_skill of 0, or one without a row,
        // keeps the present attack.
        if (_entity.GetAttack() is { AttackSkill: { next_skill: not 0 } skill } attack && skill.idx == _skillId
            && TableManager.Instance.SkillTableData.FindData(skill.next_skill) is { } next)
            attack.SetAttackSkill(next);
    }

    private void ApplySkillMoveType()
    {
        _targetMove = false;
        _targetGuid = GameUtil.EmptyGuid;
        var active = _entity.GetSkillActive();
        var transform = _entity.GetTransform();
        switch (active?.SkillData?.move_type)
        {
            case SKILL_MOVE_TYPE.TARGET_MOVE:
                _targetMove = true;
                _targetGuid = active.TargetGuid;
                return;
            case SKILL_MOVE_TYPE.NON_STOP:
                return;
            case SKILL_MOVE_TYPE.STOP when GM.FindEntity(active.TargetGuid) is { } target:
                transform.Direction =
                    target.GetTransform().Position.X >= transform.Position.X ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
                break;
        }
        // Reached by every case that has not returned: other move types, no active skill, and a
        // STOP whose target is gone.
        transform.MovePhysics = Point.Zero;
    }

    private void MoveTarget()
    {
        var transform = _entity.GetTransform();
        var target = GM.FindEntity(_targetGuid);
        // A dead or missing target is replaced by the nearest enemy, and the new guid is kept for
        // the next tick.
        if (target?.GetInfo().IsAlive != true)
            target = _entity.GetBattleTarget()?.FindNearestBattleTargets(transform.Position, _entity.GetTeam().EnemyTeam) is [var nearest, ..]
                ? nearest
                : null;
        _targetGuid = target?.Guid ?? GameUtil.EmptyGuid;
        if (target is null)
        {
            transform.MovePhysics = Point.Zero;
            return;
        }
        var way = (target.GetTransform().CenterPosition - transform.CenterPosition).ToVector2();
        var direction = way.ToUnitLength();
        // The way from edge to edge: centres 100 apart with radii 20 and 30 leave a gap of 50.
        var gap = way - direction * transform.Radius - direction * target.GetTransform().Radius;
        var step = _entity.GetMoveSpeed();
        if (gap.Length() > step)
            transform.MovePhysics = (direction * step * new Vector2(1, GameUtil.IsomatricAngle)).ToInt();
        transform.Direction = direction.X >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
    }
}
