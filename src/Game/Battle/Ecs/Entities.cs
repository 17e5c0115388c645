namespace Quellmoor.Game;

/// <summary>All living entities of a battle, by their number and in the order of their creation.</summary>
public sealed class Entities(EcsContexts contexts)
{
    private static uint _entityGuid;

    private readonly Dictionary<uint, Entity> _entityDictinary = [];
    private readonly List<Entity> _entities = [];
    private Entity.OnEventComponentDelegate? _onAddComponent;
    private Entity.OnEventComponentDelegate? _onRemoveComponent;

    public uint GetNewGuid() => _entityGuid++;

    public Entity? CreateEntity(uint guid)
    {
        if (_entityDictinary.ContainsKey(guid))
        {
            Log.Error($"Already Contains Entity GUID : {guid}");
            return null;
        }
        var entity = InstancePoolManager.Instance.AddInstance<Entity>().SetEntity(guid);
        _entities.Add(entity);
        _entityDictinary.Add(guid, entity);
        return entity
            .SetAddComponentEvent(_onAddComponent ??= contexts.GetComponents().OnAddComponent)
            .SetRemoveComponentEvent(_onRemoveComponent ??= contexts.GetComponents().OnRemoveComponent);
    }

    public Entity? FindEntity(uint guid) => _entityDictinary.GetValueOrDefault(guid);

    /// <summary>Destroys an entity at once: never call it while a system walks its entities.</summary>
    public void DestroyEntity(uint guid)
    {
        if (FindEntity(guid) is not { } entity)
            return;
        entity.RemoveAllComponent();
        _entityDictinary.Remove(guid);
        _entities.Remove(entity);
        Release(entity);
    }

    public int GetEntityCount() => _entities.Count;

    /// <summary>A copy of the list: they may go while somebody walks through it.</summary>
    public Entity[] GetAll() => [.. _entities];

    /// <summary>Destroys all of them. The next battle counts from 0 again.</summary>
    public void Destroy()
    {
        foreach (var entity in _entities)
        {
            entity.RemoveAllComponent();
            Release(entity);
        }
        _entities.Clear();
        _entityDictinary.Clear();
        _entityGuid = 0;
    }

    private static void Release(Entity entity)
    {
        entity.Destroy();
        InstancePoolManager.Instance.RemoveInstance(entity);
    }
}
