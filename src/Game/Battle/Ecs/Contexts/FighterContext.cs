using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What players' characters and heroes have in common: the row of an actor and what their account grew.</summary>
public abstract class FighterContext(EcsContexts contexts) : BaseContext(contexts)
{
    /// <summary>Finds the figure and the portrait: those of a costume, else its own.</summary>
    public static (string Prefab, int Portrait) FindLook(ActorTable.ActorData row, int heroIdx, PlayerStatData statData)
    {
        var costumeIdx = statData.FindHeroEquipData(heroIdx)?.costume_idx ?? 0;
        return TableManager.Instance.CostumeTableData.FindData(costumeIdx) is { } costume
            ? (TableUtil.GetCostumeFigure(costume, row.prefab), costume.idx)
            : (row.prefab, row.portrait_id);
    }

    /// <summary>Shows somebody as another figure, in the midst of the same movement. False when there is no such figure.</summary>
    public static bool ChangeFigure(Entity entity, string prefab)
    {
        if (Spawn(GameObjectPoolIds.Actor, prefab) is not { } figure)
            return false;
        var old = entity.GetRender()!.ThisTransform;
        var skeleton = entity.GetSpine()?.Skeleton;
        var (animation, isLoop) = (skeleton?.GetAnimationName(), skeleton?.IsLoop() == true);
        figure.Transform.Position = old.Position;
        entity.SetName(figure.Name);
        AddRender(entity, figure);
        AddSpine(entity, figure)?.PlayAnimation(animation, isLoop);
        GameObjectPoolManager.Instance.DespawnGameObject(GameObjectPoolIds.Actor, old.Owner);
        var transform = entity.GetTransform();
        transform.IsTranslate = transform.IsRotate = transform.IsScale = true;
        return true;
    }

    /// <summary>Says who it is. A main character has one number, whatever it looks like.</summary>
    protected static InfoComponent AddInfo(
        Entity entity, ENTITY_TYPE type, int heroIdx, int actorId, Point position, int slotIndex, HERO_SPAWN_TYPE spawnType, bool isMain)
    {
        var info = entity.AddInfo();
        info.SetEntityType(type);
        info.SetTableId(heroIdx);
        info.SetLevel(1);
        info.SetInitialPosition(position);
        info.SetHudSlotIndex(slotIndex);
        info.SetIsGhost(spawnType == HERO_SPAWN_TYPE.GHOST);
        info.SetIsMain(isMain);
        info.SetAppearanceTableId(actorId);
        return info;
    }

    protected static TransformComponent AddTransform(Entity entity, ActorTable.ActorData row, Point position, TEAM_TYPE team)
    {
        var transform = entity.AddTransform();
        transform.Initialize(position);
        transform.CenterOffset = new Point(0, row.collider_radius);
        transform.Radius = row.collider_radius;
        transform.Direction = team == TEAM_TYPE.A ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
        transform.IsInterpolate = true;
        transform.Scale = new Vector2(row.scale_ratio * GameUtil.RatioToValue);
        return transform;
    }

    /// <summary>Adds a circle that stands on the ground and stops the targets.</summary>
    protected static void AddBody(
        Box2DComponent box, BODY_TYPE bodyType, FIXTURE_CATEGORY_TYPE category, int radius, ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets) =>
        box.AddCircleCollider(
            bodyType, category, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.HIT, true, targets, radius, 0, radius, false);

    protected static void AddStats(Entity entity, int heroIdx, PlayerStatData statData, HERO_SPAWN_TYPE spawnType)
    {
        var stats = entity.AddStat();
        stats.InitializeActorStats();
        stats.ApplyStatTable(heroIdx, 0, statData.FindHeroBagData(heroIdx)?.level ?? 1);
        statData.EquipEntity(entity);
        stats.ApplyPlayerStats(statData);
        if (spawnType == HERO_SPAWN_TYPE.NORMAL)
            entity.AddStatRegenerate();
        entity.AddHp().SetMaxHp(GameUtil.CalculateMaxHp(stats.Stats) * (spawnType == HERO_SPAWN_TYPE.ARENA ? GameUtil.ARENA_HP_MULTIPLIER : 1));
    }

    /// <summary>Gives it its skills. A ghost only strikes.</summary>
    protected static void AddSkills(
        Entity entity, ActorTable.ActorData row, PlayerStatData statData, HERO_SPAWN_TYPE spawnType, bool isClient)
    {
        var attack = entity.AddAttack();
        attack.ApplyAttackSkill(statData);
        entity.AddAbility().ApplyAbility(statData);
        var slot = entity.AddSkillSlot();
        slot.ClearActiveSkills();
        if (spawnType != HERO_SPAWN_TYPE.GHOST)
            GameUtil.ApplyHeroSkillTriggers(entity, row, attack, slot, isClient);
        entity.AddBuff();
        entity.AddBattleTarget();
    }

    /// <summary>Takes a fighter out of the battle, and its HUD off the screen.</summary>
    protected void DestroyFighter(Entity entity, List<Entity> living)
    {
        GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(entity.Guid).Notify();
        Destroy(entity, living, GameObjectPoolIds.Actor);
    }
}
