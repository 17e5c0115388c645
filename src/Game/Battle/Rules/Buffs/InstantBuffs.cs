/*
 * Holds the buffs whose whole work is done in Create: reviving, healing, jumping and shortening
 * cooldowns. Each calls base.Create first, because FirstValue, AddCasterShare and Target read the
 * row, level and guids stored there. If the target or the component it needs is missing, the buff
 * does nothing more. None overrides Destroy, so what they changed stays when the buff goes.
 */
namespace Quellmoor.Game;

/// <summary>Brings a dead actor back.</summary>
public sealed class ResurrectionBuff : InstantBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        if (Target is not { } target)
            return;
        // The state changes before the heal. Unlike the other heals this one does not ask for hit
        // points above 0, as its target is dead.
        target.GetState().ChangeState(ACTOR_STATE_TYPE.RESURRECTION, true);
        if (target.GetHp() is { } hp)
            ShowHeal(target, hp, hp.RecoveryHpForPercent(castingGuid, (int)FirstValue));
    }
}

/// <summary>Heals an amount.</summary>
public sealed class HpRecoveryBuff : InstantBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        if (Target is not { } target || target.GetHp() is not { } hp || hp.Hp <= 0)
            return;
        // With a value of 200 and a caster's ability of 1500 ten-thousandths this is 200 + 200 *
        // 1500 / 10000 = 230. What the target's own HP_REGEN yields is worked out from that sum
        // and added on top.
        var amount = AddCasterShare(FirstValue);
        if (target.GetStat() is { } stats)
            amount += GameUtil.CalculatePotionValue(stats.FindStat(STAT_TYPE.HP_REGEN).Value, amount);
        hp.RecoveryHp(castingGuid, amount);
        ShowHeal(target, hp, amount);
    }
}

/// <summary>Heals a share of all hit points.</summary>
public sealed class HpRatioRecoveryBuff : InstantBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        // The heal happens while the arguments are evaluated, so the HUD is told the hit points
        // after it.
        if (Target is { } target && target.GetHp() is { } hp && hp.Hp > 0)
            ShowHeal(target, hp, hp.RecoveryHpForPercent(castingGuid, (int)AddCasterShare(FirstValue)));
    }
}

/// <summary>Jumps back from where the actor looks.</summary>
public sealed class TeleportBuff : InstantBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        if (Target?.GetTransform() is not { } transform)
            return;
        var distance = (int)FirstValue;
        // With a distance of 300, an actor at x 1000 that looks right lands at 700, any other at
        // 1300; the height stays.
        transform.SetPosition(transform.Position + new Point(transform.Direction == DIRECTION_TYPE.RIGHT ? -distance : distance, 0));
    }
}

/// <summary>Takes time from running cooldowns, but leaves a second of each.</summary>
public sealed class CooltimeRecoveryBuff : InstantBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        if (Target?.GetSkillSlot()?.CooldownInfos is not { } cooldowns)
            return;
        var cut = TickController.SecondRatioToTick(AddCasterShare(FirstValue));
        for (var i = 0; i < cooldowns.Count; i++)
        {
            var cooldown = cooldowns[i];
            // Cooldowns with a second or less left are skipped, since the Math.Max below would
            // lengthen them. If a second had 30 ticks, a cut of 90 would turn 100 into 30 and
            // leave 25 as it is.
            if (cooldown.CurrentCooldownTick <= TickController.BaseFPS)
                continue;
            cooldown.CurrentCooldownTick = Math.Max(cooldown.CurrentCooldownTick - cut, TickController.BaseFPS);
            // Stored back by index, so that the cut reaches the list even if the entry read above
            // is a copy.
            cooldowns[i] = cooldown;
        }
    }
}
