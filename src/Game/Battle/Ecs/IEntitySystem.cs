namespace Quellmoor.Game;

/// <summary>What a battle asks of each of its systems.</summary>
public interface IEntitySystem
{
    EntitySystemIds GetSystemId();

    /// <summary>The kinds that an entity must hold to be the system's business; a new list at each call.</summary>
    List<EntityComponentIds> GetTriggerComponentIds();

    void Activate();

    void Deactivate();

    void Initialize(EcsContexts? contexts);

    /// <summary>The part of a tick that concerns no single entity.</summary>
    void ExecuteOnce();

    /// <summary>Does the work of one tick.</summary>
    void Execute();

    /// <summary>Called once a frame, after its ticks.</summary>
    void LateExecute();

    /// <summary>Called once a frame, before its ticks.</summary>
    void UpdatePerFrame();

    void Clear();

    void OnAddEntity(Entity entity);

    void OnRemoveEntity(Entity entity);
}
