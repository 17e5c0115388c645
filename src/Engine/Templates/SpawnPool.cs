using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Keeps objects of templates for another use. A window has one of its own; others are found by name.</summary>
public class SpawnPool : Component
{
    private static readonly Dictionary<string, SpawnPool> pools = [];

    // By the name or the object that they were made from, in the order of their spawning.
    private readonly Dictionary<object, Stack<SceneObject>> free = [];
    private readonly Dictionary<SceneObject, Home> made = [];
    private readonly List<SceneObject> spawned = [];

    /// <summary>Where an instance came from and how its template left it.</summary>
    private sealed record Home(object Template, Vector2 Place, Vector3 Scale)
    {
        public bool IsSpawned { get; set; }
    }

    /// <summary>Makes a thing under a parent; from template files, unless somebody knows better.</summary>
    public Func<string, SceneObject, SceneObject?> Maker { get; set; } = Templates.Make;

    /// <summary>Names that mean another file here: in one window UiHeroSlot is a card, in the next <c>UiHeroSlot=UiHeroDeckSlot</c>.</summary>
    public string[] Looks { get; set; } = [];

    /// <summary>Under this name others find it; none for a pool that only its window knows.</summary>
    public string PoolName { get; private set; } = "";

    public int Count => spawned.Count;

    /// <summary>The objects in use, in the order of their spawning.</summary>
    public SceneObject this[int index] => spawned[index];

    public static bool Exists(string name) => Find(name) is not null;

    public static SpawnPool? Find(string name) => pools.TryGetValue(name, out var pool) && pool.IsAlive() ? pool : null;

    /// <summary>Makes a pool with an object of its own; the name must be free.</summary>
    public static SpawnPool Create(string name, SceneObject? parent = null)
    {
        if (Exists(name))
            throw new InvalidOperationException($"There is a pool named {name} already");
        var pool = new SceneObject(name, parent).Add<SpawnPool>();
        pool.PoolName = name;
        return pools[name] = pool;
    }

    /// <summary>Destroys a pool with all its objects; the name is free again in the same call.</summary>
    public static void DestroyPool(string name)
    {
        if (pools.Remove(name, out var pool) && pool.IsAlive())
            pool.Owner.DestroyNow();
    }

    /// <summary>
    /// Puts an active object under a parent, as its template leaves it; a free one, else a new one. None when there is no template.
    /// </summary>
    public SceneObject? Spawn(string template, SceneObject? parent = null) =>
        Spawn(template, parent ?? Owner, static (pool, template, parent) => pool.Maker(pool.FileOf((string)template), parent));

    /// <summary>Puts another one there like an object that a template made.</summary>
    public SceneObject? Spawn(SceneObject template, SceneObject? parent = null) =>
        Spawn(template, parent ?? Owner, static (_, template, parent) => ((SceneObject)template).Copy(parent));

    /// <summary>Puts an object at a place of the world.</summary>
    public SceneObject? Spawn(string template, Vector3 position, Vector3 rotation = default)
    {
        var instance = Spawn(template);
        if (instance is null)
            return null;
        instance.Transform.Position = position;
        instance.Transform.LocalRotation = rotation;
        return instance;
    }

    public bool IsSpawned(SceneObject instance) => made.TryGetValue(instance, out var home) && home.IsSpawned;

    /// <summary>Takes an object back; its tweens end. What did not come from here is left alone.</summary>
    public void Despawn(SceneObject instance, SceneObject? parent = null)
    {
        if (!IsSpawned(instance))
            return;
        spawned.Remove(instance);
        if (instance.IsDestroyed)
        {
            made.Remove(instance);
            return;
        }
        var home = made[instance];
        home.IsSpawned = false;
        Tweens.Kill(instance);
        instance.SetActive(false);
        instance.SetParent(parent ?? Owner);
        if (!free.TryGetValue(home.Template, out var stack))
            free[home.Template] = stack = [];
        stack.Push(instance);
    }

    public void DespawnBelow(SceneObject parent)
    {
        for (var i = spawned.Count - 1; i >= 0; i--)
        {
            // Slots that go may take others along.
            if (i < spawned.Count && spawned[i].Parent == parent)
                Despawn(spawned[i]);
        }
    }

    public void DespawnAll()
    {
        while (spawned.Count > 0)
            Despawn(spawned[^1]);
    }

    protected override void OnDestroyed()
    {
        if (pools.TryGetValue(PoolName, out var pool) && pool == this)
            pools.Remove(PoolName);
        foreach (var instance in made.Keys)
            instance.Destroy();
    }

    /// <summary>Finds the file that a name means in this pool.</summary>
    internal string FileOf(string name)
    {
        foreach (var look in Looks)
        {
            if (look.Length > name.Length && look[name.Length] == '=' && look.StartsWith(name, StringComparison.Ordinal))
                return look[(name.Length + 1)..];
        }
        return name;
    }

    private SceneObject? Spawn(object template, SceneObject parent, Func<SpawnPool, object, SceneObject, SceneObject?> make)
    {
        if (TakeFree(template) is { } old)
        {
            PutBack(old, made[old], parent);
            old.SetActive(true);
            return old;
        }
        if (make(this, template, parent) is not { } instance)
            return null;
        var place = (instance.Transform as UiTransform)?.AnchoredPosition ?? default;
        made[instance] = new Home(template, place, instance.Transform.LocalScale) { IsSpawned = true };
        spawned.Add(instance);
        instance.SetActive(true);
        return instance;
    }

    private SceneObject? TakeFree(object template)
    {
        while (free.TryGetValue(template, out var stack) && stack.TryPop(out var instance))
        {
            if (!instance.IsDestroyed)
                return instance;
            made.Remove(instance);
        }
        return null;
    }

    private void PutBack(SceneObject instance, Home home, SceneObject parent)
    {
        home.IsSpawned = true;
        spawned.Add(instance);
        instance.SetParent(parent);
        instance.MoveToFront();
        instance.Transform.LocalRotation = Vector3.Zero;
        instance.Transform.LocalScale = home.Scale;
        if (instance.Transform is UiTransform place)
            place.AnchoredPosition = home.Place;
        else
            instance.Transform.LocalPosition = Vector3.Zero;
    }
}
