namespace Quellmoor.Game;

/// <summary>Which skills somebody has, and whom they reach.</summary>
public static partial class GameUtil
{
    /// <summary>A skill's reach is a little longer when it is used than when it is chosen.</summary>
    public const float ReachTolerance = 1.2f;

    /// <summary>Whether a skill has somebody to hit; without a target it may find one.</summary>
    public static bool IsActiveSkill(Entity entity, ref uint targetGuid, SkillTable.SkillData skill)
    {
        if (skill.active_type is SKILL_ACTIVE_TYPE.DASH or SKILL_ACTIVE_TYPE.ATTACK || skill.target != SKILL_TARGET_TYPE.ENEMY)
            return true;
        var hasTarget = GM.FindEntity(targetGuid) is not null;
        if (hasTarget && GetTargetCount(entity, skill) <= 1 || entity.GetBattleTarget() is not { } targets)
            return true;
        var center = entity.GetTransform().CenterPosition;
        var enemies = targets.FindNearestBattleTargets(center, entity.GetTeam().EnemyTeam);
        if (enemies?.Find(enemy => enemy.GetInfo().IsAlive) is not { } nearest)
            return false;
        if (DistanceToBody(center, nearest) >= skill.active_target_range * ReachTolerance)
            return false;
        if (!hasTarget)
            targetGuid = nearest.Guid;
        return true;
    }

    /// <summary>How many a skill hits in the hands of that actor.</summary>
    public static int GetTargetCount(Entity entity, SkillTable.SkillData skill) =>
        skill.active_target_max + GetAbilityParam(entity.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, skill.idx);

    /// <summary>Finds the effect of one entry of a skill, for skills that others used in a shared room.</summary>
    public static EffectTable.EffectData? GetSkillEffectData(int skillIdx, int index) =>
        TableManager.Instance.SkillTableData.FindData(skillIdx)?.active_effect_idx.GetRootNode().ChildNodes is { } nodes && nodes.IsValid(index)
            ? TableManager.Instance.EffectTableData.FindData(nodes[index].EffectIdx)
            : null;

    /// <summary>Gives an actor the skills of its row.</summary>
    public static void ApplyHeroSkillTriggers(
        Entity entity, ActorTable.ActorData row, AttackComponent attack, SkillSlotComponent slot, bool isClient)
    {
        foreach (var trigger in row.skill_triggers)
        {
            if (TableManager.Instance.SkillTableData.FindData(trigger.SkillIdx) is not { } skill)
                continue;
            var level = GetSkillLevel(entity, skill.idx);
            if (skill.active_type == SKILL_ACTIVE_TYPE.MANUAL)
                slot.SetManualSkill(skill.idx, level);
            if (trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.IDLE)
            {
                slot.AddActiveSkill(skill.idx, level);
                if (row.is_start_cooltime == YES_NO_TYPE.YES)
                    ApplyCooldown(entity, skill, slot, true);
            }
            else if (trigger.SkillTriggerType == SKILL_TRIGGER_TYPE.DASH && isClient)
            {
                attack.SetDashSkill(skill);
                ApplyCooldown(entity, skill, slot, true);
            }
        }
    }

    /// <summary>Raises its skills to the levels that it has learnt meanwhile.</summary>
    private static void RefreshSkillLevels(Entity entity)
    {
        if (entity.GetSkillSlot() is not { } slot)
            return;
        if (slot.ManualSkill is { } manual)
            slot.SetManualSkill(manual.Idx, GetSkillLevel(entity, manual.Idx));
        foreach (var idx in slot.ActiveSkills.Keys)
            slot.ActiveSkills[idx] = new SkillInfo(idx, GetSkillLevel(entity, idx));
    }

    private static int GetSkillLevel(Entity entity, int skillIdx) =>
        1 + GetAbilityParam(entity.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_SKILL_LEVEL, skillIdx);
}
