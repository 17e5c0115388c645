namespace Quellmoor.Game;

/// <summary>Anything in a battle: what it is and does follows from the components that it holds, at most one of a kind.</summary>
public sealed partial class Entity : IPoolInstance
{
    private readonly EntityComponent?[] _components = new EntityComponent?[(int)EntityComponentIds.MAX];
    private bool _isActive;
    private OnEventComponentDelegate? _onAddComponentDelegate;
    private OnEventComponentDelegate? _onRemoveComponentDelegate;

    public delegate void OnEventComponentDelegate(Entity entity, EntityComponent component);

    public uint Guid { get; private set; }

    /// <summary>The name of its scene object.</summary>
    public string Name { get; set; } = "";

    public Entity SetEntity(uint guid)
    {
        Guid = guid;
        _isActive = true;
        return this;
    }

    public Entity SetAddComponentEvent(OnEventComponentDelegate listener)
    {
        _onAddComponentDelegate += listener;
        return this;
    }

    public Entity SetRemoveComponentEvent(OnEventComponentDelegate listener)
    {
        _onRemoveComponentDelegate += listener;
        return this;
    }

    public void SetName(string name) => Name = name;

    public bool HasComponents(List<EntityComponentIds> kinds)
    {
        foreach (var kind in kinds)
        {
            if (_components[(int)kind] is null)
                return false;
        }
        return true;
    }

    public T? GetComponent<T>(EntityComponentIds kind) where T : EntityComponent => _components[(int)kind] as T;

    public static T CreateComponent<T>() where T : EntityComponent, new() => InstancePoolManager.Instance.AddInstance<T>();

    /// <summary>
    /// The component of that kind, made when there is none. Systems hear of a new one at once, when its fields are only reset:
    /// add last what they wait for.
    /// </summary>
    public T AddComponent<T>(EntityComponentIds kind) where T : EntityComponent, new() =>
        _components[(int)kind] as T ?? AddComponent(CreateComponent<T>(), kind);

    public T AddComponent<T>(T component, EntityComponentIds kind) where T : EntityComponent
    {
        _components[(int)kind] = component;
        component.SetEntity(this);
        _onAddComponentDelegate?.Invoke(this, component);
        return component;
    }

    public void RemoveComponent(EntityComponentIds kind)
    {
        if (_components[(int)kind] is not { } component)
            return;
        _onRemoveComponentDelegate?.Invoke(this, component);
        InstancePoolManager.Instance.RemoveInstance(component);
        _components[(int)kind] = null;
    }

    /// <summary>Removes all components, the last kind first, so that systems still find out who leaves.</summary>
    public void RemoveAllComponent()
    {
        for (var kind = EntityComponentIds.MAX - 1; kind >= 0; kind--)
            RemoveComponent(kind);
    }

    public void Destroy()
    {
        _isActive = false;
        _onAddComponentDelegate = null;
        _onRemoveComponentDelegate = null;
    }
}
