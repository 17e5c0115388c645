namespace Quellmoor.Game;

/// <summary>All that belongs to one battle: its entities, their components, its systems and who creates whom.</summary>
public sealed class EcsContexts
{
    private readonly Entities _entities;
    private readonly Components _components;
    private readonly Systems _systems;

    public EcsContexts()
    {
        _entities = new Entities(this);
        _components = new Components();
        _systems = new Systems(this);
        Player = new PlayerContext(this);
        Hero = new HeroContext(this);
        Monster = new MonsterContext(this);
        Minion = new MinionContext(this);
        Projectile = new ProjectileContext(this);
        AreaEffect = new AreaEffectContext(this);
        VisualEffect = new VisualEffectContext(this);
        DropItem = new DropItemContext(this);
        Pet = new PetContext(this);
    }

    public PlayerContext Player { get; }

    public HeroContext Hero { get; }

    public MonsterContext Monster { get; }

    public MinionContext Minion { get; }

    public AreaEffectContext AreaEffect { get; }

    public ProjectileContext Projectile { get; }

    public VisualEffectContext VisualEffect { get; }

    public DropItemContext DropItem { get; }

    public PetContext Pet { get; }

    public Entities GetEntities() => _entities;

    public Components GetComponents() => _components;

    public Systems GetSystems() => _systems;

    /// <summary>Makes a group of all that hold these kinds, now and later.</summary>
    public EntityGroup GetGroup(List<EntityComponentIds> kinds)
    {
        var group = new EntityGroup(kinds);
        _components.AddGroup(group);
        foreach (var entity in _components.FindEntities(kinds) ?? [])
            group.Add(entity);
        return group;
    }

    /// <summary>Finds whom the server knows by that number: a player or a monster.</summary>
    public Entity? FindEntityByIID(long instanceId) => Player.FindEntityByIID(instanceId) ?? Monster.FindEntityByIID(instanceId);
}
