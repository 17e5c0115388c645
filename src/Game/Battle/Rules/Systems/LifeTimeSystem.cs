/*
 * Counts the ticks of each entity with a LifeTime component and, once its duration is reached,
 * schedules a change to the ending state that suits its kind. Heroes are left alone even when
 * their time is over.
 */
namespace Quellmoor.Game;

/// <summary>Ends whoever or whatever has only a while to live.</summary>
public sealed class LifeTimeSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.LifeTime;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.LifeTime];

    public override void Execute(List<Entity> entities)
    {
        // Both limits matter if the list changes during the loop: newcomers wait for the next
        // pass, and a shorter list is not overrun.
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            UpdateLifeTime(entities[i]);
    }

    /// <summary>Ends whose time is over: asked for again in each tick until it goes.</summary>
    private static void UpdateLifeTime(Entity entity)
    {
        var lifeTime = entity.GetLifeTime()!;
        // Counts before comparing: a duration of 3 passes two ticks and ends in the third. The
        // tick also rises for an entity without a state.
        if (++lifeTime.LifeTick < lifeTime.DurationTick || entity.GetState() is null)
            return;
        // Arms are tried from top to bottom, so heroes are set aside before the range up to
        // ACTOR_MINION. That range rests on the numeric order of ENTITY_TYPE: a value inserted
        // there joins it.
        Action<Entity>? end = entity.GetInfo().EntityType switch
        {
            ENTITY_TYPE.ACTOR_HERO => null,
            ENTITY_TYPE.PROJECTILE => static projectile => projectile.GetState().ChangeState((int)PROJECTILE_STATE_TYPE.DEATH, false),
            ENTITY_TYPE.AREA_EFFECT => static area => area.GetState().ChangeState((int)AREA_EFFECT_STATE_TYPE.END, false),
            <= ENTITY_TYPE.ACTOR_MINION or ENTITY_TYPE.ACTOR_PET => static actor => actor.GetState().ChangeState(ACTOR_STATE_TYPE.DEATH, true),
            _ => null,
        };
        // Waits one tick, so no state changes while Execute walks the list.
        if (end is not null)
            DelayActionManager.Instance.AddDelayAction(end, 1, entity.Guid);
    }
}
