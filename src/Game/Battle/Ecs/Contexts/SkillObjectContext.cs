namespace Quellmoor.Game;

/// <summary>What projectiles and areas have in common: a skill made them on somebody's behalf.</summary>
public abstract class SkillObjectContext(EcsContexts contexts) : BaseContext(contexts)
{
    protected Entity NewSkillObject(ENTITY_TYPE type, int tableId, string name, Entity parent, int level, uint skillGuid, bool importsAtk)
    {
        var entity = NewEntity(name);
        var info = entity.AddInfo();
        info.SetEntityType(type);
        info.SetTableId(tableId);
        info.SetParentGuid(parent.Guid);
        info.SetOwnerGuid(parent.GetInfo().OwnerGuid);
        info.SetLevel(level);
        info.SetSkillGuid(skillGuid);
        info.SetIsGhost(parent.GetInfo().IsGhost);
        if (importsAtk && GameUtil.GetMasterStatComponent(entity) is { } stats)
            info.SetImportedAtk(GameUtil.GetImportedAtk(stats));
        entity.AddTeam().SetTeam(parent.GetTeam().Team);
        return entity;
    }

    /// <summary>What the abilities of its master make of a size or a time. Projectiles count as areas here.</summary>
    protected static long AddBonus(long value, Entity? master, ABILITY_TYPE type, int idx) =>
        GameUtil.GetAbilityParam(master?.GetAbility(), ABILITY_TARGET_TYPE.AREA_EFFECT, type, idx) is > 0 and var bonus
            ? value * (GameUtil.Ratio + bonus) / GameUtil.Ratio
            : value;

    /// <summary>Finds with what it looks for enemies: its own component, else that of its master.</summary>
    protected static BattleTargetComponent? FindBattleTarget(Entity entity) =>
        entity.GetBattleTarget() ?? GameUtil.FindMasterEntity(entity)?.GetBattleTarget();

    /// <summary>Finds its enemies, the nearest first; none when there are none or it cannot look for them.</summary>
    protected static List<Entity>? FindNearestEnemies(Entity entity) =>
        FindBattleTarget(entity)?.FindNearestBattleTargets(entity.GetTransform().Position, entity.GetTeam().EnemyTeam);

    /// <summary>Finds where a bone is on the field; none when the entity does not have it.</summary>
    protected static Point? FindBonePoint(Entity entity, string boneName) =>
        boneName.IsValid() && entity.GetSpine()?.Skeleton?.FindBone(boneName) is { } bone
            ? SkeletonController.GetBonePoint(entity, bone)
            : null;
}
