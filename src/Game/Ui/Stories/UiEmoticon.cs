namespace Quellmoor.Game;

/// <summary>What somebody feels, for a moment, above the head. Then it is gone.</summary>
public sealed class UiEmoticon : Component
{
    private float _seconds = 2;

    protected override void OnFrame()
    {
        _seconds -= Clock.Delta;
        if (_seconds <= 0)
            Owner.Destroy();
    }

    /// <summary>Whoever showed it went away, or speaks no more.</summary>
    protected override void OnDisabled() => Owner.Destroy();
}
