namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys what is only seen.</summary>
public sealed class VisualEffectContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _effects = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Effects => _effects;
}
