using System.Text;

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
/// What is still handed out is counted, which shows every leak.
/// </summary>
public sealed class InstancePoolManager
{
    private readonly Dictionary<Type, HashSet<IPoolInstance>> _usedPools = [];
    private readonly Dictionary<Type, Queue<IPoolInstance>> _emptyPools = [];

    public static InstancePoolManager Instance { get; } = new();

    /// <summary>All objects handed out and not yet returned.</summary>
    public int UsedCount => _usedPools.Values.Sum(pool => pool.Count);

    public T AddInstance<T>() where T : IPoolInstance, new()
    {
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

    /// <summary>An object that is not handed out is not taken: it would come out twice.</summary>
    public void RemoveInstance(IPoolInstance? instance)
    {
        if (instance is null)
            return;
        var type = instance.GetType();
        if (_usedPools.TryGetValue(type, out var used) && used.Remove(instance))
            _emptyPools[type].Enqueue(instance);
        else
            Log.Error($"{type.Name} was returned to the pool twice");
    }

    /// <summary>Lets go of the free objects; those handed out can still be returned.</summary>
    public void SafeClear(bool removeEmptyPools)
    {
        foreach (var (type, empty) in _emptyPools)
        {
            empty.Clear();
            if (!removeEmptyPools || _usedPools[type].Count > 0)
                continue;
            _emptyPools.Remove(type);
            _usedPools.Remove(type);
        }
    }

    public void Destroy()
    {
        _usedPools.Clear();
        _emptyPools.Clear();
    }

    public void ShowLog()
    {
        Log.Info(Report("used", _usedPools.Select(pool => (pool.Key, pool.Value.Count))));
        Log.Info(Report("empty", _emptyPools.Select(pool => (pool.Key, pool.Value.Count))));
    }

    private static string Report(string kind, IEnumerable<(Type Type, int Count)> pools)
    {
        var lines = pools.ToList();
        var text = new StringBuilder($"InstancePoolManager {kind} count : {lines.Count}\n");
        foreach (var (type, count) in lines)
            text.Append($"{type.Name} : {count}\n");
        return text.Append($"TOTAL COUNT: {lines.Sum(line => line.Count)}").ToString();
    }
}
