using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What all pools do together, for whoever does not know the kind of a thing or means everything.</summary>
public sealed partial class GameObjectPoolManager
{
    /// <summary>Whether there is no pool yet.</summary>
    public bool IsNullDynamicPool() => Array.TrueForAll(_pools, static pool => pool is null);

    public bool IsNullDynamicPool(GameObjectPoolIds id) => _pools[(int)id] is null;

    /// <summary>Takes an object out of the first pool that has it.</summary>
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

    /// <summary>Puts all objects back.</summary>
    public void Clear()
    {
        foreach (var pool in _pools)
            pool?.DespawnAll();
    }

    /// <summary>Notes in the log how many objects of each kind are in use.</summary>
    public void CheckLog()
    {
        foreach (var pool in _pools)
        {
            if (pool is { Count: > 0 })
                Log.Info($"{pool.PoolName}: {pool.Count}");
        }
    }
}
