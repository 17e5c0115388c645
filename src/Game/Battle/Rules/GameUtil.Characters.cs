/*
 * Switches the figure of characters already in battle, after a change of orb weapon or costume.
 * Both public entries look up entities in the player and hero contexts of the current world, do
 * nothing without a world, and end in ChangeLook. That swaps the figure first, then the clothes
 * and skills, and last tells the HUD by events, keeping the entity and its guid.
 */
namespace Quellmoor.Game;

/// <summary>Characters that look different from one moment to the next. They stay who and where they are.</summary>
public static partial class GameUtil
{
    /// <summary>Gives the player's own character the look of its orb weapon.</summary>
    public static void RefreshMainCharacter(PlayerStatData account, NetPlayerData player)
    {
        if (GM.GetWorld()?.Contexts is not { } contexts)
            return;
        RefreshMainCharacter(contexts.Player.MainClient, account, player);
        RefreshMainCharacter(contexts.Hero.MainClient, account, player);
    }

    /// <summary>Lets a hero put on another costume, or take it off.</summary>
    public static void RefreshCharacter(int heroIdx, PlayerStatData account, NetPlayerData player)
    {
        if (GM.GetWorld()?.Contexts is not { } contexts)
            return;
        foreach (var fighters in new[] { contexts.Hero.Heros, contexts.Player.Players })
        {
            if (fighters.Find(fighter => fighter.GetInfo().TableId == heroIdx) is { } fighter)
                ChangeLook(fighter, account, player);
        }
    }

    private static void RefreshMainCharacter(Entity? entity, PlayerStatData account, NetPlayerData player)
    {
        // The index is 0 without an orb weapon. An index already shown, or one without a row in
        // the actor table, changes nothing.
        var actorIdx = GetOrbActorIdx(account);
        if (entity is null || entity.GetInfo().AppearanceTableId == actorIdx || TableManager.Instance.ActorTableData.FindData(actorIdx) is null)
            return;
        // Must come before ChangeLook, which finds its row by this very id.
        entity.GetInfo().SetAppearanceTableId(actorIdx);
        ChangeLook(entity, account, player);
    }

    /// <summary>Shows somebody with the figure of its weapon and its clothes.</summary>
    private static void ChangeLook(Entity entity, PlayerStatData account, NetPlayerData player)
    {
        var info = entity.GetInfo();
        if (TableManager.Instance.ActorTableData.FindData(info.AppearanceTableId) is not { } row)
            return;
        var (prefab, portrait) = FighterContext.FindLook(row, info.TableId, account);
        // Without a change of figure, clothes, skills, cooldowns and HUD all stay as they are.
        if (!FighterContext.ChangeFigure(entity, prefab))
            return;
        entity.RemoveVisualCostume();
        account.EquipEntity(entity);
        var (attack, slot) = (entity.GetAttack()!, entity.GetSkillSlot()!);
        // What the slot holds is emptied before ApplyHeroSkillTriggers; afterwards, these lines
        // would wipe out whatever it had put there. Running cooldowns end here too.
        attack.ApplyAttackSkill(account);
        attack.SetDashSkill(null);
        slot.ClearActiveSkills();
        slot.ManualSkill = null;
        slot.CooldownInfos.Clear();
        ApplyHeroSkillTriggers(entity, row, attack, slot, true);

        var isPlayer = info.EntityType == ENTITY_TYPE.ACTOR_PLAYER;
        // Both events carry the same guid, so the old HUD entry has to go before the new one comes
        // with the new portrait.
        GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(entity.Guid).Notify();
        GameEventManager.Instance.GetGameEvent<UiAddHudEvent>()
            .SetGuid(entity.Guid).SetParentGuid(info.ParentGuid).SetPid(player.pid)
            .SetActorType(isPlayer ? ACTOR_TYPE.PLAYER : ACTOR_TYPE.HERO).SetIsPlayer(isPlayer)
            .SetSlotIdx(info.HudSlotIndex).SetPortraitId(portrait).SetName(isPlayer ? player.name : "").Notify();
        GM.GetContexts().VisualEffect.CreateEffectItemEntity(ORB_WEAPON_CHANGE_VISUAL_EFFECT_IDX, entity.Guid, INVALID_POSITION, Ratio);
    }
}
