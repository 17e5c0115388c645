/*
 * Plays the finish animation, if there is one, and destroys the area when its ticks are over.
 */
namespace Quellmoor.Game;

/// <summary>An area is over.</summary>
public sealed class AreaEffectEndState : AreaEffectState
{
    public AreaEffectEndState() => _order = 0;

    public override void BeginState() => AreaEffectContext.DelayDestroyAreaEffect(_entity, PlayOnceOrWait(Row.finish_animation));
}
