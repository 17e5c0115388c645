using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What is kept for another use, each kind in a pool of its own.</summary>
public enum GameObjectPoolIds
{
    Actor, Tile, Bg, Projectile, AreaEffect, VisualEffect, Ui, DropItem, Follower, MAX,
}

/// <summary>Keeps the scene objects of battles for another use. A pool is made when it is first needed.</summary>
public sealed partial class GameObjectPoolManager : MonoSingleton<GameObjectPoolManager>
{
    /// <summary>Where objects are taken out: nobody sees them before they are placed.</summary>
    private static readonly Vector3 OutOfSight = new(0, 100000, 0);

    private static readonly string[] names = Enum.GetNames<GameObjectPoolIds>();

    private readonly SpawnPool?[] _pools = new SpawnPool?[(int)GameObjectPoolIds.MAX];

    /// <summary>Whether there is a figure or a template of this name.</summary>
    public static bool CanMake(string prefabName) => SpineUtil.HasFigure(prefabName) || Templates.Exists(prefabName);

    /// <summary>Takes out an object; none, with a line in the log, when there is no such template or figure. Tiles have no pool.</summary>
    public SceneObject? SpawnGameObject(GameObjectPoolIds id, string prefabName, Vector3 position)
    {
        if (id != GameObjectPoolIds.Tile)
            return PoolOf(id).Spawn(prefabName, position);
        Log.Error($"{id} Dynamic pool is not exist");
        return null;
    }

    public SceneObject? SpawnProjectilePrefab(string prefabName) => SpawnGameObject(GameObjectPoolIds.Projectile, prefabName, OutOfSight);

    /// <summary>Puts an object back; one that did not come from there is left alone.</summary>
    public void DespawnGameObject(GameObjectPoolIds id, SceneObject instance) => _pools[(int)id]?.Despawn(instance);

    /// <summary>Takes out an object for a canvas: as its template has it, at the origin of its parent.</summary>
    public SceneObject? SpawnUiPrefab(string prefabName, SceneObject parent) => PoolOf(GameObjectPoolIds.Ui).Spawn(prefabName, parent);

    /// <summary>Puts an object of a canvas back, with its own slots.</summary>
    public void DespawnUiPrefab(SceneObject? instance)
    {
        if (instance is null)
            return;
        instance.Get<IReuseUiPool>()?.ClearSlot();
        DespawnGameObject(GameObjectPoolIds.Ui, instance);
    }

    /// <summary>Lets go of all objects, also of those in use: the battle is over.</summary>
    public void RefreshPools()
    {
        for (var id = 0; id < _pools.Length; id++)
        {
            if (_pools[id] is null)
                continue;
            SpawnPool.DestroyPool(names[id]);
            _pools[id] = null;
        }
    }

    /// <summary>Gives up all pools; the next use makes new ones.</summary>
    public void DestroyPools()
    {
        RefreshPools();
        DestroyInstance();
    }

    private SpawnPool PoolOf(GameObjectPoolIds id)
    {
        if (_pools[(int)id] is { } present && present.IsAlive())
            return present;
        var pool = SpawnPool.Create(names[(int)id], Owner);
        pool.Maker = Make;
        return _pools[(int)id] = pool;
    }

    /// <summary>Makes an object from its template; what has none is a landscape or a figure.</summary>
    private static SceneObject? Make(string name, SceneObject parent)
    {
        if (Templates.Exists(name))
            return Templates.Make(name, parent);
        if (StageScenery.Make(name, parent) is { } place)
            return place;
        if (SpineUtil.FindFigure(name) is not { } data)
            return null;
        var figure = new SceneObject(name, parent);
        figure.Add<SkeletonController>().Data = data;
        return figure;
    }
}

/// <summary>A pooled thing that holds recycled slots of its own.</summary>
public interface IReuseUiPool
{
    void ClearSlot();
}
