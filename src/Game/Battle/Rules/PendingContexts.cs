using System.Numerics;

namespace Quellmoor.Game;

internal static class PendingContexts
{
    public static Entity? CreateEffectItemEntity(this VisualEffectContext context, int idx, uint ownerGuid, Point position, int speedRatio) => null;

    public static void CreateAreaEffects(this AreaEffectContext context, int areaEffectId, uint parentGuid, uint targetGuid, Point targetPosition, EffectTable.EffectData effectData, int level, uint skillGuid, int loopCount) { }

    public static Entity? CreateAreaEffect(this AreaEffectContext context, int areaEffectId, uint parentGuid, uint targetGuid, Point startPosition, Point targetPosition, Vector2 targetVector, int level, uint skillGuid) => null;

    public static void CreateProjectiles(this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) { }

    public static void CreateTargetProjectiles(this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) { }

    public static void CreateOffsetProjectiles(this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) { }

    public static void CreateEvenProjectiles(this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level, uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType, bool isReverse) { }

    public static Entity? CreateMonster(this MonsterContext context, int actorId, int status, int level, uint parentGuid, uint skillGuid) => null;

    public static Entity? CreateMinion(this MinionContext context, int actorId, int status, int level, uint parentGuid, uint skillGuid) => null;
}
