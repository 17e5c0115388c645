namespace Quellmoor.Engine;

/// <summary>Listeners from templates and from code. They may come and go while it is raised.</summary>
public class UiEvent<T>
{
    private Action<T>[] listeners = [];

    public void Add(Action<T> listener) => listeners = [.. listeners, listener];

    public void Remove(Action<T> listener)
    {
        var place = Array.IndexOf(listeners, listener);
        if (place >= 0)
            listeners = [.. listeners[..place], .. listeners[(place + 1)..]];
    }

    public void Clear() => listeners = [];

    /// <summary>One listener's exception does not keep the event from the others.</summary>
    public void Invoke(T value)
    {
        foreach (var listener in listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}

/// <summary>An event that says only that it happened.</summary>
public sealed class UiEvent : UiEvent<UiEvent.Nothing>
{
    /// <summary>Carries no value.</summary>
    public readonly record struct Nothing;

    private readonly Dictionary<Action, Action<Nothing>> wrapped = [];

    public void Add(Action listener) => Add(wrapped[listener] = _ => listener());

    public void Remove(Action listener)
    {
        if (wrapped.Remove(listener, out var inner))
            Remove(inner);
    }

    public void Invoke() => Invoke(default);
}
