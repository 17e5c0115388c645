using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>How far the connection to the game's server is.</summary>
public enum NetConnectionStep
{
    Disconnected, AproachToConnector, ConnectedToConnector,
}

/// <summary>A message with its name: of a request, or of a push.</summary>
public sealed class NET_PACKET
{
    public string Name = "";
    public JsonObject Message = [];
}

/// <summary>A push that is no object.</summary>
public sealed record NET_PLAIN_PACKET(string Name, byte[] Plaintext);

/// <summary>
/// The connection to the game's server. The socket has a thread of its own; answers and pushes wait here for the main thread, which
/// takes one answer a physics step.
/// </summary>
public sealed partial class NetManager : MonoSingleton<NetManager>
{
    private const string PushName = "PKT";

    private readonly record struct CallbackDataPair(Action<JsonObject> Callback, JsonObject Data);

    private readonly ConcurrentQueue<NET_PACKET> _recvQueue = new();
    private readonly ConcurrentQueue<NET_PLAIN_PACKET> _recvPlainQueue = new();
    private readonly ConcurrentQueue<CallbackDataPair> _responseQueue = new();
    private readonly ConcurrentDictionary<uint, Action<JsonObject>> _requestCallbackMap = new();
    private readonly Dictionary<string, string> _packetDestServerMap = [];
    private SocketClient? _netClient;
    private volatile NetConnectionStep _connectionState;
    private volatile NetworkState _currentNetworkState;

    // Never begins anew: a late answer of an earlier connection belongs to nobody.
    private uint _lastRequestId;

    // Whoever relies on the connection has not heard of its end.
    private volatile bool _isLossUntold;

    // None before the first time. After a lost connection the server has to learn it anew.
    private bool? _knowsPlayer;

    // Or the first question after it.
    private double _lastAnswer;

    /// <summary>A connection that stood has ended, on whichever side. What was not answered by now never will be.</summary>
    public event Action? ConnectionLost;

    /// <summary>The socket's thread may change it at any moment.</summary>
    public NetConnectionStep ConnectionState { get => _connectionState; internal set => _connectionState = value; }

    /// <summary>Whether there is a connection, or may be one soon.</summary>
    public bool IsUnderWay =>
        _netClient is not null && (ConnectionState != NetConnectionStep.Disconnected || _currentNetworkState == NetworkState.Connecting);

    /// <summary>Whether the server has not lost the player with an earlier connection.</summary>
    public bool IsPlayerKnown => _knowsPlayer != false;

    /// <summary>Requests get through.</summary>
    public bool IsReady => _netClient is not null && ConnectionState == NetConnectionStep.ConnectedToConnector && IsPlayerKnown;

    /// <summary>The language in which the server speaks.</summary>
    public LANGUAGE_TYPE Language { get; private set; }

    /// <summary>Whether the last server has other keys: neither side could read what the other says.</summary>
    public bool HasOtherKeys { get; private set; }

    /// <summary>Requests that went out since the start.</summary>
    internal uint SentCount => _lastRequestId;

    /// <summary>Requests whose answers nobody has heard yet.</summary>
    public int WaitingCount => _requestCallbackMap.Count + _responseQueue.Count;

    /// <summary>Seconds in which the server has answered nothing, though somebody waits for it.</summary>
    public double Silence => WaitingCount == 0 ? 0 : Clock.SinceStart - _lastAnswer;

