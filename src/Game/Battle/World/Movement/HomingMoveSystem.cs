/*
 * Moves idle area effects one step towards the enemy that ProjectileMoveSystem.FindNearestEnemy
 * returns. The target is sought anew in each run, so an area may change its prey; without one it
 * stays put.
 */
namespace Quellmoor.Game;

/// <summary>Lets areas creep after the nearest enemy.</summary>
public sealed class HomingMoveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.HomingMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.HomingMove];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i].GetState()?.CurrentState == (int)AREA_EFFECT_STATE_TYPE.IDLE && entities[i].GetAreaEffect()?.AreaEffectTableData is { } row
                && ProjectileMoveSystem.FindNearestEnemy(entities[i]) is { } target)
                Move(entities[i].GetTransform(), target.GetTransform().Position, row);
        }
    }

    private static void Move(TransformComponent transform, Point target, AreaEffectTable.AreaEffectData row)
    {
        var way = (target - transform.Position).ToVector2();
        // The slant is taken out of the height only to measure the distance. With a step of 10 and
        // a flat distance of 40, the area covers a quarter of the slanted way.
        var flat = way with { Y = way.Y / Steps.Slant };
        // height_param serves here as the length of one step.
        var length = row.height_param * GameUtil.RatioToValue;
        if (flat.Length() <= length)
            transform.SetPosition(target);
        else
            transform.SetPosition(transform.Position.ToVector2() + way * (length / flat.Length()));
        if (row.apply_direction == YES_NO_TYPE.YES)
            transform.UpdateDirection(way.X);
    }
}
