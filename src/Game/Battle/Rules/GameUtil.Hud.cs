using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the screen shows above an actor.</summary>
public static partial class GameUtil
{
    /// <summary>Its HUD is to show its hit points.</summary>
    public static void NotifyHp(uint guid, HpComponent hp) =>
        GameEventManager.Instance.GetGameEvent<UiUpdateBattleHudEvent>().SetEntityGuid(guid).SetHp(hp.Hp).SetMaxHp(hp.MaxHp).Notify();

    /// <summary>A number above it tells how much it was healed.</summary>
    public static void NotifyHeal(Entity entity, BigInteger amount)
    {
        if (entity.GetRender() is { } render)
            NotifyDamageText(entity, render, amount, DAMAGE_TYPE.HP_RECOVERY);
    }

    public static void NotifyDamageText(Entity entity, RenderComponent render, BigInteger value, DAMAGE_TYPE type) =>
        GameEventManager.Instance.GetGameEvent<UiDamageEvent>()
            .SetDamageValue(value.ToDamagePrice()).SetPosition(render.ThisTransform.Position).SetEntityGuid(entity.Guid)
            .SetDamageType(type).SetDirectionType(entity.GetTransform().Direction).SetTeamType(entity.GetTeam().Team).Notify();
}
