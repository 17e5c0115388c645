/*
 * Plays the closing animation and schedules the effect, then ends the area, or returns to idle if
 * UpdateCount is 2 or more.
 */
namespace Quellmoor.Game;

/// <summary>A trap closes; some open again.</summary>
public sealed class AreaEffectDetectActiveState : AreaEffectState
{
    public AreaEffectDetectActiveState() => _order = 5;

    public override void BeginState()
    {
        var ticks = PlayOnceOrWait(Row.active_animation);
        ActiveLater();
        if (Area.UpdateCount < 2)
            End(ticks);
        else
            Idle(ticks);
    }
}
