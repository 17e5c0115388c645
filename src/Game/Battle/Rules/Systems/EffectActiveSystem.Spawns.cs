/*
 * Brings actors, projectiles and area effects into the battle for one effect row. Spawn settles
 * the target position and the count, then reads the first effect parameter: its type selects what
 * appears and its value is the table index. Actors are created and placed here one at a time,
 * while projectiles and area effects go to their contexts together with the count. Random places
 * come from Dice.Rules, so another number or order of draws changes what later draws from it
 * yield.
 */
using System.Numerics;

namespace Quellmoor.Game;

public sealed partial class EffectActiveSystem
{
    /// <summary>
    /// Bounds the distance on each axis separately, so monsters land in a square around the
    /// attacker and not in a circle.
    /// </summary>
    private const int MonsterSpread = 200;
    /// <summary>
    /// Serves three placements of minions: bound of the random offset, radius of the even ring and
    /// shift to the left for OFFSET. Changing it moves all three.
    /// </summary>
    private const int MinionSpread = 400;

    private static void Spawn(
        EffectTable.EffectData row, uint attackerGuid, uint damagedGuid, Point targetPosition, int level, uint skillGuid)
    {
        // A missing position is replaced by that of the damaged entity. If that entity is gone
        // too, the invalid marker is passed on, and FindMinionPlace falls back to the attacker's
        // position.
        if (targetPosition == GameUtil.INVALID_POSITION && GM.FindEntity(damagedGuid) is { } damaged)
            targetPosition = damaged.GetTransform().Position;
        var idx = (int)row.effect_param[0].ParamValue;
        // The row's own count plus what abilities add to it. At zero or below, the loop for actors
        // does not run.
        var count = GetLoopCount(row, attackerGuid);
        switch (row.effect_param[0].Type)
        {
            case EFFECT_PARAM_TYPE.ACTOR:
                SpawnActor(row, idx, attackerGuid, targetPosition, level, skillGuid, count);
                break;
            case EFFECT_PARAM_TYPE.PROJECTILE:
                SpawnProjectile(row, idx, attackerGuid, damagedGuid, targetPosition, level, skillGuid, count);
                break;
            case EFFECT_PARAM_TYPE.AREA_EFFECT:
                GM.GetContexts().AreaEffect.CreateAreaEffects(
                    idx, attackerGuid, damagedGuid, targetPosition, row, level, skillGuid, count);
                break;
        }
    }

    private static void SpawnActor(
        EffectTable.EffectData row, int idx, uint attackerGuid, Point targetPosition, int level, uint skillGuid, int count)
    {
        var contexts = GM.GetContexts();
        // An index without a row leaves the type null, which creates nothing and ends the loop in
        // its first pass.
        var type = TableManager.Instance.ActorTableData.FindData(idx)?.actor_type;
        for (var i = 0; i < count; i++)
        {
            var actor = type switch
            {
                ACTOR_TYPE.MONSTER => contexts.Monster.CreateMonster(idx, 0, level, attackerGuid, skillGuid),
                ACTOR_TYPE.MINION or ACTOR_TYPE.TURRET => contexts.Minion.CreateMinion(idx, 0, level, attackerGuid, skillGuid),
                _ => null,
            };
            // Either miss ends the whole loop: the type is the same in each pass, and without the
            // attacker there is no position to measure from.
            if (actor is null || GM.FindEntity(attackerGuid) is not { } attacker)
                return;
            var position = attacker.GetTransform().Position;
            // Monsters ignore both the target position and the active type of the row; only
            // minions and turrets follow them.
            var place = type == ACTOR_TYPE.MONSTER
                ? position + DrawOffset(MonsterSpread)
                : FindMinionPlace(row, position, targetPosition, count, i);
            // The ground is less high than they spread.
            actor.GetTransform().SetPosition(GameUtil.CollectStagePosition(position, place - position));
        }
    }

    /// <summary>
    /// Returns an absolute place, from which the caller subtracts the attacker's position again.
    /// Index and count matter only for EVEN.
    /// </summary>
    private static Point FindMinionPlace(EffectTable.EffectData row, Point position, Point targetPosition, int count, int index)
    {
        // Drawn for every minion, whether its place depends on it or not.
        var offset = DrawOffset(MinionSpread);
        switch (row.active_type)
        {
            case EFFECT_ACTIVE_TYPE.OFFSET:
                var place = targetPosition == GameUtil.INVALID_POSITION ? position : targetPosition;
                if (row.active_option_type != EFFECT_ACTIVE_OPTION_TYPE.RANDOM)
                    return place + new Point(-MinionSpread, 0);
                // The middle lies 400 to the left of the place. A way of (1, 0) ends 200 to its
                // left, (-1, 0) 600, and (0, 1) 400 to the left and 100 along Y.
                var way = GameUtil.AngleToVector(Dice.Rules.Next(0f, 360f));
                return place + new Vector2(way.X * 200 - MinionSpread, way.Y * 100).ToInt();
            case EFFECT_ACTIVE_TYPE.EVEN:
                // Four minions get the angles 0, 90, 180 and 270. The count is at least 1 here, as
                // the caller's loop would not run otherwise.
                var even = GameUtil.AngleToVector(360f / count * index) * MinionSpread;
                return position + new Vector2(even.X, even.Y * GameUtil.IsomatricAngle).ToInt();
            default:
                return position + offset;
        }
    }

    /// <summary>Draws how far aside something appears: for each direction the distance, then its sign.</summary>
    private static Point DrawOffset(int spread)
    {
        // Arguments are evaluated from left to right, so X takes its two draws before Y.
        return new Point(DrawSigned(), DrawSigned());

        int DrawSigned()
        {
            var distance = Dice.Rules.Next(0, spread);
            // The sign is drawn even for a distance of 0. A distance of 120 becomes 120 on a 1 and
            // -120 on a 0.
            return Dice.Rules.Next(0, 2) == 1 ? distance : -distance;
        }
    }

    /// <summary>
    /// The active type picks the pattern of flight, and a type without a case creates nothing.
    /// Count and delay go along unchanged, so the repetition is left to the projectile context.
    /// </summary>
    private static void SpawnProjectile(
        EffectTable.EffectData row, int idx, uint attackerGuid, uint damagedGuid, Point targetPosition, int level, uint skillGuid,
        int count)
    {
        var projectiles = GM.GetContexts().Projectile;
        var delay = row.loop_delay_ratio;
        var option = row.active_option_type;
        switch (row.active_type)
        {
            case EFFECT_ACTIVE_TYPE.NONE:
                projectiles.CreateProjectiles(
                    idx, attackerGuid, damagedGuid, targetPosition, level, skillGuid, count, delay, option);
                break;
            case EFFECT_ACTIVE_TYPE.TARGET:
                projectiles.CreateTargetProjectiles(
                    idx, attackerGuid, damagedGuid, targetPosition, level, skillGuid, count, delay, option);
                break;
            // Both directions share one method; the last argument is true only for EVEN_REVERSE.
            case EFFECT_ACTIVE_TYPE.EVEN or EFFECT_ACTIVE_TYPE.EVEN_REVERSE:
                projectiles.CreateEvenProjectiles(
                    idx, attackerGuid, damagedGuid, targetPosition, level, skillGuid, count, delay, option,
                    row.active_type == EFFECT_ACTIVE_TYPE.EVEN_REVERSE);
                break;
            case EFFECT_ACTIVE_TYPE.OFFSET:
                projectiles.CreateOffsetProjectiles(
                    idx, attackerGuid, damagedGuid, targetPosition, level, skillGuid, count, delay, option);
                break;
        }
    }
}
