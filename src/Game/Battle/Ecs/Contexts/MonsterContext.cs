namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys monsters, elites, bosses, props and fences.</summary>
public sealed class MonsterContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _monsters = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Monsters => _monsters;

    public override void Clear() { }
}
