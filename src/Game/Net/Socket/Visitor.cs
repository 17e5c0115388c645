using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>
/// A client without a game around it: it asks, tells, and keeps what the server says to it. For tests and samples that need another
/// player; whoever waits for an answer waits here.
/// </summary>
public sealed class Visitor : IDisposable
{
    private const long FirstDevice = 9;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private readonly ConcurrentDictionary<uint, TaskCompletionSource<JsonObject>> _waiting = [];
    private readonly ConcurrentQueue<JsonObject> _pushes = [];
    private readonly SocketClient _socket;
    private uint _lastId;

    /// <summary>Comes as a guest with a new player.</summary>
    public Visitor(int port, string name) : this(port)
    {
        Ask("enter", new JsonObject { ["token"] = OnlineManager.CreateLoginToken(5, "", 0, FirstDevice) });
        Pid = (long)Ask("createPlayer", new JsonObject { ["name"] = name, ["job"] = 3 })["player"]!["pid"]!;
        Ask("loadPlayer", new JsonObject { ["pid"] = Pid });
    }

    /// <summary>Comes with a known account.</summary>
    public Visitor(int port, long uid, string password, long pid, long device = FirstDevice) : this(port)
    {
        Ask("enter", new JsonObject { ["token"] = OnlineManager.CreateLoginToken(5, password, uid, device) });
        Pid = pid;
        Ask("loadPlayer", new JsonObject { ["pid"] = pid });
    }

    private Visitor(int port)
    {
        var isOpen = new TaskCompletionSource();
        _socket = new SocketClient { Answered = Hear, Pushed = _pushes.Enqueue };
        _socket.Open("localhost", port, () => _socket.Handshake(_ => isOpen.SetResult()));
        Expect(isOpen.Task.Wait(patience), "The server does not listen");
    }

    public long Pid { get; }

    public void Dispose() => _socket.Forget();

    public JsonObject Ask(string request, JsonObject body)
    {
        var answer = Send(NetManagerUtil.RouteOf(request), body);
        Expect(answer.Wait(patience), $"{request} was not answered");
        return answer.Result;
    }

    /// <summary>Says all of it at once, and waits for the answers.</summary>
    public void Say(IEnumerable<NetMessage> messages)
    {
        var answers = new List<Task>();
        foreach (var message in messages)
        {
            if (message.Kind == NetMessageKind.Request)
                answers.Add(Send(message.Route, message.Body));
            else
                _socket.Notify(message.Route, message.Body);
        }
        Expect(Task.WaitAll([.. answers], patience), "Not everything was answered");
    }

    public void Tell(string notify, JsonObject body) => _socket.Notify(NetManagerUtil.RouteOf(notify), body);

    /// <summary>Waits for the next push, whatever it is.</summary>
    public JsonObject HearNext()
    {
        JsonObject? push = null;
        Expect(SpinWait.SpinUntil(() => _pushes.TryDequeue(out push), patience), "Nobody said anything");
        return push!;
    }

    /// <summary>The next push of that name, about that player if one is named; others before it are passed over.</summary>
    public JsonObject Hear(string name, long pid = 0)
    {
        JsonObject? push = null;
        Expect(
            SpinWait.SpinUntil(() => _pushes.TryDequeue(out push) && (string?)push["PKT"] == name && (pid == 0 || PidOf(push) == pid), patience),
            $"Nobody said {name}");
        return push!;

        static long? PidOf(JsonObject push) => (long?)(push["playerData"] ?? push)["pid"];
    }

    private Task<JsonObject> Send(string route, JsonObject body)
    {
        var id = ++_lastId;
        var answer = _waiting[id] = new TaskCompletionSource<JsonObject>();
        _socket.Request(id, route, body);
        return answer.Task;
    }

    private void Hear(JsonObject answer, uint id)
    {
        if (_waiting.TryRemove(id, out var asked))
            asked.SetResult(answer);
    }

    private static void Expect(bool isTrue, string otherwise)
    {
        if (!isTrue)
            throw new TimeoutException(otherwise);
    }
}
