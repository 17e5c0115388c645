namespace Quellmoor.Game;

/// <summary>The server's time: changing the clock of the computer changes nothing.</summary>
public sealed class TimeManager : MonoSingleton<TimeManager>
{
    /// <summary>As the server told it last.</summary>
    public DateTime ServerTime { get; private set; }

    /// <summary>Seconds since the start at that moment.</summary>
    public double ServerRealTime { get; private set; }

    public bool IsInitializeServerTime { get; private set; }

    /// <summary>Until the server has told its time, the computer's.</summary>
    public DateTime UTCNow => IsInitializeServerTime ? ServerTime.AddSeconds(Clock.SinceStart - ServerRealTime) : Clock.UtcNow;

    public DateTime UTCToday => UTCNow.Date;

    public DateTime NextDay => UTCToday.AddDays(1);

    public DateTime NextWeek => UTCToday.AddDays(7);

    public TimeSpan RemainTimeOfDay => NextDay - UTCNow;

    public void SetServerTime(DateTime time)
    {
        ServerTime = time.ToUniversalTime();
        ServerRealTime = Clock.SinceStart;
        IsInitializeServerTime = true;
    }
}
