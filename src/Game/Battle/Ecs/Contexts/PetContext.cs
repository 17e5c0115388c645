namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys pets.</summary>
public sealed class PetContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _pets = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Pets => _pets;

    public override void Clear() { }
}
