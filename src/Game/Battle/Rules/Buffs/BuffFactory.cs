/*
 * Turns a BUFF_TYPE into a pooled buff object with a number of its own. CreateBuffInstance picks
 * the class, takes an instance from the pool and numbers it from one static counter that all
 * callers share. The buff does nothing yet: the caller still has to call its Create, which loads
 * the row and starts the effect. Reset sets the counter back between battles.
 */
namespace Quellmoor.Game;

/// <summary>Makes buffs and numbers them.</summary>
public static class BuffFactory
{
    public const uint DEFAULT_BUFF_GUID = 1000000;

    /// <summary>
    /// The number the next buff gets: after Reset the first is 1000000, the second 1000001. Numbers
    /// repeat after a Reset, and buffs are removed by number, so no buff from before should still
    /// be in use then.
    /// </summary>
    private static uint _buffGuid = DEFAULT_BUFF_GUID;

    /// <summary>Lets a new battle count from the beginning.</summary>
    public static void Reset() => _buffGuid = DEFAULT_BUFF_GUID;

    /// <summary>Makes a buff of that kind; none for kinds that do nothing.</summary>
    public static BaseBuff? CreateBuffInstance(BUFF_TYPE type)
    {
        // A new kind of buff needs its line here, or it ends in the default case and callers get
        // null.
        BaseBuff? buff = type switch
        {
            BUFF_TYPE.RESURRECTION => New<ResurrectionBuff>(),
            BUFF_TYPE.AURA_AREA_EFFECT => New<AuraAreaEffectBuff>(),
            BUFF_TYPE.SUPER_ARMOR => New<SuperArmorBuff>(),
            BUFF_TYPE.ATK_UP => New<AtkUpBuff>(),
            BUFF_TYPE.ATK_DOWN => New<AtkDownBuff>(),
            BUFF_TYPE.DEF_UP => New<DefUpBuff>(),
            BUFF_TYPE.DEF_DOWN => New<DefDownBuff>(),
            BUFF_TYPE.MOVE_SPEED_UP => New<MoveSpeedUpBuff>(),
            BUFF_TYPE.MOVE_SPEED_DOWN => New<MoveSpeedDownBuff>(),
            BUFF_TYPE.CRI_RATE_UP => New<CriRateUpBuff>(),
            BUFF_TYPE.EVADE_RATE_UP => New<EvadeRateUpBuff>(),
            BUFF_TYPE.EVADE_RATIO_DOWN => New<EvadeRatioDownBuff>(),
            BUFF_TYPE.HP_RECOVERY => New<HpRecoveryBuff>(),
            BUFF_TYPE.HP_RATIO_RECOVERY => New<HpRatioRecoveryBuff>(),
            BUFF_TYPE.HP_RGENARATE_UP => New<HpRegenarateUpBuff>(),
            BUFF_TYPE.HP_RGENARATE_RATIO_UP => New<HpRegenarateRatioUpBuff>(),
            BUFF_TYPE.MP_RGENARATE_UP => New<MpRegenarateUpBuff>(),
            BUFF_TYPE.ACCURACY_DOWN => New<AccuracyDownBuff>(),
            BUFF_TYPE.HOLD_MOVE => New<HoldMoveBuff>(),
            BUFF_TYPE.STUN => New<StunBuff>(),
            BUFF_TYPE.TELEPORT => New<TeleportBuff>(),
            BUFF_TYPE.ADD_ABILITY => New<AddAbilityBuff>(),
            BUFF_TYPE.COOLTIME_RECOVERY => New<CooltimeRecoveryBuff>(),
            BUFF_TYPE.ADD_DAMAGE_IMMUNE => New<AddDamageImmuneBuff>(),
            BUFF_TYPE.DAMAGE_RATIO_UP => New<DamageRatioUpBuff>(),
            BUFF_TYPE.CRI_DAMAGE_RATIO_UP => New<CriDamageRatioUpBuff>(),
            BUFF_TYPE.HIDE => New<HideBuff>(),
            BUFF_TYPE.CHANGE_ATTACK => New<ChangeAttackBuff>(),
            BUFF_TYPE.ENCHANT_WEAPON => New<EnchantWeaponBuff>(),
            _ => null,
        };
        // A kind without a class uses up no number. The number is set before Create, which leaves
        // it alone.
        buff?.SetBuffGuid(_buffGuid++);
        return buff;
    }

    /// <summary>
    /// Pooled instances may still hold what their last user left, so a buff has to set its own
    /// fields in Create.
    /// </summary>
    private static T New<T>() where T : BaseBuff, new() => InstancePoolManager.Instance.AddInstance<T>();
}
