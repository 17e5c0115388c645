using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Actors take over what their account has become.</summary>
public static partial class GameUtil
{
    /// <summary>Finds the stats of whoever made the entity; its own when its maker is gone.</summary>
    public static StatComponent? GetMasterStatComponent(Entity entity) => (FindMasterEntity(entity) ?? entity).GetStat();

    /// <summary>Lets a player and its heroes grow in the midst of the battle, when the account has grown.</summary>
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
        RefreshSkillLevels(entity);
    }
}
