namespace Quellmoor.Game;

/// <summary>An alarm that compares a moment with something and tells its observers.</summary>
public abstract class TimeAlarm : IObservable<bool>
{
    private readonly List<IObserver<bool>> _observers = [];

    public virtual bool Add(IObserver<bool> observer)
    {
        if (_observers.Contains(observer))
            return false;
        _observers.Add(observer);
        return true;
    }

    public virtual bool Remove(IObserver<bool> observer) => _observers.Remove(observer);

    public virtual void Notify()
    {
        foreach (var observer in _observers)
            observer.OnValueChange(true);
    }

    public abstract void TimeProcess(DateTime processTime);
}

/// <summary>Rings at every check after its end time.</summary>
public sealed class TimeAlarm_CheckTimeEnd : TimeAlarm
{
    private DateTime _end_time = DateTime.MinValue;

    public void Set(DateTime endTime) => _end_time = endTime;

    public override void TimeProcess(DateTime processTime)
    {
        if (_end_time != DateTime.MinValue && _end_time < processTime)
            Notify();
    }
}

/// <summary>Rings when the day is another one than at the last check, also in an earlier run of the program.</summary>
public sealed class TimeAlarm_DayChange : TimeAlarm
{
    private const string LastJoinDay = "last_join_day";

    public override void TimeProcess(DateTime processTime)
    {
        if (Preferences.Get(LastJoinDay, 0) == processTime.Day)
            return;
        Preferences.Set(LastJoinDay, processTime.Day);
        Notify();
    }
}
