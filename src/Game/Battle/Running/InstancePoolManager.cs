namespace Quellmoor.Game;

/// <summary>An object that is used again instead of being made anew.</summary>
public interface IPoolInstance;

/// <summary>A pooled object that resets itself when it is handed out again.</summary>
public abstract class ReusePoolInstance : IPoolInstance
{
    public abstract void Reuse();
}

/// <summary>
/// Hands out short-lived plain objects and takes them back; what was given back longest ago comes out first.
/// What is still handed out is counted, which shows every leak. Rules of the small server count with such objects too, and in tests and
/// samples it works beside the game.
/// </summary>
public sealed partial class InstancePoolManager
{
    private readonly Lock _gate = new();
    private readonly Dictionary<Type, HashSet<IPoolInstance>> _usedPools = [];
    private readonly Dictionary<Type, Queue<IPoolInstance>> _emptyPools = [];

    public static InstancePoolManager Instance { get; } = new();

    /// <summary>All objects handed out and not yet returned.</summary>
    public int UsedCount => _usedPools.Values.Sum(pool => pool.Count);

    /// <summary>All objects handed out but those of one kind, whatever their class.</summary>
    public int CountUsedExcept<T>() => _usedPools.Sum(static pool => pool.Key.IsAssignableTo(typeof(T)) ? 0 : pool.Value.Count);

    public T AddInstance<T>() where T : IPoolInstance, new()
    {
        using var _ = _gate.EnterScope();
        if (!_emptyPools.TryGetValue(typeof(T), out var empty))
        {
            _emptyPools[typeof(T)] = empty = [];
            _usedPools[typeof(T)] = new HashSet<IPoolInstance>(ReferenceEqualityComparer.Instance);
        }
        if (!empty.TryDequeue(out var instance))
            instance = new T();
        else if (instance is ReusePoolInstance reused)
            reused.Reuse();
        _usedPools[typeof(T)].Add(instance);
        return (T)instance;
    }

    /// <summary>Takes an object back. One that is not handed out is refused: it would come out twice.</summary>
    public void RemoveInstance(IPoolInstance? instance)
    {
        if (instance is not null && !TryRemoveInstance(instance))
            Log.Error($"{instance.GetType().Name} was returned to the pool twice");
    }

    /// <summary>Takes an object back; false for one that never came from here.</summary>
    public bool TryRemoveInstance(IPoolInstance instance)
    {
        using var _ = _gate.EnterScope();
        if (!_usedPools.TryGetValue(instance.GetType(), out var used) || !used.Remove(instance))
            return false;
        _emptyPools[instance.GetType()].Enqueue(instance);
        return true;
    }

    /// <summary>Lets go of the free objects; those handed out can still be returned.</summary>
    public void SafeClear(bool removeEmptyPools)
    {
        using var _ = _gate.EnterScope();
        foreach (var (type, empty) in _emptyPools)
        {
            empty.Clear();
            if (!removeEmptyPools || _usedPools[type].Count > 0)
                continue;
            _emptyPools.Remove(type);
            _usedPools.Remove(type);
        }
    }
}
