using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Counts down to a moment by the server's clock, once a second. On a text (with="UiTimer") it writes the time there; without one it
/// only tells who started it.
/// </summary>
public sealed partial class UiTimer : Component
{
    public delegate void FinishDelegate();

    public delegate void PerSecondDelegate(int second);

    private RichText? _lblTime;
    private Func<DateTime, string>? _timeText;
    private string _formatTimer = "";
    private string _endTimeText = "";
    private FinishDelegate? _finishCB;
    private PerSecondDelegate? _perSecondEvent;
    private Routine? _currentTimer;

    public DateTime EndTime { get; private set; }

    public void Set(int seconds, FinishDelegate? finished = null, PerSecondDelegate? perSecondEvnet = null) =>
        Set(TimeManager.Instance.UTCNow.AddSeconds(seconds), finished, perSecondEvnet);

    /// <summary>A hidden timer begins to count when it is seen.</summary>
    public void Set(DateTime endTime, FinishDelegate? finishEvent = null, PerSecondDelegate? perSecondEvnet = null)
    {
        EndTime = endTime;
        _finishCB = finishEvent;
        _perSecondEvent = perSecondEvnet;
        StartTimer();
    }

    /// <summary>{0} stands for the time.</summary>
    public void SetTextFormat(string format) => _formatTimer = format;

    /// <summary>How the way to that moment is written; else in its largest units.</summary>
    public void SetTimeText(Func<DateTime, string> timeText) => _timeText = timeText;

    public void SetEndText(string text) => _endTimeText = text;

    public void Clear()
    {
        _finishCB = null;
        _perSecondEvent = null;
        StopTimer();
    }

    protected override void OnCreated() => _lblTime ??= Owner.Get<RichText>();

    protected override void OnEnabled() => StartTimer();

    protected override void OnDisabled() => StopTimer();

    protected override void OnDestroyed() => Clear();

    private void StartTimer()
    {
        if (!Owner.ActiveInHierarchy)
            return;
        StopTimer();
        _currentTimer = StartRoutine(Tick());
    }

    private void StopTimer()
    {
        StopRoutine(_currentTimer);
        _currentTimer = null;
    }

    private IEnumerator Tick()
    {
        double remaining;
        do
        {
            remaining = Math.Max(0, (EndTime - TimeManager.Instance.UTCNow).TotalSeconds);
            var time = _timeText?.Invoke(EndTime) ?? TimeManager.GetRemainTimeText((float)remaining, "");
            _lblTime?.Text = _formatTimer.Length > 0 ? string.Format(_formatTimer, time) : time;
            _perSecondEvent?.Invoke((int)remaining);
            yield return CoroutineManager.Waitforseconds(1);
        }
        while (remaining > 0);
        _lblTime?.Text = _endTimeText;
        var finished = _finishCB;
        _finishCB = null;
        _perSecondEvent = null;
        _currentTimer = null;
        finished?.Invoke();
    }
}
