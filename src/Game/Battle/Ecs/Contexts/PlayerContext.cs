namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys player characters, local and remote.</summary>
public sealed class PlayerContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _players = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Players => _players;
}
