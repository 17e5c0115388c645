namespace Quellmoor.Engine;

/// <summary>Takes listeners whose kind is known only at run time.</summary>
internal interface IListenerList
{
    void Add(Delegate listener);
}

/// <summary>What events have in common: listeners from templates and from code, which may come and go while it is raised.</summary>
public abstract class UiListeners<T> : IListenerList where T : Delegate
{
    // Replaced as a whole: whoever is raising the event goes on with those that it began with.
    private protected T[] Listeners { get; private set; } = [];

    public void Add(T listener) => Listeners = [.. Listeners, listener];

    void IListenerList.Add(Delegate listener) => Add((T)listener);

    public void Remove(T listener)
    {
        var place = Array.IndexOf(Listeners, listener);
        if (place >= 0)
            Listeners = [.. Listeners[..place], .. Listeners[(place + 1)..]];
    }

    /// <summary>Takes off all listeners, those from the template too.</summary>
    public void Clear() => Listeners = [];
}

/// <summary>An event that says only that it happened. An exception in one listener does not keep it from the others.</summary>
public class UiEvent : UiListeners<Action>
{
    public void Invoke()
    {
        foreach (var listener in Listeners)
            Guard.Run(listener);
    }
}

/// <summary>An event with a value, such as the new state of a switch.</summary>
public class UiEvent<T> : UiListeners<Action<T>>
{
    public void Invoke(T value)
    {
        foreach (var listener in Listeners)
            Guard.Run((listener, value), static call => call.listener(call.value));
    }
}
