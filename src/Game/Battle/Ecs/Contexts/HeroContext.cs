namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys heroes.</summary>
public sealed class HeroContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _heros = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Heros => _heros;

    public override void Clear() { }
}
