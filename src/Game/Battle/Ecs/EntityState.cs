namespace Quellmoor.Game;

/// <summary>What an entity is doing. States are used again by other entities: each sets itself up when it begins.</summary>
public abstract class EntityState : IPoolInstance
{
    protected Entity _entity = null!;
    protected int _order;

    /// <summary>Of several requests the one with the lowest order wins.</summary>
    public int GetOrder() => _order;

    public void SetEntity(Entity entity) => _entity = entity;

    public virtual void PlayAnimation() { }

    public virtual void BeginState() { }

    /// <summary>Each tick, from the one in which the state began.</summary>
    public virtual void UpdateState() { }

    /// <summary>Another state takes over; not called when the entity goes.</summary>
    public virtual void EndState() { }
}
