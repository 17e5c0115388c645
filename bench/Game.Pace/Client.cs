using System.Diagnostics;
using Quellmoor.Game.Tests;
using Quellmoor.Server;

namespace Quellmoor.Game.Pace;

/// <summary>The game as a player has it, but for the windows: it asks what they ask, and its copy of the account takes the answers.</summary>
internal sealed class Client : IDisposable
{
    private const float Frame = 1f / 60;
    private const int QuietFrames = 3;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>To these a refusal is an answer, too: there is none.</summary>
    private static readonly string[] questions = ["getPurchaseEvent", "guildWarGetBaseData", "loadLoginPlatformBind"];

    private readonly GameServer server;
    private readonly ManualClock clock;
    private readonly Relay relay;

    public Client(GameServer server, ManualClock clock, long uid, string password)
    {
        this.server = server;
        this.clock = clock;
        relay = new Relay(Folders.Content, new Uri(server.Address).Port);
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = relay.Address };
        ConfigUtil.SetUid(uid, GameOptionUtil.ServerType);
        ConfigUtil.SetPw(password, GameOptionUtil.ServerType);
    }

    /// <summary>Requests that were sent at least once.</summary>
    public SortedSet<string> Used { get; } = new(StringComparer.Ordinal);

    public Earnings Earnings { get; } = new();

    /// <summary>What was refused although the player could expect it, and how often.</summary>
    public SortedDictionary<string, int> Faults { get; } = new(StringComparer.Ordinal);

    public void Dispose() => relay.Dispose();

    public void SignIn()
    {
        OnlineManager.Instance.IsLogin = false;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        WaitUntil(static () => OnlineManager.Instance.IsLogin);
        Settle();
        relay.Answers.Clear();   // some of these questions are only whether there is anything
    }

    public void SignOut()
    {
        OnlineManager.Instance.IsLogin = false;   // or the next frame would connect him again
        NetManager.Instance.Disconnect();
        UserManager.Instance.SetPid(0);           // or the game would claim at the next visit what the rules have paid in the field
        SpinWait.SpinUntil(() => server.SessionCount == 0);
    }

    /// <summary>Waits until it is so; in real time nothing takes as long as that.</summary>
    public void WaitUntil(Func<bool> condition)
    {
        for (var limit = Stopwatch.StartNew(); !condition();)
        {
            if (limit.Elapsed > patience)
                throw new TimeoutException();
            Thread.Sleep(1);
            Step();
        }
    }

    /// <summary>Lets so much time go by for everybody.</summary>
    public void Pass(double seconds)
    {
        clock.Advance(seconds);
        Settle();
    }

    /// <summary>Asks for something that must work: who is refused notes a fault.</summary>
    public bool Ask(Action send)
    {
        send();
        Settle();
        var isOk = true;
        while (relay.Answers.TryDequeue(out var answer))
        {
            Earnings.Note(answer.Name, answer.Body);
            var code = NetManager.GetInt32Value(answer.Body, "resultCode");
            if (code <= (int)RESULT_CODE.OK || questions.Contains(answer.Name))
                continue;
            var fault = $"{answer.Name}: {(RESULT_CODE)code}";
            Faults[fault] = Faults.GetValueOrDefault(fault) + 1;
            isOk = false;
        }
        return isOk;
    }

    /// <summary>Asks for something that must work, and gives the answer.</summary>
    public T Ask<T>(Action<Action<T>> send) where T : NetAnswer, new()
    {
        var heard = new T();
        Ask(() => Send(send, heard));
        return heard;
    }

    /// <summary>Asks for something that goes on until the account's means are used up: a refusal is the end of it.</summary>
    public bool Try<T>(Action<Action<T>> send) where T : NetAnswer, new()
    {
        var heard = new T();
        Send(send, heard);
        Settle();
        while (relay.Answers.TryDequeue(out var answer))
            Earnings.Note(answer.Name, answer.Body);
        return heard.IsOk;
    }

    /// <summary>Sends a request and copies the answer, which lives only until its callback returns.</summary>
    private static void Send<T>(Action<Action<T>> send, T copy) where T : NetAnswer
    {
        var take = typeof(OnlineManager).GetMethods().FirstOrDefault(static method => method.GetParameters() is [var answer] && answer.ParameterType == typeof(T))
            ?.CreateDelegate<Action<T>>(OnlineManager.Instance);
        send(answer =>
        {
            copy.Read(answer.Write());
            take?.Invoke(answer);
        });
    }

    /// <summary>Waits until everything was answered, and whatever the game asked because of the answers.</summary>
    private void Settle()
    {
        for (var quiet = 0; quiet < QuietFrames; quiet++)
        {
            Step();
            if (NetManager.Instance.WaitingCount == 0)
                continue;
            WaitUntil(static () => NetManager.Instance.WaitingCount == 0);
            quiet = 0;
        }
        while (relay.Requests.TryDequeue(out var request))
            Used.Add(request.Route[(request.Route.LastIndexOf('.') + 1)..]);
    }

    private void Step()
    {
        clock.Advance(Frame);
        MainLoop.RunFrame();
    }
}
