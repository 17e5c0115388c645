using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>One connected client: who it is, and the player that it has chosen.</summary>
public sealed class Session(WebSocket socket, Func<Session, NetMessage, Task<JsonObject?>> answer)
{
    /// <summary>
    /// Requests are small: whoever sends more is no client, nor who does not take its answers. The most that waits for one is all that he owns, at most
    /// 300 kB, and the people of a crowded town, 500 kB together.
    /// </summary>
    private const int MostBytes = 256 << 10, MostBytesWaiting = 1 << 20;

    private readonly NetPackages packages = new(socket, MostBytes, MostBytesWaiting);
    private readonly Queue<(string Name, JsonObject Push)> afterwards = [];
    private bool hasShakenHands;

    /// <summary>The name that the web server gives its connection.</summary>
    public string Connection { get; init; } = "";

    /// <summary>Where it comes from: what one person can have many of there counts as one.</summary>
    public string Address { get; init; } = "";

    /// <summary>Those of one address wait here for each other: whoever has twenty connections keeps the others waiting as if he had one.</summary>
    public SemaphoreSlim Turn { get; set; } = new(1, 1);

    /// <summary>The address by which it has found this server. Ends in a slash.</summary>
    public string Home { get; init; } = "";

    /// <summary>Its account; 0 until it has signed in.</summary>
    public long Uid { get; set; }

    /// <summary>Which of the account's devices it says it is.</summary>
    public long Device { get; set; }

    /// <summary>How many accounts were made for it.</summary>
    public int Accounts { get; set; }

    public ServerPlayer? Player { get; set; }

    /// <summary>When it last said something: a client that sleeps with its computer says nothing, and does not hang up.</summary>
    public DateTime LastHeard { get; set; }

    /// <summary>The language in which made-up players talk to it.</summary>
    public LANGUAGE_TYPE Language { get; init; } = LANGUAGE_TYPE.EN;

    /// <summary>Answers one request after the other until the client is gone.</summary>
    public Task RunAsync() => packages.RunAsync(Receive);

    public void Push(string name, JsonObject push) => Push(Write(name, push));

    /// <summary>Sends what was written before: what many are told is written once.</summary>
    public void Push(byte[] written) => packages.Send(written);

    public static byte[] Write(string name, JsonObject push)
    {
        push["PKT"] = name;
        return new NetMessage(NetMessageKind.Push, 0, "jsonPush", push).ToPackage();
    }

    /// <summary>Sends something behind the answer to the present request.</summary>
    public void PushAfterwards(string name, JsonObject push) => afterwards.Enqueue((name, push));

    /// <summary>Tells it why, and hangs up.</summary>
    public void Kick(RESULT_CODE reason)
    {
        Push("kick", new JsonObject { ["resultCode"] = (int)reason });
        HangUp();
    }

    public void HangUp()
    {
        Uid = 0;
        Player = null;
        packages.Finish();
    }

    private async Task Receive(ReadOnlyMemory<byte> package)
    {
        switch ((NetPackageKind)package.Span[0])
        {
            case NetPackageKind.Handshake when !hasShakenHands:
                hasShakenHands = true;
                packages.SendHandshake();
                break;
            case NetPackageKind.Message when hasShakenHands && NetMessage.Read(package.Span[1..]) is { } message:
                if (message.Kind <= NetMessageKind.Notify && await Answer(message) is { } body && message.Kind == NetMessageKind.Request)
                    packages.Send(new NetMessage(NetMessageKind.Answer, message.Id, "", body).ToPackage());
                while (afterwards.TryDequeue(out var next))
                    Push(next.Name, next.Push);
                break;
        }
    }

    /// <summary>Answers a request. Whatever a client sends, the others go on.</summary>
    private async Task<JsonObject?> Answer(NetMessage message)
    {
        try
        {
            return await answer(this, message);
        }
        catch (MalformedRequestException)
        {
            return new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_INVALID_PARAMETER };
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_SERVER_INTERNAL_FAILURE };
        }
    }
}
