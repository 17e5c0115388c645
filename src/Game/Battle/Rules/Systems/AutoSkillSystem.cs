/*
 * Goes through the skills of living actors and sends a SkillActiveEvent for those worth using.
 * Update first waits out the slot's global cooldown, then tests the active skills with IsReady and
 * IsUseful. What useful means depends on the skill's target: an ally who is hurt or waits to come
 * back, or an enemy in range. The event names the caster and the skill, but no target.
 */
namespace Quellmoor.Game;

/// <summary>Uses the skills of actors as soon as they are ready and good for something.</summary>
public sealed class AutoSkillSystem : ReactiveSystem
{
    /// <summary>Ticks: whoever comes back sooner needs no help.</summary>
    private const int LongResurrection = 30;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.AutoSkill;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.SkillSlot];

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            Update(entities[i]);
    }

    private static void Update(Entity actor)
    {
        if (GameUtil.IsPeaceMode || !actor.GetInfo().IsAlive || actor.GetBattleTarget() is not { } targets
            || actor.GetClientControlMoveEnabled())
            return;
        var slot = actor.GetSkillSlot()!;
        // Each run takes one tick off and does nothing else: at 2, two runs pass and the third
        // looks at the skills.
        if (slot.GlobalCooldownTick >= 1)
        {
            slot.GlobalCooldownTick--;
            return;
        }
        foreach (var info in slot.ActiveSkills.Values)
        {
            // A skill without a table row is skipped like one that is not ready; IsReady comes
            // before the searches of IsUseful.
            if (TableManager.Instance.SkillTableData.FindData(info.Idx) is not { } skill || !IsReady(slot, skill)
                || !IsUseful(actor, targets, skill))
                continue;
            ActiveSkill(actor, info);
            // Those for oneself or for nobody in particular leave the way free for others.
            if (skill.target is SKILL_TARGET_TYPE.ENEMY or SKILL_TARGET_TYPE.ALLY_HEAL or SKILL_TARGET_TYPE.ALLY_RES)
                return;
        }
    }

    /// <summary>
    /// Manual skills need the AutoSkill option; a skill with an active_cooltime_ratio below 1 is
    /// not used here at all.
    /// </summary>
    private static bool IsReady(SkillSlotComponent slot, SkillTable.SkillData skill) =>
        (skill.active_type != SKILL_ACTIVE_TYPE.MANUAL || GameOptionUtil.AutoSkill)
        && skill.active_cooltime_ratio >= 1 && !slot.IsCooldown(GameUtil.GetCooldownKey(skill));

    /// <summary>
    /// A resurrection skill also counts as useful when an ally is merely hurt; targets without a
    /// case of their own pass.
    /// </summary>
    private static bool IsUseful(Entity actor, BattleTargetComponent targets, SkillTable.SkillData skill) => skill.target switch
    {
        SKILL_TARGET_TYPE.ALLY_RES => IsAllyWaiting(actor) || IsAllyHurt(actor, targets),
        SKILL_TARGET_TYPE.ALLY_HEAL => IsAllyHurt(actor, targets),
        SKILL_TARGET_TYPE.ENEMY => IsEnemyInRange(actor, targets, skill),
        _ => true,
    };

    private static bool IsAllyWaiting(Entity actor)
    {
        var leader = GM.FindEntity(actor.GetInfo().ParentGuid) ?? actor;
        if (IsWaiting(leader))
            return true;
        foreach (var member in leader.GetFormationMove()?.Members ?? [])
        {
            if (member is not null && IsWaiting(member))
                return true;
        }
        return false;
    }

    /// <summary>
    /// With 30 ticks left the answer is no, with 31 yes; an entity without the component is not
    /// waiting.
    /// </summary>
    private static bool IsWaiting(Entity entity) => entity.GetResurrection() is { RemainTick: > LongResurrection };

    private static bool IsAllyHurt(Entity actor, BattleTargetComponent targets)
    {
        foreach (var ally in targets.FindBattleTargets?.Invoke(actor.GetTeam().Team) ?? [])
        {
            if (ally.GetHp() is { } hp && hp.Hp < hp.MaxHp)
                return true;
        }
        return false;
    }

    private static bool IsEnemyInRange(Entity actor, BattleTargetComponent targets, SkillTable.SkillData skill)
    {
        var transform = actor.GetTransform();
        var enemies = targets.FindNearestBattleTargets(transform.Position, actor.GetTeam().EnemyTeam);
        // A null list gives 0, so the loop does not run.
        var count = Math.Min(enemies?.Count ?? 0, GameUtil.GetTargetCount(actor, skill));
        for (var i = 0; i < count; i++)
        {
            // The list is ordered from Position but measured from CenterPosition here, so a later
            // enemy can be in range when the first is not.
            if (GameUtil.DistanceToBody(transform.CenterPosition, enemies![i]) <= skill.active_target_range)
                return true;
        }
        return false;
    }

    private static void ActiveSkill(Entity actor, SkillInfo info) =>
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(info.Idx).SetEntityGuid(actor.Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(info.Level).SetManual(false).Notify();
}
