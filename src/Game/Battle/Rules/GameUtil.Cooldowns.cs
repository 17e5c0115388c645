/*
 * Works out, starts, shortens and clears the cooldowns kept in a skill slot. ApplyCooldown gets
 * the length from GetCooldownRatio in ten-thousandths of a second, turns it into ticks and stores
 * it through SetSkillCooldown. Entries are found again by GetCooldownKey, so whoever stores or
 * seeks one must use that key.
 */
namespace Quellmoor.Game;

/// <summary>How long skills rest.</summary>
public static partial class GameUtil
{
    /// <summary>
    /// The same for all skills; only duration, strength and delay of a shake come from the skill's
    /// row.
    /// </summary>
    private const float ShakeFrequency = 10;
    private const float ShakeSmoothness = 0.1f;
    private const float ShakeRandomness = 0.1f;

    /// <summary>The number under which a skill rests: skills of one group share it.</summary>
    public static int GetCooldownKey(SkillTable.SkillData skill) => skill.group_idx != 0 ? skill.group_idx : skill.idx;

    /// <summary>Starts a skill's cooldown and tells that it was used; at the creation of an actor only the first.</summary>
    public static void ApplyCooldown(Entity entity, SkillTable.SkillData skill, SkillSlotComponent? slot, bool isStart)
    {
        // A skill without a cooldown stores nothing, yet its use is still told below.
        if (skill.active_cooltime_ratio >= 1)
        {
            var ticks = TickController.SecondRatioToTick(GetCooldownRatio(entity, skill, isStart));
            SetSkillCooldown(slot, GetCooldownKey(skill), ticks, skill.active_type);
        }
        if (isStart)
            return;
        GameEventManager.Instance.GetGameEvent<SkillActiveSuccessEvent>().SetEntityGuid(entity.Guid).SetSkillId(skill.idx).Notify();
        var shake = skill.camera_shake;
        if (shake.IsValid())
        {
            DelayActionManager.Instance.AddDelayAction(
                () => CameraEffectController.Instance.StartShake(
                    shake.ShakeDuration, shake.ShakeStrength, ShakeFrequency, ShakeSmoothness, ShakeRandomness),
                shake.DelayTick, entity.Guid);
        }
    }

    public static void SetSkillCooldown(SkillSlotComponent? slot, int cooldownKey, int ticks, SKILL_ACTIVE_TYPE activeType)
    {
        // Zero ticks or a missing slot leave no entry.
        if (ticks > 0)
            slot?.AddSkillCooldown(cooldownKey, ticks, activeType);
    }

    public static void ClearAllSkillCooldown(Entity entity) => entity.GetSkillSlot()?.CooldownInfos.Clear();

    /// <summary>Leaves at most a second of a skill's cooldown.</summary>
    public static void ResetSkillCooldown(Entity? entity, SkillTable.SkillData? skill)
    {
        if (skill is null || entity?.GetSkillSlot() is not { } slot)
            return;
        // The key may be that of a group, so this shortens the rest of all its skills.
        var index = slot.FindCooldown(GetCooldownKey(skill));
        if (index < 0)
            return;
        var cooldown = slot.CooldownInfos[index];
        // A rest already shorter than a second keeps its ticks.
        cooldown.CurrentCooldownTick = Math.Min(cooldown.CurrentCooldownTick, TickController.BaseFPS);
        slot.CooldownInfos[index] = cooldown;
    }

    /// <summary>How long a skill rests, in ten-thousandths of a second.</summary>
    private static long GetCooldownRatio(Entity entity, SkillTable.SkillData skill, bool isStart)
    {
        // Counted in long: a minute is 600000, and times Ratio that is beyond an int.
        long cooldown = skill.active_cooltime_ratio;
        if (GetMasterStatComponent(entity) is { } stats)
        {
            if (skill.active_type == SKILL_ACTIVE_TYPE.ATTACK)
            {
                var speed = stats.FindStat(STAT_TYPE.ATK_SPEED).Value;
                // Attack speed divides: 10000 at a speed of 20000 gives 5000, half a second. A
                // speed below 1 is passed over, which also avoids dividing by zero.
                if (speed >= 1)
                    cooldown = cooldown * Ratio / speed;
            }
            else
            {
                // The share goes off before the fixed time: 100000 less 2000 ten-thousandths is
                // 80000, less 5000 is 75000; the other way round it would be 76000. Negative stats
                // count as 0 and lengthen nothing.
                cooldown -= cooldown * Math.Max(stats.FindStat(STAT_TYPE.SKILL_COOLDOWN_RATIO).Value, 0) / Ratio;
                cooldown -= Math.Max(stats.FindStat(STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO).Value, 0);
            }
            cooldown = Math.Max(cooldown, 1);
        }
        if (entity.GetAbility() is not { } abilities)
            return cooldown;
        // Looked up by the skill's own idx, not its group, and taken from what the stats have
        // left: 75000 with 1000 becomes 67500.
        var reduced = GetAbilityParam(abilities, ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.REDUCE_COOLDOWN_RATIO, skill.idx);
        if (reduced >= 1)
            cooldown = Math.Max(cooldown - cooldown * reduced / Ratio, 1);
        // The passive ability is asked only for a rest above one second and not at creation; when
        // it works, one second remains.
        return cooldown > Ratio && !isStart && abilities.TryNoCooldownPassiveAbility(skill.active_type) ? Ratio : cooldown;
    }
}
