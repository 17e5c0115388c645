/*
 * Works out single hits of damage effects and sends them as ActorDamageEvents, which DamageSystem
 * applies. SetDamageTarget strikes at once and schedules the repeats of a looping effect; both go
 * through SetDamage. There FindAttack gathers the attacker's strength, Roll draws miss, critical
 * and passives, and CalculateDamage weighs the result against the defender. Roll changes the
 * Attack by reference and hands back type and extra, so it must run before CalculateDamage. After
 * the event come the hit effect and the knockback. The draws share Dice.Rules, so adding, dropping
 * or moving one changes those after it.
 */
using System.Numerics;

namespace Quellmoor.Game;

public sealed partial class EffectActiveSystem
{
    /// <summary>
    /// Accuracy above this hits without a draw.
    /// </summary>
    private const int SurelyHits = 9999;
    private const int PlainHit = 40001, CriticalHit = 40006, LastHit = 40007;

    private static void SetDamageTarget(EffectTable.EffectData row, uint attackerGuid, uint damagedGuid, int level)
    {
        if (damagedGuid == GameUtil.EmptyGuid)
            return;
        SetDamage(row, attackerGuid, damagedGuid, level);
        var count = GetLoopCount(row, attackerGuid);
        // Starts at 1 because the first hit is already done: a count of 3 adds two, after one and
        // two times loop_delay_ratio.
        for (var i = 1; i < count; i++)
            DelayDamage(row, attackerGuid, damagedGuid, level, TickController.SecondRatioToTick(i * row.loop_delay_ratio));
    }

    /// <summary>
    /// Keeps guids instead of entities: SetDamage looks both up again when the time comes, so a
    /// repeat on somebody dead or gone falls away.
    /// </summary>
    private static void DelayDamage(EffectTable.EffectData row, uint attackerGuid, uint damagedGuid, int level, int ticks) =>
        DelayActionManager.Instance.AddDelayAction(
            () => SetDamage(row, attackerGuid, damagedGuid, level), ticks, GameUtil.EmptyGuid);

    private static void SetDamage(EffectTable.EffectData row, uint attackerGuid, uint damagedGuid, int level)
    {
        if (GM.FindEntity(attackerGuid) is not { } attacker || attacker.GetInfo().IsGhost
            || FindAttack(row, attacker, level) is not { } attack
            || GM.FindEntity(damagedGuid) is not { } damaged || damaged.GetInfo() is not { IsAlive: true, IsGhost: false } info)
            return;
        var defender = damaged.GetStat();
        var type = Roll(row, ref attack, damaged, defender, level, out var extra);
        BigInteger value = 1;
        // Props and fences take exactly 1, and so does everybody during a story; even a miss
        // counts as a hit then. Roll has run all the same, with its draws and triggers.
        if (info.EntityType is ENTITY_TYPE.ACTOR_PROP or ENTITY_TYPE.ACTOR_FENCE || StoryManager.IsOnStory)
            type = DAMAGE_TYPE.NORMAL;
        else
            value = CalculateDamage(row, attack, defender, extra, ref type, level);
        GameEventManager.Instance.GetGameEvent<ActorDamageEvent>()
            .SetDamageValue(value).SetAttackedTarget(attackerGuid).SetAttackedMaster(attacker.GetInfo().OwnerGuid)
            .SetDamagedTarget(damagedGuid).SetDamageType(type).Notify();
        // The target was alive at the top, so if FindHitEffect finds it dead now, it has died
        // since this hit began.
        if (type != DAMAGE_TYPE.MISS && row.visual_effect_idx >= 1 && GameOptionUtil.EffectOnOff)
            GM.GetContexts().VisualEffect.CreateEffectItemEntity(
                FindHitEffect(row.visual_effect_idx, type, info), damagedGuid, GameUtil.INVALID_POSITION, GameUtil.Ratio);
        // A miss pushes too.
        if (row.knockback == 0 || defender is null || defender.IsImmune(IMMUNE_TYPE.KNOCKBACK) || damaged.GetKnockback() is not null)
            return;
        // The push points from the attacker to the target. One that is still going on is not
        // replaced.
        var position = damaged.GetTransform().Position;
        damaged.AddKnockback().SetKnockback(row.knockback, (position - attacker.GetTransform().Position).ToVector2(), position);
    }

