namespace Quellmoor.Game;

/// <summary>Takes its object away after a while, such as an effect that has played.</summary>
public sealed class AutoDestroyer : Component
{
    private float _destroyTime = 1;   // in seconds
    private bool _isDestroyWhenDisabled;

    protected override void OnFrame()
    {
        _destroyTime -= Clock.Delta;
        if (_destroyTime <= 0)
            Owner.Destroy();
    }

    protected override void OnDisabled()
    {
        if (_isDestroyWhenDisabled)
            Owner.Destroy();
    }
}
