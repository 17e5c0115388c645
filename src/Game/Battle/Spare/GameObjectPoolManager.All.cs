using System.Numerics;

namespace Quellmoor.Game;

/// <summary>For whoever doesn't know the kind of a thing, or means all of them.</summary>
public sealed partial class GameObjectPoolManager
{
    /// <summary>Nothing has been spawned yet.</summary>
    public bool IsNullDynamicPool() => Array.TrueForAll(_pools, static pool => pool is null);

    public bool IsNullDynamicPool(GameObjectPoolIds id) => _pools[(int)id] is null;

    /// <summary>From the first pool that has it.</summary>
    public SceneObject? SpawnGameObject(string prefabName, Vector3 position)
    {
        foreach (var pool in _pools)
        {
            if (pool?.Spawn(prefabName, position) is { } instance)
                return instance;
        }
        return null;
    }

    public void DespawnGameObject(SceneObject instance)
    {
        foreach (var pool in _pools)
            pool?.Despawn(instance);
    }

    /// <summary>Everything in use waits for another use.</summary>
    public void Clear()
    {
        foreach (var pool in _pools)
            pool?.DespawnAll();
    }

    /// <summary>How much of each kind is in use.</summary>
    public void CheckLog()
    {
        foreach (var pool in _pools)
        {
            if (pool is { Count: > 0 })
                Log.Info($"{pool.PoolName}: {pool.Count}");
        }
    }
}