    /// <summary>Finds how a hit is seen. Plain blows have three strengths: usual ones, critical ones and the one that sends a Stray back.</summary>
    private static int FindHitEffect(int effect, DAMAGE_TYPE type, InfoComponent damaged) => effect != PlainHit ? effect
        : !damaged.IsAlive && damaged.EntityType is not (ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO) ? LastHit
        : type is DAMAGE_TYPE.NORMAL ? PlainHit
        : CriticalHit;

    /// <summary>
    /// Finds what the attacker's master puts into a hit; when that one is gone, what the attacker took along. None when it took nothing.
    /// </summary>
    private static Attack? FindAttack(EffectTable.EffectData row, Entity attacker, int level)
    {
        var share = row.StatsToEffectValue(level);
        if (GameUtil.FindMasterEntity(attacker) is not { } master)
        {
            var imported = attacker.GetInfo().ImportedAtk;
            if (imported < 1)
                return null;
            // Fields not set here stay zero: such a hit has no pierce and no bonus, and its
            // critical chance comes from the effect alone.
            return new Attack
            {
                Base = imported * share / GameUtil.Ratio,
                AtkRatio = GameUtil.Ratio,
                DamageRatio = GameUtil.Ratio,
                Accuracy = GameUtil.Ratio,
            };
        }
        if (master.GetStat() is not { } stats)
            return null;
        BigInteger value = row.StatsToParamValue(stats.Stats, level);
        var added = GameUtil.GetAbilityParam(
            master.GetAbility(), ABILITY_TARGET_TYPE.EFFECT, ABILITY_TYPE.ADD_DAMAGE_RATIO, row.idx);
        return new Attack
        {
            Master = master,
            Base = value + GameUtil.Share(value, added),
            Pierce = GameUtil.Share(stats.FindStat(STAT_TYPE.PENETRATION).Value, share),
            AtkRatio = stats.FindStat(STAT_TYPE.ATK_RATIO).Value,
            DamageRatio = stats.FindStat(STAT_TYPE.DAMAGE_RATIO).Value,
            Accuracy = stats.FindStat(STAT_TYPE.ACCURACY).Value,
            CriticalChance = stats.FindStat(STAT_TYPE.CRI_RATIO).Value,
            CriticalDamage = stats.FindStat(STAT_TYPE.CRI_DAMAGE_RATIO).Value,
            Bonus = stats.DamageBonus,
        };
    }

    /// <summary>Draws what becomes of a hit, always in this order: hit, critical, then the passive abilities of the master.</summary>
    private static DAMAGE_TYPE Roll(
        EffectTable.EffectData row, ref Attack attack, Entity damaged, StatComponent? defender, int level, out int extra)
    {
        extra = 0;
        var accuracy = attack.Accuracy - (defender?.FindStat(STAT_TYPE.EVADE_RATIO).Value ?? 0);
        // A draw equal to the accuracy still hits: 3000 against 3000 does, against 3001 it misses.
        // Above SurelyHits no number is drawn, which shifts the draws after it.
        if (accuracy <= SurelyHits && accuracy < Dice.Rules.Next(0, GameUtil.MaxAccuracy))
            return DAMAGE_TYPE.MISS;
        var type = DAMAGE_TYPE.NORMAL;
        var criticalChance = attack.CriticalChance + row.ExtractStatParamValue(STAT_TYPE.CRI_RATIO, level);
        if (criticalChance >= Dice.Rules.Next(0, GameUtil.MaxCritical))
        {
            // A critical hit raises the piercing part as well, and through ref the caller's Attack
            // too.
            attack.Base = GameUtil.CalculateCriticalDamage(attack.Base, attack.CriticalDamage);
            attack.Pierce = GameUtil.CalculateCriticalDamage(attack.Pierce, attack.CriticalDamage);
            type = DAMAGE_TYPE.CRITICAL;
        }
        if (attack.Master is { } master)
        {
            if (master.GetAbility() is { } abilities)
                type = RollPassives(row, master, abilities, damaged, type, out extra);
            GameUtil.ActiveTriggerAbility(master, ABILITY_ACTIVE_TRIGGER_TYPE.DEAL_DAMAGE, row.idx);
        }
        // Also fires when the master is gone; a miss has returned before either trigger.
        GameUtil.ActiveTriggerAbility(damaged, ABILITY_ACTIVE_TRIGGER_TYPE.TAKEN_DAMAGE, row.idx);
        return type;
    }

