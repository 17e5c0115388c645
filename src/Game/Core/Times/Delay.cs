namespace Quellmoor.Game;

/// <summary>Seconds that a component waits. They pass only while somebody lets them: with its frames.</summary>
public struct Delay
{
    private float _seconds;

    public readonly bool IsRunning => _seconds > 0;

    /// <param name="seconds">0 ends it without <see cref="Elapse"/> telling.</param>
    public void Start(float seconds) => _seconds = seconds;

    /// <summary>Lets a frame pass; whether it was the last one.</summary>
    public bool Elapse()
    {
        if (_seconds <= 0)
            return false;
        _seconds -= Clock.Delta;
        return _seconds <= 0;
    }
}
