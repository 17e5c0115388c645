namespace Quellmoor.Game;

/// <summary>
/// One side of an entity: plain data for the systems. Components are used again without being cleared, so each resets in
/// <see cref="OnAdd"/> whatever must start fresh.
/// </summary>
public abstract partial class EntityComponent : IPoolInstance
{
    private Entity _entity = null!;
    private bool _enable = true;

    public abstract EntityComponentIds GetComponentId();

    /// <summary>The entity that holds it, or held it last.</summary>
    public Entity GetEntity() => _entity;

    public void SetEntity(Entity entity) => _entity = entity;

    public uint GetEntityGuid() => _entity.Guid;

    public virtual void SetEnable(bool enable) => _enable = enable;

    /// <summary>Resets the component, before any system hears of it and before whoever adds it fills it in.</summary>
    public virtual void OnAdd() { }

    /// <summary>Lets go of what the component holds, while the entity still has it.</summary>
    public virtual void OnRemove() { }
}
