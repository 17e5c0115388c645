using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Keeps objects of templates for another use. A window has one of its own; others are found by name.</summary>
public class SpawnPool : Component
{
    private static readonly Dictionary<string, SpawnPool> pools = [];

    private readonly Dictionary<string, Func<SceneObject, SceneObject?>> makers = [];
    private readonly Dictionary<string, Stack<SceneObject>> free = [];
    private readonly Dictionary<SceneObject, string> spawned = [];
    private readonly List<SceneObject> order = [];

    /// <summary>Makes all that is not registered; from template files, unless somebody knows better.</summary>
    public Func<string, SceneObject, SceneObject?> Maker { get; set; } = Templates.Make;

    /// <summary>Under this name others find it; none for a pool that only its window knows.</summary>
    public string PoolName { get; private set; } = "";

    public int Count => order.Count;

    /// <summary>In the order of their spawning.</summary>
    public SceneObject this[int index] => order[index];

    public static bool Exists(string name) => Find(name) is not null;

    public static SpawnPool? Find(string name) => pools.TryGetValue(name, out var pool) && pool.IsAlive() ? pool : null;

    /// <summary>A pool with an object of its own; the name must be free.</summary>
    public static SpawnPool Create(string name, SceneObject? parent = null)
    {
        if (Exists(name))
            throw new InvalidOperationException($"There is a pool named {name} already");
        var pool = new SceneObject(name, parent).Add<SpawnPool>();
        pool.PoolName = name;
        return pools[name] = pool;
    }

    /// <summary>With all its objects; the name is free again in the same call.</summary>
    public static void DestroyPool(string name)
    {
        if (pools.Remove(name, out var pool) && pool.IsAlive())
            pool.Owner.DestroyNow();
    }

    /// <summary>Says how a thing is made that no template file describes.</summary>
    public void Register(string name, Func<SceneObject, SceneObject?> make) => makers[name] = make;

    /// <summary>An active object under a parent, at its origin; a free one of the same template, else a new one. None when there is no template.</summary>
    public SceneObject? Spawn(string template, SceneObject? parent = null)
    {
        var instance = TakeFree(template) ?? Make(template);
        if (instance is null)
            return null;
        spawned[instance] = template;
        order.Add(instance);
        instance.SetParent(parent ?? Owner);
        if (parent?.Transform is not UiTransform)
            instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalRotation = Vector3.Zero;
        instance.MoveToFront();
        instance.SetActive(true);
        return instance;
    }

    /// <summary>At a place of the world.</summary>
    public SceneObject? Spawn(string template, Vector3 position, Vector3 rotation = default)
    {
        var instance = Spawn(template);
        if (instance is null)
            return null;
        instance.Transform.Position = position;
        instance.Transform.LocalRotation = rotation;
        return instance;
    }

    public bool IsSpawned(SceneObject instance) => spawned.ContainsKey(instance);

    /// <summary>Takes an object back; its tweens end. What did not come from here is left alone.</summary>
    public void Despawn(SceneObject instance, SceneObject? parent = null)
    {
        if (!spawned.Remove(instance, out var template))
            return;
        order.Remove(instance);
        if (instance.IsDestroyed)
            return;
        Tweens.Kill(instance);
        instance.SetActive(false);
        instance.SetParent(parent ?? Owner);
        if (!free.TryGetValue(template, out var stack))
            free[template] = stack = [];
        stack.Push(instance);
    }

    public void DespawnBelow(SceneObject parent)
    {
        for (var i = order.Count - 1; i >= 0; i--)
        {
            if (i < order.Count && order[i].Parent == parent)
                Despawn(order[i]);
        }
    }

    public void DespawnAll()
    {
        while (order.Count > 0)
            Despawn(order[^1]);
    }

    protected override void OnDestroyed()
    {
        if (pools.TryGetValue(PoolName, out var pool) && pool == this)
            pools.Remove(PoolName);
        foreach (var instance in order.ToArray())
            instance.Destroy();
    }

    private SceneObject? TakeFree(string template)
    {
        while (free.TryGetValue(template, out var stack) && stack.TryPop(out var instance))
        {
            if (!instance.IsDestroyed)
                return instance;
        }
        return null;
    }

    private SceneObject? Make(string template) =>
        makers.TryGetValue(template, out var make) ? make(Owner) : Maker(template, Owner);
}
