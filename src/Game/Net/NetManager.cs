namespace Quellmoor.Game;

/// <summary>How far the connection to the game's server is.</summary>
public enum NetConnectionStep
{
    Disconnected, AproachToConnector, ConnectedToConnector,
}

/// <summary>The connection to the game's server.</summary>
public sealed partial class NetManager : MonoSingleton<NetManager>
{
    private volatile NetConnectionStep _connectionState;

    /// <summary>The socket's thread may change it at any moment.</summary>
    public NetConnectionStep ConnectionState { get => _connectionState; set => _connectionState = value; }

    public void Disconnect() => ConnectionState = NetConnectionStep.Disconnected;
}
