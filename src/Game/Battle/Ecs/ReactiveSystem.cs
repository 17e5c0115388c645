/*
 * Mirrors an entity group in a list that the system works through in each tick. Initialize must
 * come first: it fetches the group for the trigger kinds and listens for entities that come and
 * go. Execute then runs ExecuteOnce, even with no entities, and hands the list to the overload
 * that subclasses override.
 */
namespace Quellmoor.Game;

/// <summary>Behaviour for all entities that hold certain components.</summary>
public abstract partial class ReactiveSystem : IEntitySystem
{
    protected readonly List<Entity> _entities = [];
    private readonly Subscriptions _subscriptions = new();
    protected EcsContexts _contexts = null!;
    protected EntityGroup? _groups;

    public abstract EntitySystemIds GetSystemId();

    public abstract List<EntityComponentIds> GetTriggerComponentIds();

    public virtual void Activate() { }

    public virtual void Deactivate() { }

    public virtual void Initialize(EcsContexts? contexts)
    {
        if (contexts is null)
            return;
        _contexts = contexts;
        _groups = contexts.GetGroup(GetTriggerComponentIds());
        _groups.SetAddEntityEvent(OnAddEntity);
        _groups.SetRemoveEntityEvent(OnRemoveEntity);
        // Entities that were in the group before this system listened are announced here, as no
        // event will tell of them.
        foreach (var entity in _groups.Entities)
            OnAddEntity(entity);
    }

    public virtual void ExecuteOnce() { }

    public virtual void Execute()
    {
        ExecuteOnce();
        Execute(_entities);
    }

    /// <summary>The list is the system's own: it shrinks when an entity loses a component meanwhile.</summary>
    public virtual void Execute(List<Entity> entities) { }

    public virtual void LateExecute() { }

    public virtual void UpdatePerFrame() { }

    public virtual void Clear()
    {
        // Counts down from the starting size, so three entities get at most three calls even if an
        // override leaves its entity in the list; the second test covers a call that removes
        // several.
        for (var left = _entities.Count; left > 0 && _entities.Count > 0; left--)
            OnRemoveEntity(_entities[0]);
        _groups?.ClearEvents();
        _subscriptions.End();
    }

    public virtual void OnAddEntity(Entity entity) => _entities.Add(entity);

    /// <summary>
    /// Later entities move up one place, which matters to a loop running by index.
    /// </summary>
    public virtual void OnRemoveEntity(Entity entity) => _entities.Remove(entity);

    /// <summary>Calls that whenever it happens, until the system is cleared.</summary>
    protected void Observe<T>(NotifyCallback<T> callback) where T : GameEvent<T>, new() => _subscriptions.Add(callback);
}
