namespace Quellmoor.Game;

/// <summary>The living components of a battle by their kind, and the groups that wait for each kind.</summary>
public sealed partial class Components
{
    private readonly List<EntityComponent>?[] _componentLists = new List<EntityComponent>?[(int)EntityComponentIds.MAX];
    private readonly List<EntityGroup>?[] _groupLists = new List<EntityGroup>?[(int)EntityComponentIds.MAX];

    public void OnAddComponent(Entity entity, EntityComponent component)
    {
        var kind = (int)component.GetComponentId();
        (_componentLists[kind] ??= []).Add(component);
        component.OnAdd();
        // A group may be made by whoever hears of the component.
        for (var i = 0; i < _groupLists[kind]?.Count; i++)
            _groupLists[kind]![i].OnAddComponent(entity, component);
    }

    public void OnRemoveComponent(Entity entity, EntityComponent component)
    {
        var kind = (int)component.GetComponentId();
        _componentLists[kind]?.Remove(component);
        component.OnRemove();
        for (var i = 0; i < _groupLists[kind]?.Count; i++)
            _groupLists[kind]![i].OnRemoveComponent(entity, component);
    }

    public void AddGroup(EntityGroup group)
    {
        foreach (var kind in group.Filter.AllOfComponents)
            (_groupLists[(int)kind] ??= []).Add(group);
    }

    public List<EntityComponent>? FindComponentList(EntityComponentIds kind) => _componentLists[(int)kind];

    /// <summary>The entities that hold all these kinds; none instead of an empty list.</summary>
    public List<Entity>? FindEntities(List<EntityComponentIds> kinds)
    {
        List<EntityComponent>? rarest = null;
        foreach (var kind in kinds)
        {
            if (FindComponentList(kind) is { } list && (rarest is null || list.Count < rarest.Count))
                rarest = list;
        }
        List<Entity>? found = null;
        foreach (var component in rarest ?? [])
        {
            if (component.GetEntity().HasComponents(kinds))
                (found ??= []).Add(component.GetEntity());
        }
        return found;
    }
}
