namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys one family of entities.</summary>
public abstract class BaseContext(EcsContexts contexts)
{
    protected readonly EcsContexts _contexts = contexts;

    public EcsContexts Contexts => _contexts;

    /// <summary>Destroys all of them: the battle is over.</summary>
    public virtual void Clear() { }
}
