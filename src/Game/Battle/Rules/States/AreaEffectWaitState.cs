/*
 * Holds the area back until its start animation or appear delay has passed, then moves it to idle.
 * With neither, the delay stays 0 and the first update already asks for idle.
 */
namespace Quellmoor.Game;

/// <summary>An area appears before it works.</summary>
public sealed class AreaEffectWaitState : AreaEffectState
{
    /// <summary>Degrees a tick for each point of its row.</summary>
    private const float RoundSpeed = 12 * GameUtil.RatioToValue;

    private int _deltaTick;
    private int _delayTick;

    public AreaEffectWaitState() => _order = 0;

    public override void BeginState()
    {
        _deltaTick = _delayTick = 0;
        if (Row.start_animation.IsValid())
        {
            _delayTick = PlayOnce(Row.start_animation);
        }
        else if (Row.appear_delay_ratio >= 1)
        {
            // A delay of twice GameUtil.Ratio shows the effects at half of it. The float cast
            // below matters: whole-number division would give 0 for such a delay.
            _delayTick = TickController.SecondRatioToTick(Row.appear_delay_ratio);
            // They take as long as the area.
            ShowEffects(Row.appear_effects, (int)((float)GameUtil.Ratio / Row.appear_delay_ratio * GameUtil.Ratio));
        }
    }

    public override void UpdateState()
    {
        if (_deltaTick >= _delayTick)
            Idle(1);
        else
            _deltaTick++;
    }

    public override void EndState()
    {
        // Circling starts only on leaving this state, so the area does not circle while it
        // appears.
        if (Row.move_type == AREA_EFFECT_MOVE_TYPE.ROUND)
            _entity.AddRoundMove().Initialize(
                GameUtil.VectorToAngle(Area.TargetVector), Row.move_param, "center", Row.height_param * RoundSpeed);
    }
}
