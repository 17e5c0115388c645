namespace Quellmoor.Game;

/// <summary>For what a component looks after once a second: the first time at once.</summary>
public struct EverySecond
{
    private float _left;

    /// <summary>Lets a frame pass; whether another second has begun.</summary>
    public bool Elapse()
    {
        _left -= Clock.Delta;
        if (_left > 0)
            return false;
        _left += 1;
        return true;
    }
}
