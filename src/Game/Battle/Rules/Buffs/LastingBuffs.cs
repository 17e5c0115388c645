/*
 * Holds the buffs that change an actor in Create and undo it in Destroy, while BaseBuff counts the
 * ticks and asks for the removal in between. Each looks its target up anew by guid, so a target
 * that has gone is passed over. Instances come from a pool, so a buff that remembers something for
 * Destroy clears it in Create before anything can return early. Renew repeats the work for effects
 * that are lost when an actor's stats and abilities are rebuilt.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>An area that goes with the actor.</summary>
public sealed class AuraAreaEffectBuff : BaseBuff
{
    /// <summary>
    /// The area's entity, needed to end it later; EmptyGuid if none could be made.
    /// </summary>
    private uint _auraAreaEffect;

    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // Has to come before the return below, or Destroy could end an area that belonged to the
        // instance's last user.
        _auraAreaEffect = GameUtil.EmptyGuid;
        if (Target is not { } target)
            return;
        var position = target.GetTransform().Position;
        // The actor that carries the buff is passed for both guids, not the caster. SetSkillGuid
        // has to be called before Create, as the skill's guid is handed on here.
        var aura = GM.GetContexts().AreaEffect.CreateAreaEffect(
            (int)FirstValue, targetGuid, targetGuid, position, position, Vector2.Zero, 1, _skillGuid);
        _auraAreaEffect = aura?.Guid ?? GameUtil.EmptyGuid;
    }

    public override void Destroy()
    {
        base.Destroy();
        // The area is ended through its END state and not removed directly.
        if (Target is not null && _auraAreaEffect != GameUtil.EmptyGuid)
            GM.FindEntity(_auraAreaEffect)?.GetState().ChangeState((int)AREA_EFFECT_STATE_TYPE.END, true);
        _auraAreaEffect = GameUtil.EmptyGuid;
    }
}

/// <summary>Makes immune to some things as long as it lasts.</summary>
public abstract class ImmuneBuff(params IMMUNE_TYPE[] immunes) : BaseBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        foreach (var immune in immunes)
            Target?.GetStat()?.FindImmune(immune).Add();
    }

    public override void Destroy()
    {
        base.Destroy();
        // Takes back one by one what Create added; both loops run over the same list, so each Add
        // has its Remove.
        foreach (var immune in immunes)
            Target?.GetStat()?.FindImmune(immune).Remove();
    }
}

/// <summary>Nothing pushes the actor.</summary>
public sealed class SuperArmorBuff() : ImmuneBuff(IMMUNE_TYPE.KNOCKBACK, IMMUNE_TYPE.RUSH);

/// <summary>Nothing hurts the actor.</summary>
public sealed class AddDamageImmuneBuff() : ImmuneBuff(IMMUNE_TYPE.DAMAGE);

/// <summary>Keeps the actor where it is.</summary>
public sealed class HoldMoveBuff : BaseBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // Destroy has to name the same HOLD, so that this pause and no other kind is lifted.
        Target?.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.HOLD);
    }

    public override void Destroy()
    {
        base.Destroy();
        Target?.GetTargetMove()?.Play(TargetMoveComponent.PAUSE_TYPE.HOLD);
    }
}

/// <summary>The actor can do nothing.</summary>
public sealed class StunBuff : BaseBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // The stun lasts as long as the buff: no duration is passed to the state, and Destroy
        // leads back to IDLE.
        Target?.ChangeState(ACTOR_STATE_TYPE.STUN, true);
    }

    public override void Destroy()
    {
        base.Destroy();
        Target?.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }
}

/// <summary>Lends the actor an ability.</summary>
public sealed class AddAbilityBuff : BaseBuff
{
    private uint _abilityGuid;

    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // Renew leaves this untouched if the actor has no abilities, and Destroy would then remove
        // by a guid of the last user.
        _abilityGuid = GameUtil.EmptyGuid;
        Renew();
    }

    public override void Destroy()
    {
        base.Destroy();
        Target?.GetAbility()?.RemoveAbility(_abilityGuid);
    }

    /// <summary>
    /// Adds the ability again and remembers its new guid. The former ability must be gone by then,
    /// since its guid is overwritten and Destroy removes just the latest one.
    /// </summary>
    public override void Renew()
    {
        if (Target?.GetAbility() is not { } abilities)
            return;
        // The plain parameter and not FirstValue, because this is an id that must not vary with
        // the level; the level goes to AddAbility by itself.
        var abilityId = (int)_buffTable.effect_param[0].ParamValue;
        _abilityGuid = abilities.AddAbility(abilityId, _buffLevel, ABILITY_CAST_TYPE.SKILL, _castingEntityGuid);
    }
}

/// <summary>The actor cannot be seen.</summary>
public sealed class HideBuff : BaseBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // Changes the drawing alone: the actor keeps its state, stats and place in the battle.
        Target?.GetSpine()?.Skeleton?.SetRendererAlpha(0);
    }

    public override void Destroy()
    {
        base.Destroy();
        Target?.GetSpine()?.Skeleton?.SetRendererAlpha(1);
    }
}

/// <summary>Another normal attack in place of the actor's own.</summary>
public sealed class ChangeAttackBuff : BaseBuff
{
    /// <summary>The actor's own attack, which it gets back.</summary>
    private SkillTable.SkillData? _attackSkill;

    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // Cleared so that Destroy cannot hand this actor the attack of an earlier one when Renew
        // finds no attack component.
        _attackSkill = null;
        Renew();
    }

    public override void Destroy()
    {
        base.Destroy();
        // Null means that no attack was remembered, so there is nothing to give back.
        if (_attackSkill is not null)
            Target?.GetAttack()?.SetAttackSkill(_attackSkill);
    }

    public override void Renew()
    {
        if (Target?.GetAttack() is not { } attack)
            return;
        // Has to be read before the exchange below. Renew counts on the actor having its own
        // attack again; otherwise the replacement would be remembered as the one to give back.
        _attackSkill = attack.AttackSkill;
        attack.SetAttackSkill(TableManager.Instance.SkillTableData.FindData((int)_buffTable.effect_param[0].ParamValue));
    }
}

/// <summary>Is only seen: it heals nothing.</summary>
public sealed class HpRegenarateUpBuff : BaseBuff;

/// <summary>Is only seen.</summary>
public sealed class MpRegenarateUpBuff : BaseBuff;

/// <summary>Is only seen, as a glow on the weapon.</summary>
public sealed class EnchantWeaponBuff : BaseBuff;
