namespace Quellmoor.Game;

public delegate void NotifyCallback();

public delegate void NotifyCallback<in T>(T gameEvent);

/// <summary>One subscription: the method to call when something happens.</summary>
public sealed class ObserverDelegator<T> : IObserver<T>, IGenericObserver, IPoolInstance
{
    private Delegate? _callback;

    public void SetDelegate(Delegate callback) => _callback = callback;

    /// <summary>Gives it back to the pool; nothing is called any more.</summary>
    public void Release()
    {
        _callback = null;
        InstancePoolManager.Instance.RemoveInstance(this);
    }

    /// <summary>Whether it calls the same method of the same object.</summary>
    public bool ContainsDelegate(Delegate callback) => callback.Equals(_callback);

    public void OnValueChange(T gameEvent)
    {
        if (_callback is NotifyCallback<T> withEvent)
            withEvent(gameEvent);
        else
            (_callback as NotifyCallback)?.Invoke();
    }
}
