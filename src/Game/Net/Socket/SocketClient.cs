using System.Net;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>How the socket is.</summary>
public enum NetworkState
{
    Closed, Connecting, Connected, Disconnected, TimedOut, Error,
}

/// <summary>
/// One connection to a server. It tells everything on a thread of its own; once <see cref="Forget"/> has returned, it tells nothing
/// any more.
/// </summary>
public sealed partial class SocketClient
{
    private const int MostBytes = 32 << 20;
    private const string JsonPush = "jsonPush";

    private static readonly TimeSpan connectTime = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(1);

    private readonly Lock _telling = new();
    private readonly ClientWebSocket _socket = new();
    private readonly NetPackages _packages;
    private Action<JsonObject>? _shaken;
    private Task _running = Task.CompletedTask;
    private bool _isForgotten;

    public SocketClient()
    {
        _packages = new NetPackages(_socket, MostBytes);
        _socket.Options.RemoteCertificateValidationCallback = OnlineManager.IsTrusted;
    }

    /// <summary>The language in which made-up players talk to this one.</summary>
    public LANGUAGE_TYPE Language { init => _socket.Options.SetRequestHeader("Accept-Language", $"{value}"); }

    public Action<NetworkState>? StateChanged { get; init; }

    public Action<JsonObject, uint>? Answered { get; init; }

    public Action<JsonObject>? Pushed { get; init; }

    public Action<string, byte[]>? PlainPushed { get; init; }

    /// <summary>Connects. Only what stays on this computer goes unencrypted.</summary>
    public void Open(string host, int port, Action opened)
    {
        var isHere = host == "localhost" || IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address);
        if (isHere)
            _socket.Options.Proxy = null;
        var server = new UriBuilder(isHere ? "ws" : "wss", host, port).Uri;
        _running = Task.Run(() => RunAsync(server, opened));
    }

    /// <summary>Greets the server, whose answer says that it speaks this language.</summary>
    public void Handshake(Action<JsonObject> done)
    {
        _shaken = done;
        _packages.SendHandshake();
    }

    public void Request(uint id, string route, JsonObject body) =>
        _packages.Send(new NetMessage(NetMessageKind.Request, id, route, body).ToPackage());

    public void Notify(string route, JsonObject body) => _packages.Send(new NetMessage(NetMessageKind.Notify, 0, route, body).ToPackage());

    public void Disconnect() => _packages.Dispose();

    /// <summary>Ends it; whoever listened to it hears no more.</summary>
    public void Forget()
    {
        lock (_telling)
            _isForgotten = true;
        Disconnect();
    }

    /// <summary>Ends it for who leaves for good: the server hears to the end what was said to it.</summary>
    public void Finish()
    {
        _packages.Finish();
        _running.Wait(farewell);
        Forget();
    }

    private async Task RunAsync(Uri server, Action opened)
    {
        Tell(NetworkState.Connecting);
        using (var patience = new CancellationTokenSource(connectTime))
        {
            try
            {
                await _socket.ConnectAsync(server, patience.Token);
            }
            catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or ObjectDisposedException)
            {
                Log.Warning($"No connection to {server}: {exception.Message}");
                _socket.Dispose();
                Tell(patience.IsCancellationRequested ? NetworkState.TimedOut : NetworkState.Error);
                return;
            }
        }
        Tell(NetworkState.Connected);
        Tell(opened);
        await _packages.RunAsync(Receive);
        Tell(NetworkState.Disconnected);
    }

    /// <summary>Hands on what has come. What cannot be read is passed over.</summary>
    private Task Receive(ReadOnlyMemory<byte> package)
    {
        var body = package.Span[1..];
        switch ((NetPackageKind)package.Span[0])
        {
            case NetPackageKind.Handshake:
                Shake(body);
                break;
            case NetPackageKind.Message when NetMessage.Read(body) is { } message:
                if (message.Kind == NetMessageKind.Answer)
                    Tell(() => Answered?.Invoke(message.Body, message.Id));
                else if (message is { Kind: NetMessageKind.Push, Route: JsonPush })
                    Tell(() => Pushed?.Invoke(message.Body));
                break;
            case NetPackageKind.Plain when NetPackages.ReadPlain(body) is var (route, data):
                Tell(() => PlainPushed?.Invoke(route, data));
                break;
        }
        return Task.CompletedTask;
    }

    private void Shake(ReadOnlySpan<byte> text)
    {
        try
        {
            var answer = NetJson.Parse(text);
            if (Interlocked.Exchange(ref _shaken, null) is { } done)
                Tell(() => done(answer));
        }
        catch (JsonException)
        {
            // A server that does not speak this language; the time to connect runs out.
        }
    }

    private void Tell(NetworkState state) => Tell(() => StateChanged?.Invoke(state));

    private void Tell(Action action)
    {
        lock (_telling)
        {
            if (!_isForgotten)
                action();
        }
    }
}
