using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Channels;

namespace Quellmoor.Game;

/// <summary>
/// Whole packages over a web socket, for both of its ends. They leave in the order in which they were sent. Each end lets the other
/// hear that it is there, and hangs up after a silence.
/// </summary>
public sealed class NetPackages(WebSocket socket, int mostBytes, long mostBytesWaiting = long.MaxValue) : IDisposable
{
    public const string KeysName = "keys";

    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan heartbeat = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(50);
    private static readonly byte[] beat = [(byte)NetPackageKind.Heartbeat];

    private readonly Channel<byte[]> _waiting = Channel.CreateUnbounded<byte[]>();
    private readonly CancellationTokenSource _ending = new();
    private byte[] _buffer = new byte[4096];
    private volatile bool _isFinishing;
    private long _waitingBytes;

    /// <summary>Sends a package; any thread may. Who does not take what is sent to it is hung up on.</summary>
    public void Send(byte[] package)
    {
        if (Interlocked.Add(ref _waitingBytes, package.Length) > mostBytesWaiting || !_waiting.Writer.TryWrite(package))
            _ending.Cancel();
    }

    /// <summary>Sends the mark of this end's keys, by which the other can tell whether they will understand each other.</summary>
    public void SendHandshake() =>
        Send([(byte)NetPackageKind.Handshake, .. JsonSerializer.SerializeToUtf8Bytes(new JsonObject { [KeysName] = NetKeys.Mark })]);

    /// <summary>Hands over one package after the other until the connection ends. One that is too large ends it.</summary>
    public async Task RunAsync(Func<ReadOnlyMemory<byte>, Task> receive)
    {
        var sending = SendAllAsync();
        await using var heart = new Timer(_ => Send(beat), null, heartbeat, heartbeat);
        try
        {
            while (await ReceiveAsync() is { } length)
            {
                if (length > 0)
                    await receive(_buffer.AsMemory(0, length));
            }
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException)
        {
            // Either side hung up.
        }
        finally
        {
            _ending.Cancel();
            await sending;
            socket.Dispose();
        }
    }

    /// <summary>Ends the connection once all that waits has left; nobody can keep it open.</summary>
    public void Finish()
    {
        _isFinishing = true;
        _waiting.Writer.TryComplete();
        _ending.CancelAfter(farewell);
    }

    public void Dispose() => _ending.Cancel();

    /// <summary>A name and the data that follow it; none when it is cut off.</summary>
    public static (string Route, byte[] Data)? ReadPlain(ReadOnlySpan<byte> package) =>
        package.Length > 0 && package.Length > package[0]
            ? (Encoding.UTF8.GetString(package.Slice(1, package[0])), package[(1 + package[0])..].ToArray())
            : null;

    private async Task<int?> ReceiveAsync()
    {
        if (!_isFinishing)
            _ending.CancelAfter(longestSilence);
        for (var length = 0; ;)
        {
            if (length == _buffer.Length)
            {
                if (length >= mostBytes)
                    return null;
                Array.Resize(ref _buffer, Math.Min(mostBytes, length * 2));
            }
            var part = await socket.ReceiveAsync(_buffer.AsMemory(length), _ending.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            length += part.Count;
            if (part.EndOfMessage)
                return length;
        }
    }

    private async Task SendAllAsync()
    {
        try
        {
            await foreach (var package in _waiting.Reader.ReadAllAsync(_ending.Token))
            {
                await socket.SendAsync(package, WebSocketMessageType.Binary, true, _ending.Token);
                Interlocked.Add(ref _waitingBytes, -package.Length);
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _ending.Token);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException)
        {
            _ending.Cancel();
        }
    }
}
