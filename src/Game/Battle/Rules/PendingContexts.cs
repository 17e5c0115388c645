/*
 * Answers calls that would create area effects or projectiles on contexts that have no such
 * method: each extension method passes its context to Missing, which logs an error, and nothing is
 * created. The ids, targets, levels and counts handed in are ignored. C# prefers an instance
 * method to an extension method wherever its parameters fit, so a context takes over such a call
 * without a change at the caller.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// What effects ask of contexts that cannot create anything yet. A context's own method of the same form takes the place of the one
/// here; delete this file once all have theirs.
/// </summary>
internal static class PendingContexts
{
    public static void CreateAreaEffects(
        this AreaEffectContext context, int areaEffectId, uint parentGuid, uint targetGuid, Point targetPosition,
        EffectTable.EffectData effectData, int level, uint skillGuid, int loopCount) => Missing(context);

    /// <summary>
    /// The one method here that gives its caller a result. It is null, so the caller must cope with
    /// an area effect that was not made.
    /// </summary>
    public static Entity? CreateAreaEffect(
        this AreaEffectContext context, int areaEffectId, uint parentGuid, uint targetGuid, Point startPosition, Point targetPosition,
        Vector2 targetVector, int level, uint skillGuid) => Missing(context);

    public static void CreateProjectiles(
        this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level,
        uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) => Missing(context);

    public static void CreateTargetProjectiles(
        this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level,
        uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) => Missing(context);

    public static void CreateOffsetProjectiles(
        this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level,
        uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType) => Missing(context);

    public static void CreateEvenProjectiles(
        this ProjectileContext context, int projectileId, uint parentGuid, uint targetGuid, Point targetPosition, int level,
        uint skillGuid, int count, int delayRatio, EFFECT_ACTIVE_OPTION_TYPE optionType, bool isReverse) => Missing(context);

    /// <summary>
    /// The log names the runtime type, so the context must not be null. The void methods drop the
    /// returned null.
    /// </summary>
    private static Entity? Missing(BaseContext context)
    {
        Log.Error($"{context.GetType().Name} cannot create anything yet");
        return null;
    }
}
