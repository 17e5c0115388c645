namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys minions and turrets.</summary>
public sealed class MinionContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _minions = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Minions => _minions;

    public override void Clear() { }
}
