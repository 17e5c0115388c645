/*
 * Accepts the client's WebSocket, opens a second one to the real server and passes whole messages
 * both ways. Each message is first noted in Requests or Answers and then offered to Meddle, which
 * may change, drop or multiply it or end the connection. When one direction ends, both sockets are
 * aborted, and the client has to connect anew.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Stands between the client and its server: it hears what both say, and can spoil or cut off their talk.</summary>
internal sealed class Relay : IDisposable
{
    /// <summary>Takes what one side sends, and gives what the other gets; none cuts the connection.</summary>
    public delegate IEnumerable<byte[]>? Meddling(bool isFromClient, byte[] package);

    private const int FirstBytes = 16 << 10;

    private readonly ContentServer entrance;
    /// <summary>
    /// Routes of requests still unanswered, by message id. Answers are matched to them by id to get
    /// their names.
    /// </summary>
    private readonly ConcurrentDictionary<uint, string> open = [];

    public Relay(string content, int port)
    {
        entrance = new ContentServer(content, context => ConnectAsync(context, port));
        // As behind a router: the server does not know by which port it is reached.
        entrance.Publish(ServerState.FileName, JsonSerializer.SerializeToUtf8Bytes(
            new ServerState { Version = "1.0.0", AosInfos = [new NetInfo { Port = port }] }, NetJson.Options));
    }

    public string Address => entrance.Address;

    public Meddling? Meddle { get; set; }

    /// <summary>All that the client said.</summary>
    public ConcurrentQueue<NetMessage> Requests { get; } = [];

    /// <summary>With the names of their requests.</summary>
    public ConcurrentQueue<(string Name, JsonObject Body)> Answers { get; } = [];

    public void Dispose() => entrance.Dispose();

    private async Task ConnectAsync(HttpContext context, int port)
    {
        using var client = await context.WebSockets.AcceptWebSocketAsync();
        using var server = new ClientWebSocket();
        // Requests that an earlier connection left unanswered must not lend their names to answers
        // on this one.
        open.Clear();
        await server.ConnectAsync(new Uri($"ws://localhost:{port}/"), CancellationToken.None);
        // The first direction to end is enough. Aborting both sockets then makes the other loop's
        // pending call fail, which PassAsync catches.
        await Task.WhenAny(PassAsync(client, server, isFromClient: true), PassAsync(server, client, isFromClient: false));
        client.Abort();
        server.Abort();
    }

    private async Task PassAsync(WebSocket from, WebSocket to, bool isFromClient)
    {
        var buffer = new byte[FirstBytes];
        try
        {
            while (true)
            {
                var length = 0;
                ValueWebSocketReceiveResult part;
                do
                {
                    // A message may come in several parts, so the buffer doubles when full: 40,000
                    // bytes take it from 16,384 over 32,768 to 65,536. It keeps that size for
                    // later messages.
                    if (length == buffer.Length)
                        Array.Resize(ref buffer, length * 2);
                    part = await from.ReceiveAsync(buffer.AsMemory(length), CancellationToken.None);
                    length += part.Count;
                }
                while (!part.EndOfMessage);
                if (part.MessageType == WebSocketMessageType.Close)
                    return;
                // A copy, because the buffer is overwritten by the next message while this one may
                // still be in use.
                var package = buffer[..length];
                // Noted before Meddle sees it, so an answer that never reaches the client is
                // listed too. OperationTests counts on that.
                Note(package);
                // null ends the connection, while an empty sequence drops only this message.
                if ((Meddle is { } meddle ? meddle(isFromClient, package) : [package]) is not { } passed)
                    return;
                foreach (var one in passed)
                    await to.SendAsync(one, WebSocketMessageType.Binary, true, CancellationToken.None);
            }
        }
        catch (Exception exception) when (exception is WebSocketException or ObjectDisposedException or OperationCanceledException)
        {
            // One side hung up.
        }
    }

    private void Note(byte[] package)
    {
        if (package is not [(byte)NetPackageKind.Message, ..] || NetMessage.Read(package.AsSpan(1)) is not { } message)
            return;
        if (message.Kind is NetMessageKind.Request or NetMessageKind.Notify)
        {
            Requests.Enqueue(message);
            open[message.Id] = message.Route;
        }
        else if (message.Kind == NetMessageKind.Answer && open.TryRemove(message.Id, out var route))
        {
            // "data.playerHandler.updatePlayTime" becomes "updatePlayTime". Without a dot
            // LastIndexOf gives -1, and the whole route is kept.
            Answers.Enqueue((route[(route.LastIndexOf('.') + 1)..], message.Body));
        }
    }
}
