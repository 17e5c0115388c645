namespace Quellmoor.Game;

/// <summary>What the states of areas have in common.</summary>
public abstract class AreaEffectState : EntityState
{
    protected AreaEffectComponent Area => _entity.GetAreaEffect()!;

    protected AreaEffectTable.AreaEffectData Row => Area.AreaEffectTableData!;

    /// <summary>Lets the area work, on one target or on whoever it touches.</summary>
    protected static void Active(Entity area, uint targetGuid) =>
        GameEventManager.Instance.GetGameEvent<ActiveAreaEffectEvent>().SetEntityGuid(area.Guid).SetTargetGuid(targetGuid).Notify();

    protected void End(int ticks) => After(ticks, static area => area.GetState().ChangeState((int)AREA_EFFECT_STATE_TYPE.END, true));

    protected void Idle(int ticks) => After(ticks, static area => area.GetState().ChangeState((int)AREA_EFFECT_STATE_TYPE.IDLE, true));

    /// <summary>Lets the area work after the usual delay, even if it has gone on to another state by then.</summary>
    protected void ActiveLater() =>
        After(TickController.SecondRatioToTick(Row.update_delay_ratio), static area => Active(area, GameUtil.EmptyGuid));

    /// <summary>Plays an animation and tells in how many ticks it is over; 1 without one.</summary>
    protected int PlayOnceOrWait(string name) => Skeleton?.IsContainAnimation(name) == true ? PlayOnce(name) : 1;

    /// <summary>Shows what belongs to an area; it goes with it.</summary>
    protected void ShowEffects(List<int> effects, int speedRatio)
    {
        if (_entity.GetRender()?.IsHiddenEffect != false)
            return;
        var transform = _entity.GetTransform();
        foreach (var idx in effects)
        {
            if (GM.GetContexts().VisualEffect.CreateEffectItemEntity(idx, _entity.Guid, transform.Position, speedRatio) is not { } effect)
                continue;
            if (effect.GetInfo().VisualEffectItemData!.is_scale == YES_NO_TYPE.YES)
                effect.GetTransform().Scale = transform.Scale;
            effect.GetTransform().ViewOffset = transform.ViewOffset;
            Area.AddUpdateEffect(effect);
        }
    }
}
