/*
 * Spreads one effect over several areas in space and time. CreateAreaEffects fixes what is common
 * to them in a Batch, then makes each area at once or hands it to DelayActionManager. Both ways
 * end in CreateLoopAreaEffect, which works out place and direction from the index and calls
 * CreateAreaEffect of the same class. Target position and vector are those of the cast, while the
 * parent's place and facing are read when the area is made.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Several areas of one effect, and where each of them lies.</summary>
public sealed partial class AreaEffectContext
{
    private const float FirstAngle = 90;
    private const float FullTurn = 360;

    /// <summary>How far from somebody without enemies a searching area may lie, in points.</summary>
    private const int LostDistance = 500;

    public void CreateAreaEffects(
        int areaEffectId, uint parentGuid, uint targetGuid, Point targetPosition, EffectTable.EffectData effectData, int level,
        uint skillGuid, int loopCount)
    {
        if (TableManager.Instance.AreaEffectTableData.FindData(areaEffectId) is not { } row)
            return;
        var targetVector = GM.FindEntity(parentGuid)?.GetAttack()?.AttackVector ?? Vector2.Zero;
        // One angle is drawn for the whole batch, so the areas stay evenly spaced however the ring
        // is turned.
        var angle = 0f;
        if (effectData.active_type is EFFECT_ACTIVE_TYPE.EVEN or EFFECT_ACTIVE_TYPE.EVEN_REVERSE)
            angle = effectData.active_option_type == EFFECT_ACTIVE_OPTION_TYPE.RANDOM ? Dice.Rules.Next(0, FullTurn) : FirstAngle;
        var batch = new Batch(row, effectData, parentGuid, targetGuid, targetPosition, targetVector, level, skillGuid, loopCount, angle);
        try
        {
            for (var i = 0; i < loopCount; i++)
            {
                // The wait grows with the index, and index 0 multiplies to none; whatever comes to
                // less than one tick is created within this loop.
                var delay = TickController.SecondRatioToTick(i * effectData.loop_delay_ratio);
                if (delay < 1)
                    CreateLoopAreaEffect(batch, i);
                else
                    CreateLater(batch, i, delay);
            }
        }
        catch (Exception exception)
        {
            // The skill has other effects.
            Log.Error($"CreateAreaEffects.CreateLoopAreaEffect() {exception.Message}");
        }
    }

    /// <summary>
    /// The index is a parameter so that the lambda keeps its own; one capturing the loop variable
    /// would see the value it has after the loop.
    /// </summary>
    private void CreateLater(Batch batch, int index, int delay) =>
        DelayActionManager.Instance.AddDelayAction(() => CreateLoopAreaEffect(batch, index), delay, batch.ParentGuid);

    private void CreateLoopAreaEffect(Batch batch, int index)
    {
        // The parent may have gone during the delay, and then the area is dropped.
        if (GM.FindEntity(batch.ParentGuid) is not { } parent)
            return;
        var row = batch.Row;
        var count = batch.Count;
        // A bone at exactly zero counts as not found and gives way to the parent's centre.
        var start = FindBonePoint(parent, row.parent_bone) is { } bonePoint && bonePoint != Point.Zero
            ? bonePoint
            : parent.GetTransform().CenterPosition;
        var vector = batch.TargetVector;
        switch (batch.Effect.active_type)
        {
            case EFFECT_ACTIVE_TYPE.TARGET:
                start = batch.TargetPosition;
                break;
            case EFFECT_ACTIVE_TYPE.EVEN:
                // Four areas from 90 degrees point to 90, 180, 270 and 360; the vector, scaled by
                // move_param, is both the offset from the start and the direction handed on.
                vector = GameUtil.AngleToVector(FullTurn / count * index + batch.Angle) * row.move_param;
                start += vector.ToInt();
                break;
            case EFFECT_ACTIVE_TYPE.OFFSET:
                // With a height_param of 40, three areas lie at 40, 0 and -40 and four at 60, 20,
                // -20 and -60, centred on the start either way.
                var ahead = parent.GetTransform().Direction == DIRECTION_TYPE.RIGHT ? row.move_param : -row.move_param;
                // In a column, the first at its top.
                var up = count % 2 != 0
                    ? row.height_param * (count - 1) / 2 - index * row.height_param
                    : (count / 2 - index - 1) * row.height_param + row.height_param / 2;
                start += new Point(ahead, up);
                break;
            case EFFECT_ACTIVE_TYPE.REVERSE:
                vector = index % 2 != 0 ? -vector : vector;
                break;
            case EFFECT_ACTIVE_TYPE.SEARCH:
                start = Search(parent, start, batch.Effect.active_option_type == EFFECT_ACTIVE_OPTION_TYPE.RANDOM);
                break;
        }
        CreateAreaEffect(
            row.idx, batch.ParentGuid, batch.TargetGuid, start, batch.TargetPosition, vector, batch.Level, batch.SkillGuid);
    }

    /// <summary>Finds where the nearest enemy stands, or one of the nearer half.</summary>
    private static Point Search(Entity parent, Point start, bool isRandom)
    {
        // With one enemy, half the count is zero, so the draw is skipped and the first is taken;
        // six enemies give a bound of 3.
        if (FindNearestEnemies(parent) is { Count: > 0 } enemies)
            return enemies[isRandom && enemies.Count > 1 ? Dice.Rules.Next(0, enemies.Count / 2) : 0].GetTransform().Position;
        return isRandom && FindBattleTarget(parent) is not null ? start + new Point(DrawSigned(), DrawSigned()) : start;

        static int DrawSigned()
        {
            var distance = Dice.Rules.Next(0, LostDistance);
            return Dice.Rules.Next(0, 2) == 1 ? -distance : distance;
        }
    }

    /// <summary>All areas of one effect.</summary>
    private sealed record Batch(
        AreaEffectTable.AreaEffectData Row, EffectTable.EffectData Effect, uint ParentGuid, uint TargetGuid, Point TargetPosition,
        Vector2 TargetVector, int Level, uint SkillGuid, int Count, float Angle);
}
