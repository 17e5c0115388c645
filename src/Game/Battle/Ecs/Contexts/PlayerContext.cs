namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys player characters, local and remote.</summary>
public sealed class PlayerContext(EcsContexts contexts) : BaseContext(contexts)
{
    private readonly List<Entity> _players = [];
    private Entity? _client;
    private uint _clientGuid = GameUtil.EmptyGuid;

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Players => _players;

    public uint ClientGuid => _clientGuid;

    /// <summary>The player at this computer.</summary>
    public Entity? GetClient() => _client;

    public override void Clear() { }
}
