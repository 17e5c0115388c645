/*
 * Keeps at most one system per slot of EntitySystemIds and runs them in slot order, so the order
 * of that enum is the order of work within a pass. CreateSystem makes the array on first use,
 * hands the new system the contexts and puts it into the slot the system itself names. Update,
 * LateUpdate and UpdatePerFrame then walk the slots and skip empty ones. Destroy clears the
 * systems and drops the array; lookups find nothing after that, until a system is created again.
 */
namespace Quellmoor.Game;

/// <summary>The systems of a battle in their slots. One may create or destroy others while all are being run.</summary>
public sealed class Systems(EcsContexts contexts)
{
    private IEntitySystem?[]? _systems;

    public T CreateSystem<T>() where T : class, IEntitySystem, new()
    {
        _systems ??= new IEntitySystem?[(int)EntitySystemIds.Max];
        // Compares the exact class, unlike GetSystem, so a derived system already present does not
        // stand in for its base class.
        if (Array.Find(_systems, system => system?.GetType() == typeof(T)) is T present)
            return present;
        var created = new T();
        created.Initialize(contexts);
        var slot = created.GetSystemId();
        if (_systems[(int)slot] is { } displaced)
        {
            Log.Error($"{typeof(T).Name} takes the slot {slot} from {displaced.GetType().Name}");
            DestroySystem(slot);
        }
        _systems[(int)slot] = created;
        return created;
    }

    /// <summary>Finds the first system of that class or of one derived from it.</summary>
    public T? GetSystem<T>() where T : class, IEntitySystem
    {
        foreach (var system in _systems ?? [])
        {
            if (system is T found)
                return found;
        }
        return null;
    }

    public T? GetSystem<T>(EntitySystemIds slot) where T : class, IEntitySystem => _systems?[(int)slot] as T;

    public bool HasSystem<T>() where T : class, IEntitySystem => GetSystem<T>() is not null;

    public void DestroySystem<T>() where T : class, IEntitySystem
    {
        if (GetSystem<T>() is { } system)
            DestroySystem(system.GetSystemId());
    }

    public void DestroySystem(EntitySystemIds slot)
    {
        if (_systems?[(int)slot] is not { } system)
            return;
        system.Clear();
        _systems[(int)slot] = null;
    }

    /// <summary>Runs all systems for one tick.</summary>
    public void Update()
    {
        // The field and the slot are read anew at each step, so a system may destroy others
        // midway. One created in a later slot still runs in this pass, one in an earlier slot
        // waits for the next.
        for (var slot = 0; slot < (int)EntitySystemIds.Max; slot++)
            _systems?[slot]?.Execute();
    }

    public void LateUpdate()
    {
        for (var slot = 0; slot < (int)EntitySystemIds.Max; slot++)
            _systems?[slot]?.LateExecute();
    }

    public void UpdatePerFrame()
    {
        for (var slot = 0; slot < (int)EntitySystemIds.Max; slot++)
            _systems?[slot]?.UpdatePerFrame();
    }

    public void Destroy()
    {
        for (var slot = EntitySystemIds.StateMachine; slot < EntitySystemIds.Max; slot++)
            DestroySystem(slot);
        _systems = null;
    }
}
