/*
 * Keeps the clock for curve motions: a play flag, and a time that OnFrame advances only while the
 * flag is set. The derived movers call the base OnFrame first and then sample their curves at that
 * time. Stop leaves the time alone, so Play resumes and Replay restarts.
 */
namespace Quellmoor.Game;

/// <summary>Plays something along curves that its template draws.</summary>
public abstract partial class BaseCurveTimer : Component
{
    protected bool _autoPlay;
    protected bool _autoRewind;
    protected bool _isPlay;
    protected float _playTime;

    /// <summary>Goes on from where it stopped.</summary>
    public virtual void Play() => _isPlay = true;

    public void Replay()
    {
        _playTime = 0;
        Play();
    }

    public void Stop() => _isPlay = false;

    protected override void OnStarted()
    {
        if (_autoPlay)
            Play();
    }

    protected override void OnEnabled()
    {
        if (_autoRewind)
            Replay();
    }

    protected override void OnFrame()
    {
        if (_isPlay)
            _playTime += Clock.Delta;
    }
}
