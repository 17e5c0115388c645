namespace Quellmoor.Game;

/// <summary>The server's time, and timers by it: changing the clock of the computer changes nothing.</summary>
public sealed partial class TimeManager : MonoSingleton<TimeManager>
{
    private const float _updateInterval = 0.5f;
    private const int SecondsPerDay = 86400;
    private const int SecondsPerHour = 3600;
    private const int SecondsPerMinute = 60;

    private readonly Dictionary<long, CheckTimer> _alramTimerInstances = [];
    private readonly Queue<TimerData> _insertTimerQueue = [];
    private readonly Queue<TimerData> _removeTimerQueue = [];
    private float _updateTimer;

    /// <summary>The time that the server has told last.</summary>
    public DateTime ServerTime { get; private set; }

    /// <summary>Seconds since the start at that moment.</summary>
    public double ServerRealTime { get; private set; }

    public bool IsInitializeServerTime { get; private set; }

    /// <summary>The server's time; until it has told that, the computer's.</summary>
    public DateTime UTCNow => IsInitializeServerTime ? ServerTime.AddSeconds(Clock.SinceStart - ServerRealTime) : Clock.UtcNow;

    public DateTime UTCToday => UTCNow.Date;

    public DateTime NextDay => UTCToday.AddDays(1);

    public TimeSpan RemainTimeOfDay => NextDay - UTCNow;

    public void SetServerTime(DateTime time)
    {
        ServerTime = time.Kind == DateTimeKind.Local ? time.ToUniversalTime() : DateTime.SpecifyKind(time, DateTimeKind.Utc);
        ServerRealTime = Clock.SinceStart;
        IsInitializeServerTime = true;
    }

    /// <summary>Calls once, up to half a second after the moment. A moment that has passed never comes.</summary>
    public void AddPassTimeEvent(DateTime targetTime, CheckTimer.OnPassTime ev)
    {
        if (IsInitializeServerTime && !DateUtil.IsPass(targetTime))
            _insertTimerQueue.Enqueue(new TimerData(targetTime, ev));
    }

    public void RemovePassTimeEvent(DateTime targetTime, CheckTimer.OnPassTime ev)
    {
        if (IsInitializeServerTime && _alramTimerInstances.ContainsKey(targetTime.ToUnixTicks()))
            _removeTimerQueue.Enqueue(new TimerData(targetTime, ev));
    }

    /// <summary>Writes a time in the largest unit and the one below it, with something behind.</summary>
    public static string GetRemainTimeText(float time, string remain)
    {
        var seconds = (int)time;
        var (days, hours, minutes) =
            (seconds / SecondsPerDay, seconds % SecondsPerDay / SecondsPerHour, seconds % SecondsPerHour / SecondsPerMinute);
        return seconds switch
        {
            >= SecondsPerDay => $"{days}{StringId.DAY} {hours}{StringId.HOUR} {remain}",
            >= SecondsPerHour => $"{hours}{StringId.HOUR} {minutes}{StringId.MIN} {remain}",
            >= SecondsPerMinute => $"{minutes}{StringId.MIN} {remain}",
            _ => $"{seconds}{StringId.SEC} {remain}",
        };
    }

    protected override void OnFrame()
    {
        if (!IsInitializeServerTime)
            return;
        _updateTimer -= Clock.Delta;
        if (_updateTimer > 0)
            return;
        _updateTimer = _updateInterval;
        OnUpdateTimer();
    }

    /// <summary>Calls back whose time has come. What a callback asks for is looked at the next time.</summary>
    private void OnUpdateTimer()
    {
        while (_insertTimerQueue.TryDequeue(out var added))
        {
            var key = added.EndDate.ToUnixTicks();
            if (!_alramTimerInstances.TryGetValue(key, out var timer))
                _alramTimerInstances[key] = timer = new CheckTimer(added.EndDate);
            timer.AddTimePass(added.Ev);
        }
        while (_removeTimerQueue.TryDequeue(out var removed))
            _alramTimerInstances.GetValueOrDefault(removed.EndDate.ToUnixTicks())?.RemoveTimePass(removed.Ev);
        var now = UTCNow;
        foreach (var (key, timer) in _alramTimerInstances)
        {
            timer.OnTimeProcess(now);
            if (timer.IsRunning)
                continue;
            _alramTimerInstances.Remove(key);
            timer.OnPassTimeEv();
        }
    }

    private readonly record struct TimerData(DateTime EndDate, CheckTimer.OnPassTime Ev);
}

/// <summary>Everybody who waits for one moment.</summary>
public sealed class CheckTimer(DateTime endTime)
{
    /// <summary>Hears that a moment has come, and which.</summary>
    public delegate void OnPassTime(DateTime endTime);

    private readonly List<OnPassTime> _passTimeEv = [];

    /// <summary>Its moment is still to come.</summary>
    public bool IsRunning { get; private set; } = true;

    public void AddTimePass(OnPassTime ev) => _passTimeEv.Add(ev);

    public void RemoveTimePass(OnPassTime ev) => _passTimeEv.Remove(ev);

    public void OnTimeProcess(DateTime currentUtc) => IsRunning &= endTime > currentUtc;

    /// <summary>Calls back in the order in which they asked; one that fails does not keep the others waiting.</summary>
    public void OnPassTimeEv()
    {
        foreach (var ev in _passTimeEv)
        {
            try
            {
                ev(endTime);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
