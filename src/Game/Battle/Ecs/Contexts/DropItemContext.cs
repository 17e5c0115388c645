namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys what lies on the ground to be taken.</summary>
public sealed class DropItemContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _dropItems = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> DropItems => _dropItems;

    public override void Clear() { }
}
