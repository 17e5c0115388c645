using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the screen shows above an actor.</summary>
public static partial class GameUtil
{
    private const float HighestHero = 250;
    private const float HighestOther = 500;

    /// <summary>
    /// How high the bar above a fighter lies over his feet, in points. That of a hero lies on a tall hat, not on the face behind it; that
    /// of a giant on his crown, below the band through which heroes rush.
    /// </summary>
    public static float GetHeadHeight(Entity fighter) =>
        Math.Min(fighter.GetSpine()?.Skeleton?.Height ?? 0, IsHero(fighter) ? HighestHero : HighestOther) * fighter.GetTransform().Scale.Y;

    /// <summary>Whether it is a hero; the heroine is one, too.</summary>
    public static bool IsHero(Entity fighter) => fighter.GetInfo().EntityType is ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO;

    /// <summary>Lets its HUD show its hit points.</summary>
    public static void NotifyHp(uint guid, HpComponent hp) =>
        GameEventManager.Instance.GetGameEvent<UiUpdateBattleHudEvent>().SetEntityGuid(guid).SetHp(hp.Hp).SetMaxHp(hp.MaxHp).Notify();

    /// <summary>Shows above it how much it was healed.</summary>
    public static void NotifyHeal(Entity entity, BigInteger amount)
    {
        if (entity.GetRender() is { } render)
            NotifyDamageText(entity, render, amount, DAMAGE_TYPE.HP_RECOVERY);
    }

    public static void NotifyDamageText(Entity entity, RenderComponent render, BigInteger value, DAMAGE_TYPE type) =>
        GameEventManager.Instance.GetGameEvent<UiDamageEvent>()
            .SetDamageValue(value.ToDamagePrice()).SetAmount(value).SetPosition(render.ShownPosition).SetEntityGuid(entity.Guid)
            .SetDamageType(type).SetDirectionType(entity.GetTransform().Direction).SetTeamType(entity.GetTeam().Team).Notify();
}
