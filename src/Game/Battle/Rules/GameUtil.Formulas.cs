using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Rules that several systems of a battle share. Their roundings are part of them.</summary>
public static partial class GameUtil
{
    /// <summary>A skill's reach is a little longer when it is used than when it is chosen.</summary>
    public const float ReachTolerance = 1.2f;

    private const float ShakeFrequency = 10;
    private const float ShakeSmoothness = 0.1f;
    private const float ShakeRandomness = 0.1f;

    public static long CalculatePotionValue(long rate, long amount) => (long)((double)rate * RatioToValue * amount);

    public static long CalculateHpStealValue(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateReceiveDamage(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateReflectDamage(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateMainStatDamage(long damage, long statValue) =>
        (long)(((double)statValue * MainStatDamageRate + 1.0) * damage);

    public static BigInteger CalculateCriticalDamage(BigInteger damage, long criticalDamageRatio) => Share(damage, criticalDamageRatio);

    /// <summary>In ten-thousandths, cut towards zero. Most values need no great numbers on the way, which would cost memory.</summary>
    public static BigInteger Share(BigInteger value, long ratio) =>
        value <= long.MaxValue && value >= long.MinValue ? (Int128)(long)value * ratio / Ratio : value * ratio / Ratio;

    /// <summary>Whatever the defence, a tenth comes through.</summary>
    public static BigInteger CalculateDefenceDamage(BigInteger damage, BigInteger defence) =>
        BigInteger.Max(damage - defence, BigInteger.Max(damage / 10, 0));

    public static long CalculateStatValue(ActorStats stats, EffectParam param, int level) =>
        stats.FindStat(param.StatType).Value * param.LevelToValue(level) / Ratio;

    public static long CalculateBaseStatValue(ActorStats stats, EffectParam param, int level) =>
        stats.FindStat(param.StatType).BaseValue * param.LevelToValue(level) / Ratio;

    /// <summary>By how much a buff changes a stat of whoever has these.</summary>
    public static long CalculateBuffValue(ActorStats stats, EffectTable.EffectData row, int level)
    {
        long sum = 0;
        foreach (var param in row.effect_param)
        {
            sum += param.Type switch
            {
                EFFECT_PARAM_TYPE.BUFF => param.LevelToValue(level),
                EFFECT_PARAM_TYPE.STAT => CalculateBaseStatValue(stats, param, level),
                _ => 0,
            };
        }
        return sum;
    }

    /// <summary>The attack that something takes along from its maker.</summary>
    public static long GetImportedAtk(StatComponent stats) =>
        stats.FindStat(STAT_TYPE.ATK).Value * stats.FindStat(STAT_TYPE.ATK_RATIO).Value / Ratio
        * stats.FindStat(STAT_TYPE.DAMAGE_RATIO).Value / Ratio;

    /// <summary>Skills of one group share one cooldown.</summary>
    public static int GetCooldownKey(SkillTable.SkillData skill) => skill.group_idx != 0 ? skill.group_idx : skill.idx;

    /// <summary>Starts a skill's cooldown and tells that it was used; at the creation of an actor only the first.</summary>
    public static void ApplyCooldown(Entity entity, SkillTable.SkillData skill, SkillSlotComponent? slot, bool isStart)
    {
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
        if (ticks > 0)
            slot?.AddSkillCooldown(cooldownKey, ticks, activeType);
    }

    public static void ClearAllSkillCooldown(Entity entity) => entity.GetSkillSlot()?.CooldownInfos.Clear();

    /// <summary>Leaves at most a second of a skill's cooldown.</summary>
    public static void ResetSkillCooldown(Entity? entity, SkillTable.SkillData? skill)
    {
        if (skill == null || entity?.GetSkillSlot() is not { } slot)
            return;
        var index = slot.FindCooldown(GetCooldownKey(skill));
        if (index < 0)
            return;
        var cooldown = slot.CooldownInfos[index];
        cooldown.CurrentCooldownTick = Math.Min(cooldown.CurrentCooldownTick, TickController.FPS);
        slot.CooldownInfos[index] = cooldown;
    }

    /// <summary>Whether a skill has somebody to hit; without a target it may find one.</summary>
    public static bool IsActiveSkill(Entity entity, ref uint targetGuid, SkillTable.SkillData skill)
    {
        if (skill.active_type is SKILL_ACTIVE_TYPE.DASH or SKILL_ACTIVE_TYPE.ATTACK || skill.target != SKILL_TARGET_TYPE.ENEMY)
            return true;
        var hasTarget = GM.FindEntity(targetGuid) != null;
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

    /// <summary>The effect of a skill's so many-th entry, for skills that others used in a shared room.</summary>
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
            var level = 1 + GetAbilityParam(entity.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_SKILL_LEVEL, skill.idx);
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

    /// <summary>The stats of whoever made it; its own when that one is gone.</summary>
    public static StatComponent? GetMasterStatComponent(Entity entity) => (FindMasterEntity(entity) ?? entity).GetStat();

    public static StatComponent? GetMasterStatComponent(uint guid) =>
        GM.FindEntity(guid) is { } entity ? GetMasterStatComponent(entity) : null;

    /// <summary>The account grew: its player and heroes grow in the midst of the battle.</summary>
    public static void ApplyPlayerStat(Entity player, PlayerStatData statData)
    {
        ApplyCharacterStat(player, statData);
        foreach (var hero in player.GetPlayer()?.Heros ?? [])
            ApplyCharacterStat(hero, statData);
    }

    public static void ApplyCharacterStat(Entity? entity, PlayerStatData statData)
    {
        if (entity?.GetStat() is not { } stats)
            return;
        stats.Stats.Clear();
        statData.EquipEntity(entity);
        stats.ApplyPlayerStats(statData);
        stats.RefreshBaseStats(statData.FindHeroBagData(entity.GetInfo().TableId)?.level ?? 0);
        ApplyCharacterHp(entity);
        ApplyCharacterAbility(entity, statData);
        // What buffs had given went with the rest.
        entity.GetBuff()?.Renew();
    }

    public static void ApplyCharacterHp(Entity entity)
    {
        if (entity.GetStat() is not { } stats || entity.GetHp() is not { } hp)
            return;
        var product = (BigInteger)stats.FindStat(STAT_TYPE.MAX_HP).Value * stats.FindStat(STAT_TYPE.MAX_HP_RATIO).Value;
        var single = product <= long.MaxValue ? (long)product : (float)product;
        hp.SetUpdateMaxHp(new BigInteger(MathF.Round(single * RatioToValue)));
        NotifyHp(entity.Guid, hp);
    }

    public static void ApplyCharacterAbility(Entity entity, PlayerStatData statData)
    {
        entity.GetAbility()?.ApplyAbility(statData);
        entity.GetAttack()?.ApplyAttackSkill(statData);
    }

    /// <summary>Its HUD is to show its hit points.</summary>
    public static void NotifyHp(uint guid, HpComponent hp) =>
        GameEventManager.Instance.GetGameEvent<UiUpdateBattleHudEvent>().SetEntityGuid(guid).SetHp(hp.Hp).SetMaxHp(hp.MaxHp).Notify();

    /// <summary>A number above it tells how much it was healed.</summary>
    public static void NotifyHeal(Entity entity, BigInteger amount)
    {
        if (entity.GetRender() is { } render)
            NotifyDamageText(entity, render, amount, DAMAGE_TYPE.HP_RECOVERY, EmptyGuid);
    }

    public static void NotifyDamageText(Entity entity, RenderComponent render, BigInteger value, DAMAGE_TYPE type, uint attacker) =>
        GameEventManager.Instance.GetGameEvent<UiDamageEvent>()
            .SetDamageValue(value.ToDamagePrice()).SetAmount(value).SetAttackerGuid(attacker)
            .SetPosition(render.ThisTransform.Position).SetEntityGuid(entity.Guid)
            .SetDamageType(type).SetDirectionType(entity.GetTransform().Direction).SetTeamType(entity.GetTeam().Team).Notify();

    /// <summary>In ten-thousandths of a second.</summary>
    private static long GetCooldownRatio(Entity entity, SkillTable.SkillData skill, bool isStart)
    {
        long cooldown = skill.active_cooltime_ratio;
        if (GetMasterStatComponent(entity) is { } stats)
        {
            if (skill.active_type == SKILL_ACTIVE_TYPE.ATTACK)
            {
                var speed = stats.FindStat(STAT_TYPE.ATK_SPEED).Value;
                if (speed >= 1)
                    cooldown = cooldown * Ratio / speed;
            }
            else
            {
                cooldown -= cooldown * Math.Max(stats.FindStat(STAT_TYPE.SKILL_COOLDOWN_RATIO).Value, 0) / Ratio;
                cooldown -= Math.Max(stats.FindStat(STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO).Value, 0);
            }
            cooldown = Math.Max(cooldown, 1);
        }
        if (entity.GetAbility() is not { } abilities)
            return cooldown;
        var reduced = GetAbilityParam(abilities, ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.REDUCE_COOLDOWN_RATIO, skill.idx);
        if (reduced >= 1)
            cooldown = Math.Max(cooldown - cooldown * reduced / Ratio, 1);
        return cooldown > Ratio && !isStart && abilities.TryNoCooldownPassiveAbility(skill.active_type) ? Ratio : cooldown;
    }
}