    /// <summary>
    /// Does nothing while there is a connection. The callback hears yes once the server takes requests, and no when there cannot be a
    /// connection at all; when the server is silent it hears nothing.
    /// </summary>
    public void ConnectToServer(string host, int port, Action<bool> enterCallback)
    {
        if (_netClient is not null)
            return;
        try
        {
            (host, port) = ReadAlternativeServer() ?? (host, port);
            Language = GameOptionUtil.Language;
            var client = _netClient = new SocketClient
            {
                Language = Language,
                StateChanged = OnNetworkStateChange,
                Answered = ReceiveResponseCallback,
                Pushed = ReceivePushCallback,
                PlainPushed = (route, data) => _recvPlainQueue.Enqueue(new NET_PLAIN_PACKET(route, data)),
            };
            // The one before may have stood until now; nobody may send anything before the handshake.
            if (ConnectionState == NetConnectionStep.ConnectedToConnector)
                ConnectionState = NetConnectionStep.AproachToConnector;
            client.Open(host, port, () => Handshake(client, enterCallback));
        }
        catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException or WebSocketException)
        {
            Log.Error($"No connection to {host}:{port}: {exception.Message}");
            _netClient = null;
            enterCallback(false);
        }
    }

    public void Disconnect()
    {
        // Until it is forgotten, its thread may still say that the connection stands.
        _netClient?.Forget();
        ConnectionState = NetConnectionStep.Disconnected;
        if (_netClient is not null)
            RemoveNetClient();
    }

    /// <summary>Ends the connection for good. Answers that are here already are dropped: they would speak to the next one.</summary>
    public void RemoveNetClient()
    {
        _netClient?.Forget();
        _netClient = null;
        _requestCallbackMap.Clear();
        _responseQueue.Clear();
        TellLoss();
    }

    /// <summary>
    /// Notes that the account was loaded over this connection. Once it is lost, nothing but the next sign-in gets through until then: the server would
    /// refuse what it does not know the player for, and who asked would take that for an answer.
    /// </summary>
    public void SetPlayerKnown() => _knowsPlayer = true;

    public void ClearPacketDestMap() => _packetDestServerMap.Clear();

    /// <summary>Names the part of the server that answers a request. A name that is there already is an error.</summary>
    public void AddPacketDest(string packetName, string dest) => _packetDestServerMap.Add(packetName, dest);

    /// <summary>Tells the server something that it does not answer. Without a connection it is lost.</summary>
    public void Send(NET_PACKET packet)
    {
        if (FindRoute(packet.Name) is { } route)
            _netClient!.Notify(route, packet.Message);
    }

    /// <summary>Asks the server. The callback hears the answer on the main thread, and nothing without a connection.</summary>
    public void Send(NET_PACKET packet, Action<JsonObject> callback)
    {
        if (FindRoute(packet.Name) is { } route)
            _netClient!.Request(Expect(callback), route, packet.Message);
    }

    public NET_PACKET? GetPacket() => _recvQueue.TryDequeue(out var packet) ? packet : null;

    public NET_PLAIN_PACKET? GetPlainPacket() => _recvPlainQueue.TryDequeue(out var packet) ? packet : null;

    protected override void OnCreated()
    {
        NetKeys.Use();
        NetManagerUtil.RegisterPacketDestServer(this);
    }

    protected override void OnFixedStep()
    {
        if (_responseQueue.TryDequeue(out var response))
        {
            _lastAnswer = Clock.SinceStart;
            response.Callback(response.Data);
        }
        else if (ConnectionState == NetConnectionStep.Disconnected)
            TellLoss();
    }

    protected override void OnDestroyed()
    {
        ConnectionLost = null;
        if (MainLoop.IsQuitting)
            _netClient?.Finish();
        RemoveNetClient();
        base.OnDestroyed();
    }

    /// <summary>Developers name another server in a file: its address, and its port in the next line.</summary>
    private static (string, int)? ReadAlternativeServer()
    {
        var file = Path.Combine(Folders.Documents, "alternativeServer.txt");
        if (!File.Exists(file))
            return null;
        if (File.ReadAllLines(file) is [var host, var port, ..] && ushort.TryParse(port, out var number))
            return (host.Trim(), number);
        Log.Error($"{file} names no server and is passed over.");
        return null;
    }

    /// <summary>Gives the number of the request. It may not go out before: the answer may be faster than this thread.</summary>
    private uint Expect(Action<JsonObject> callback)
    {
        if (WaitingCount == 0)
            _lastAnswer = Clock.SinceStart;
        var id = ++_lastRequestId;
        _requestCallbackMap[id] = callback;
        return id;
    }

    private void TellLoss()
    {
        if (!_isLossUntold)
            return;
        _isLossUntold = false;
        KeepClaims();
        if (_knowsPlayer == true)
            _knowsPlayer = false;
        ConnectionLost?.Invoke();
    }

    private string? FindRoute(string packetName)
    {
        // What comes before the handshake the server passes over: whoever asked would wait for ever.
        if (_netClient is null || ConnectionState != NetConnectionStep.ConnectedToConnector || _knowsPlayer == false && !NetManagerUtil.IsForSignIn(packetName))
            return null;
        if (_packetDestServerMap.TryGetValue(packetName, out var dest))
            return dest + packetName;
        Log.Error($"Nobody answers {packetName}: {nameof(NetManagerUtil)} does not name it");
        DisplayError($"no registed packet : {packetName}");
        return null;
    }

    // From here on everything runs on the socket's thread.

    private void Handshake(SocketClient client, Action<bool> enterCallback)
    {
        ConnectionState = NetConnectionStep.AproachToConnector;
        client.Handshake(answer =>
        {
            // A server that says nothing of its keys may still have the same.
            HasOtherKeys = answer[NetPackages.KeysName] is { } mark && (string?)mark != NetKeys.Mark;
            if (HasOtherKeys)
            {
                MainLoop.Post(() => enterCallback(false));
                return;
            }
            _isLossUntold = true;
            ConnectionState = NetConnectionStep.ConnectedToConnector;
            _responseQueue.Enqueue(new CallbackDataPair(
                _ =>
                {
                    if (_netClient == client)
                        enterCallback(true);
                },
                answer));
        });
    }

    private void OnNetworkStateChange(NetworkState state)
    {
        _currentNetworkState = state;
        if (state is NetworkState.Disconnected or NetworkState.TimedOut or NetworkState.Error)
            ConnectionState = NetConnectionStep.Disconnected;
        if (state == NetworkState.Disconnected)
            CreateNetworkDisconnectWindow();
        else if (state == NetworkState.Error)
            CreateNetworkErrorWindow();
    }

    /// <summary>Keeps an answer for the main thread. One without any key is none.</summary>
    private void ReceiveResponseCallback(JsonObject answer, uint id)
    {
        if (!_requestCallbackMap.TryGetValue(id, out var callback))
            return;
        // It waits at every moment in one place or the other.
        if (answer.Count > 0)
            _responseQueue.Enqueue(new CallbackDataPair(callback, answer));
        _requestCallbackMap.TryRemove(id, out _);
    }

    private void ReceivePushCallback(JsonObject push)
    {
        if (push.ContainsKey(PushName))
            _recvQueue.Enqueue(new NET_PACKET { Name = GetStringValue(push, PushName), Message = push });
    }
}
