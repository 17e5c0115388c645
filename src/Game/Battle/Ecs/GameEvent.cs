namespace Quellmoor.Game;

/// <summary>Something that happens and can be told, whatever it is.</summary>
public interface IGenericObservable
{
    /// <summary>Forgets all who listen.</summary>
    void Clear();
}

/// <summary>Somebody who wants to be told of something.</summary>
public interface IGenericObserver;

/// <summary>
/// One kind of news. There is one object of each kind, used for every telling: what its teller does not set still holds the value
/// of the last time, and nobody may keep it.
/// </summary>
public abstract class GameEvent<T> : IObservable<T>, IGenericObservable where T : GameEvent<T>
{
    private readonly List<IObserver<T>> _observers = [];

    public virtual bool Add(IObserver<T> observer)
    {
        if (_observers.Contains(observer))
            return false;
        _observers.Add(observer);
        return true;
    }

    public virtual bool Remove(IObserver<T> observer) => _observers.Remove(observer);

    /// <summary>Finds the oldest subscription with that method.</summary>
    public virtual IObserver<T>? Find(Delegate callback)
    {
        foreach (var observer in _observers)
        {
            if (observer is ObserverDelegator<T> delegator && delegator.ContainsDelegate(callback))
                return observer;
        }
        return null;
    }

    /// <summary>
    /// Tells everybody at once, in the order of their coming. Whoever comes meanwhile is told too; whoever leaves makes the next one
    /// miss this telling.
    /// </summary>
    public virtual void Notify()
    {
        for (var i = 0; i < _observers.Count; i++)
            _observers[i].OnValueChange((T)this);
    }

    public virtual void Clear()
    {
        foreach (var observer in _observers)
            (observer as ObserverDelegator<T>)?.Release();
        _observers.Clear();
    }

    /// <summary>Lets the setters of an event follow each other.</summary>
    protected T Set<TValue>(ref TValue field, TValue value)
    {
        field = value;
        return (T)this;
    }
}
