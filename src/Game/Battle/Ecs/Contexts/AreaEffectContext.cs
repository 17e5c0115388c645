namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys areas that work on whoever they touch.</summary>
public sealed class AreaEffectContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _areaEffects = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> AreaEffects => _areaEffects;

    public override void Clear() { }
}
