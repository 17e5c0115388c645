namespace Quellmoor.Game;

/// <summary>An area works a number of times. Each time its collider is open for one tick, in which it touches all that stand there.</summary>
public class AreaEffectIdleState : AreaEffectState
{
    private int _updateDelayTick;
    private int _deltaTick;
    private int _activeCount;

    public AreaEffectIdleState() => _order = 0;

    public override void BeginState()
    {
        Skeleton?.PlayAnimation(Row.update_animation, Row.update_animation_loop == YES_NO_TYPE.YES);
        _updateDelayTick = TickController.SecondRatioToTick(Row.first_delay_ratio > 0 ? Row.first_delay_ratio : Row.update_delay_ratio);
        _deltaTick = _activeCount = 0;
        ShowEffects(Row.update_effects, GameUtil.Ratio);
    }

    public override void UpdateState()
    {
        if (_updateDelayTick == _deltaTick)
            ActiveEffect();
        _deltaTick++;
    }

    public override void EndState()
    {
        foreach (var effect in Area.UpdateEffectGuids)
            GM.GetContexts().VisualEffect.DestroyVisualEffect(effect);
    }

    /// <summary>Works once and closes again; an area without a count stays open.</summary>
    protected virtual void ActiveEffect()
    {
        if (_entity.GetBox2D() is not { } box)
            return;
        box.SetEnable(true);
        _activeCount++;
        if (Area.ActiveSkill is not null)
            Active(_entity, GameUtil.EmptyGuid);
        if (Area.UpdateCount > 0)
            After(1, static area => (area.GetState().States![(int)AREA_EFFECT_STATE_TYPE.IDLE] as AreaEffectIdleState)?.Close());
    }

    private void Close()
    {
        if (_activeCount < Area.UpdateCount)
        {
            _updateDelayTick = TickController.SecondRatioToTick(Row.update_delay_ratio);
            _deltaTick = 0;
        }
        _entity.GetBox2D()?.SetEnable(false);
    }
}
