namespace Quellmoor.Game;

/// <summary>The kinds of components that an entity must all hold to belong to a group.</summary>
public sealed class EntityFilter(List<EntityComponentIds> allOfComponents)
{
    public List<EntityComponentIds> AllOfComponents { get; } = allOfComponents;
}

/// <summary>The entities that hold certain components, for the one system that asked for them.</summary>
public sealed class EntityGroup(List<EntityComponentIds> kinds)
{
    private readonly Dictionary<uint, Entity> _entities = [];
    private OnEventEntityDelegate? _onAddEntityDelegate;
    private OnEventEntityDelegate? _onRemoveEntityDelegate;

    public delegate void OnEventEntityDelegate(Entity entity);

    public EntityFilter Filter { get; } = new(kinds);

    public Dictionary<uint, Entity>.ValueCollection Entities => _entities.Values;

    public bool Contains(Entity entity) => _entities.ContainsKey(entity.Guid);

    public void Add(Entity entity) => _entities.TryAdd(entity.Guid, entity);

    public void Remove(Entity entity) => _entities.Remove(entity.Guid);

    public void SetAddEntityEvent(OnEventEntityDelegate listener) => _onAddEntityDelegate += listener;

    public void SetRemoveEntityEvent(OnEventEntityDelegate listener) => _onRemoveEntityDelegate += listener;

    /// <summary>Tells nobody any more. The group of a destroyed system stays among the others, which may just be hearing of something.</summary>
    public void ClearEvents() => _onAddEntityDelegate = _onRemoveEntityDelegate = null;

    public void OnAddComponent(Entity entity, EntityComponent component)
    {
        if (!entity.HasComponents(Filter.AllOfComponents))
            return;
        Add(entity);
        _onAddEntityDelegate?.Invoke(entity);
    }

    public void OnRemoveComponent(Entity entity, EntityComponent component)
    {
        if (!Contains(entity))
            return;
        Remove(entity);
        _onRemoveEntityDelegate?.Invoke(entity);
    }
}
