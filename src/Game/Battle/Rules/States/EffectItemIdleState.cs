namespace Quellmoor.Game;

/// <summary>Something to look at waits for its moment and plays.</summary>
public abstract class EffectItemIdleState : EntityState
{
    private int _deltaTick;
    private int _delayTick;

    public EffectItemIdleState() => _order = 5;

    protected VisualEffectItemTable.VisualEffectItemData Row => _entity.GetInfo().VisualEffectItemData!;

    protected Entity? Parent => GM.FindEntity(_entity.GetInfo().ParentGuid);

    /// <summary>How long it waits, in ten-thousandths of a second.</summary>
    protected virtual int DelayRatio => Row.delay_ratio;

    /// <summary>Picks one of the animations that the row of the effect names.</summary>
    public string GetAnimationName() => Row.animation_names.IsNotEmpty() ? Dice.Views.Pick(Row.animation_names) : "";

    public override void BeginState()
    {
        _delayTick = TickController.SecondRatioToTick(DelayRatio);
        _deltaTick = 0;
        if (_delayTick == 0)
            PlayEffect();
    }

    public override void UpdateState()
    {
        if (++_deltaTick == _delayTick)
            PlayEffect();
    }

    protected abstract void PlayEffect();

    protected void WaitAgain() => _deltaTick = 0;

    protected void End(int ticks) =>
        After(ticks, static effect => effect.GetState().ChangeState((int)VISUAL_EFFECT_STATE_TYPE.END, false));
}
