namespace Quellmoor.Game;

public static partial class GameUtil
{
    /// <summary>Adds up the abilities for that very target, be they ready or not.</summary>
    public static int GetAbilityParam(AbilityComponent? abilities, ABILITY_TARGET_TYPE targetType, ABILITY_TYPE type, int targetId)
    {
        if (abilities?.FindAbility(targetType, type, targetId) is not { } found)
            return 0;
        var sum = 0;
        foreach (var ability in found)
            sum += ability.ParamValue;
        return sum;
    }

    /// <summary>Draws for a chance in ten-thousandths; what is certain takes no draw.</summary>
    public static bool IsActiveAbilityRatio(int ratio) => ratio >= Ratio || ratio >= Dice.Rules.Next(1, Ratio + 1);

    public static long CalculateSubStatValue(Entity? entity, SUB_STAT_TYPE type)
    {
        if (entity?.GetAbility()?.FindSubStats(type) is not { } found)
            return 0;
        long sum = 0;
        foreach (var subStat in found)
            sum += subStat.ParamValue;
        return sum;
    }

    public static void ActiveTriggerAbility(Entity? entity, ABILITY_ACTIVE_TRIGGER_TYPE trigger, int effectId)
    {
        if (entity is not null)
            GameEventManager.Instance.GetGameEvent<AbilityActiveEvent>()
                .SetEntityGuid(entity.Guid).SetTriggerType(trigger).SetEffectId(effectId).Notify();
    }

    /// <summary>Finds the abilities of whoever made the entity; its own when its maker is gone.</summary>
    public static AbilityComponent? GetMasterAbilityComponent(Entity entity) =>
        (GM.FindEntity(entity.GetInfo().OwnerGuid) ?? entity).GetAbility();

    public static AbilityComponent? GetMasterAbilityComponent(uint guid) =>
        GM.FindEntity(guid) is { } entity ? GetMasterAbilityComponent(entity) : null;
}
