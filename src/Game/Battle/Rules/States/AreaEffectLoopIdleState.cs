namespace Quellmoor.Game;

/// <summary>An area that works at once, and then again and again.</summary>
public sealed class AreaEffectLoopIdleState : AreaEffectIdleState
{
    private int _eventCount;

    public override void BeginState()
    {
        base.BeginState();
        _eventCount = 0;
        ActiveEffect();
    }

    protected override void ActiveEffect()
    {
        if (Area.UpdateCount < _eventCount)
            return;
        base.ActiveEffect();
        _eventCount++;
    }
}