    private static DAMAGE_TYPE RollPassives(
        EffectTable.EffectData row, Entity master, AbilityComponent abilities, Entity damaged, DAMAGE_TYPE type, out int extra)
    {
        var instantExtra = 0;
        if (abilities.TryPassiveAbility(PASSIVE_ABILITY_TYPE.INSTANT_KILL, row, out var value))
        {
            // The great don't die at once, but it hurts them more.
            if (damaged.GetInfo().EntityType is ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO or ENTITY_TYPE.ACTOR_BOSS)
                instantExtra = value;
            else
                type = DAMAGE_TYPE.INSTANT_KILL;
        }
        // A failed try counts as 0, whatever it leaves in value. Both extras add up: 200 from an
        // instant kill on the great and 300 here give 500.
        extra = (abilities.TryPassiveAbility(PASSIVE_ABILITY_TYPE.EXTRA_DAMAGE, row, out value) ? value : 0) + instantExtra;
        if (abilities.TryPassiveAbility(PASSIVE_ABILITY_TYPE.HEAL_RATIO, row, out value) && master.GetHp() is { } hp && hp.Hp > 0)
        {
            // The share comes from the ability and not from the damage, which is not worked out
            // yet.
            hp.RecoveryHpForPercent(master.Guid, value);
            GameUtil.NotifyHp(master.Guid, hp);
        }
        return type;
    }

    private static BigInteger CalculateDamage(
        EffectTable.EffectData row, Attack attack, StatComponent? defender, int extra, ref DAMAGE_TYPE type, int level)
    {
        var damage = GameUtil.Share(GameUtil.Share(attack.Base, attack.AtkRatio), attack.DamageRatio);
        var pierce = GameUtil.Share(GameUtil.Share(attack.Pierce, attack.AtkRatio), attack.DamageRatio);
        // Starts as one whole and changes with each matching modifier in turn: two of half a Ratio
        // leave a quarter, not nothing.
        long taken = GameUtil.Ratio;
        foreach (var modifier in defender?.DamageModifiers ?? [])
        {
            if (row.skill_properties.Contains(modifier.SkillPropertyType))
                taken = taken * modifier.ReceiveDamageRatio / GameUtil.Ratio;
        }
        damage = GameUtil.Share(damage, taken);
        pierce = GameUtil.Share(pierce, taken);
        if (extra > 0)
        {
            // An instant kill keeps its type, because DamageSystem goes by it to deal MaxHp.
            type = type switch
            {
                DAMAGE_TYPE.NORMAL => DAMAGE_TYPE.SUPER_CRITICAL,
                DAMAGE_TYPE.CRITICAL => DAMAGE_TYPE.HYPER_CRITICAL,
                _ => type,
            };
            damage += GameUtil.Share(damage, extra);
            pierce += GameUtil.Share(pierce, extra);
        }
        long defence = 0;
        long reduction = 0;
        if (defender is not null)
        {
            defence = defender.FindStat(STAT_TYPE.DEF).Value * defender.FindStat(STAT_TYPE.DEF_RATIO).Value / GameUtil.Ratio;
            reduction = defender.FindStat(STAT_TYPE.RECEIVE_DAMAGE_RATIO).Value;
        }
        // Capped at one Ratio so that this share cannot turn defence negative; a quarter of it
        // takes 200 down to 150.
        var ignored = Math.Min(row.ExtractStatParamValue(STAT_TYPE.DEF_IGNORE_RATIO, level), GameUtil.Ratio);
        if (ignored >= 1)
            defence = defence * (GameUtil.Ratio - ignored) / GameUtil.Ratio;
        var value = GameUtil.CalculateDefenceDamage(damage, defence) + pierce;
        // A reduction of one Ratio halves the value, a negative one raises it. The inner minimum
        // keeps the divisor above zero, the outer one makes the result at least 1.
        value = BigInteger.Max(value * GameUtil.Ratio / Math.Max(reduction + GameUtil.Ratio, 1), 1);
        return attack.Bonus >= 1 ? GameUtil.Share(value, attack.Bonus + GameUtil.DefaultDamageRatio) : value;
    }

    /// <summary>
    /// What goes into one hit. Roll changes it in place by reference, while CalculateDamage gets a
    /// copy.
    /// </summary>
    private struct Attack
    {
        /// <summary>On whose behalf it strikes; none when that one is gone.</summary>
        public Entity? Master;

        /// <summary>
        /// The part that defence works on.
        /// </summary>
        public BigInteger Base;

        /// <summary>The part that no defence stops.</summary>
        public BigInteger Pierce;

        public long AtkRatio;
        public long DamageRatio;
        public long Accuracy;
        public long CriticalChance;
        public long CriticalDamage;
        public int Bonus;
    }
}
