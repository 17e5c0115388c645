/*
 * Keeps one event object per type in a dictionary, made on first use. A listener's method is
 * wrapped in a pooled ObserverDelegator and added to the event of its type; the teller fetches
 * that same event, fills it and calls Notify. Unsubscribing finds the wrapper by its method and
 * gives it back to the pool.
 */
namespace Quellmoor.Game;

/// <summary>Where battle and screen tell each other what happens, at once and by kind.</summary>
public sealed partial class GameEventManager : MonoSingleton<GameEventManager>
{
    private readonly Dictionary<Type, IGenericObservable> _gameEventDictionary = [];

    /// <summary>The one object of that kind: set its fields, then let it notify.</summary>
    public T GetGameEvent<T>() where T : GameEvent<T>, new()
    {
        if (_gameEventDictionary.TryGetValue(typeof(T), out var present))
            return (T)present;
        var created = new T();
        _gameEventDictionary.Add(typeof(T), created);
        return created;
    }

    public void AddObserver<T>(NotifyCallback<T>? callback) where T : GameEvent<T>, new() => Subscribe<T>(callback);

    /// <summary>Takes back one subscription, the oldest with that method.</summary>
    public void RemoveObserver<T>(NotifyCallback<T>? callback) where T : GameEvent<T> => Unsubscribe<T>(callback);

    /// <summary>Forgets all subscriptions.</summary>
    public void Clear()
    {
        foreach (var gameEvent in _gameEventDictionary.Values)
            gameEvent.Clear();
        _gameEventDictionary.Clear();
    }

    private static ObserverDelegator<T> CreateObserverDelegate<T>() => InstancePoolManager.Instance.AddInstance<ObserverDelegator<T>>();

    private static void DestroyObserverDelegate<T>(ObserverDelegator<T> observer) => observer.Release();

    private void Subscribe<T>(Delegate? callback) where T : GameEvent<T>, new()
    {
        var gameEvent = GetGameEvent<T>();
        if (callback is null)
            return;
        var observer = CreateObserverDelegate<T>();
        observer.SetDelegate(callback);
        // The event compares wrappers, not methods, so a method subscribed twice is called twice
        // and needs two removals.
        gameEvent.Add(observer);
    }

    private void Unsubscribe<T>(Delegate? callback) where T : GameEvent<T>
    {
        // Looks the event up without making one: for an unused kind or an unknown method nothing
        // changes.
        if (callback is null || FindGameEvent<T>()?.Find(callback) is not ObserverDelegator<T> observer)
            return;
        // Leaves the list before the release, because a wrapper back in the pool may be handed to
        // another subscription.
        FindGameEvent<T>()!.Remove(observer);
        DestroyObserverDelegate(observer);
    }

    private T? FindGameEvent<T>() where T : GameEvent<T> => _gameEventDictionary.GetValueOrDefault(typeof(T)) as T;
}
