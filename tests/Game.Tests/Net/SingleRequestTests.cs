/*
 * Checks what a window hears of a request when the answer comes, comes late, or is lost with the
 * connection. Ask and Pay send through the one SingleRequest and note each callback in heard,
 * which Hears compares and empties. A Relay between game and server plays the bad connection:
 * HoldAnswers keeps answers back while isHolding is set, and other Meddle functions cut the line
 * or change a message.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>A window that asks its server for one thing at a time.</summary>
public sealed class SingleRequestTests : NetTest
{
    private readonly SingleRequest request = new();
    private readonly List<string> heard = [];
    /// <summary>
    /// What the server has sent and the game has not got yet, in the order of arrival.
    /// </summary>
    private readonly List<byte[]> held = [];
    private volatile bool isHolding;

    [Fact]
    public void The_window_hears_once_what_became_of_its_request_and_may_ask_again()
    {
        Ask();
        // No frame has run since Ask, so without a connection the failure is reported within Send
        // itself.
        Hears("NotSent");

        Relay = new Relay(Path.Combine(Folder, "content"), Port) { Meddle = HoldAnswers };
        bool? isConnected = null;
        NetManager.Instance.ConnectToServer("localhost", new Uri(Relay.Address).Port, result => isConnected = result);
        FramesUntil(() => isConnected == true);
        Ask();
        Ask();   // the first is still out
        FramesUntil(() => !request.IsOut);
        // One pair for two calls: the second Ask was dropped while the first was out. The account
        // is brought up to date before the window hears of it.
        Hears("account", "window");

        isHolding = true;
        Ask();
        // 95 steps of 0.1 make 9.5, and the request is still out; ten more make 10.5, and it has
        // been given up. The limit lies between.
        Frames(95, 0.1f);
        Assert.True(request.IsOut);
        Frames(10, 0.1f);
        Hears("Silence");

        Ask();
        // The late answer to the request that was given up, and the answer to the new one.
        FramesUntil(() => held.Count == 2);
        isHolding = false;
        OnlineManager.Instance.SendGetNotices();   // brings along what was held
        FramesUntil(() => !request.IsOut);
        // The late answer still reaches the account, but not the window, which has already heard
        // "Silence" for that request.
        Hears("account", "account", "window");

        var losses = 0;
        NetManager.Instance.ConnectionLost += () => losses++;
        // Null ends the connection, unlike an empty list, which only keeps the package back.
        Relay.Meddle = static (_, _) => null;
        Ask();
        var isFree = false;
        // Added after Ask, as handlers run in the order in which they were added: this one sees
        // the state after any that Ask itself attached.
        NetManager.Instance.ConnectionLost += () => isFree = !request.IsOut;
        FramesUntil(() => !request.IsOut);
        Frames(1);
        Hears("ConnectionLost");
        Assert.True(isFree);    // the next connection may stand at once
        Frames(10);
        Assert.Equal(1, losses);
    }

    [Fact]
    public void What_is_claimed_by_a_double_click_is_asked_for_once_and_keeps_nothing_else_waiting()
    {
        LoadTables();
        SignIn();
        var online = OnlineManager.Instance;
        var sent = NetManager.Instance.SentCount;
        Action[] claims =
        [
            () => online.SendRewardTutorial(10), () => online.SendRewardDailyQuest(1), () => online.SendRewardDailyQuest(2),
            () => online.SendReceiveMail(1, 1), () => online.SendReceiveMail(1, 2), online.SendReceiveAllMails,
            () => online.SendPlayerTitleAcquire(1, online.OnReceivePlayerTitleAcquire),
            () => online.SendPlayerTitleAcquire(2, online.OnReceivePlayerTitleAcquire),
            () => online.SendRewardGameEventQuest(1, 1, online.OnReceiveRewardGameEventQuest),
            () => online.SendRewardGameEventQuest(1, 2, online.OnReceiveRewardGameEventQuest),
        ];
        ClaimAll();
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        ClaimAll();   // whatever became of it

        // Each claim is pressed twice and may raise the count by just one. No frame runs between
        // them, so the others are still unanswered: from 5 sent, the ten claims lead to 15. The
        // same kind with another number counts as a claim of its own.
        void ClaimAll()
        {
            foreach (var claim in claims)
            {
                claim();
                claim();
                Assert.Equal(++sent, NetManager.Instance.SentCount);
            }
        }
    }

    /// <summary>"Try again" would be wrong, as the first is still under way. Who presses reads that, and may leave.</summary>
    [Fact]
    public void What_pays_is_late_rather_than_lost_and_shows_its_result_when_it_comes()
    {
        LoadTables();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        // Set only after the sign-in, so that the answers to the sign-in itself pass untouched.
        Relay.Meddle = HoldAnswers;
        isHolding = true;
        Pay();
        FramesUntil(() => held.Count > 0);
        Assert.True(request.IsExpected);
        Frames(105, 0.1f);
        // Compared without Hears, which would demand that the request is over and would empty the
        // list.
        Assert.Equal(["Late"], heard);
        Assert.True(request.IsBusy());
        Assert.False(request.IsExpected);
        // Dropped, as the first is still out; the count of requests at the end proves it.
        Pay();
        isHolding = false;
        OnlineManager.Instance.SendGetNotices();   // brings along what was held
        FramesUntil(() => !request.IsOut);
        Hears("Late", "account", "window");
        Assert.Single(Relay.Requests, static asked => asked.Route.EndsWith("receiveAllMails", StringComparison.Ordinal));
    }

    /// <summary>It would pay twice; the window is free as soon as that is certain.</summary>
    [Fact]
    public void An_older_server_is_not_asked_again_for_what_it_may_have_done()
    {
        LoadTables();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        // The request reaches the server, but its answer ends the connection, so the game cannot
        // know whether it was paid.
        Relay.Meddle = static (isFromClient, package) => isFromClient ? [package] : null;
        Pay();
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected);
        Assert.True(request.IsOut);
        // Takes the field knowsNumbers out of the messages that have it, which makes the server
        // look like an older one. Everything else passes unchanged.
        Relay.Meddle = static (_, package) =>
        {
            if (package is not [(byte)NetPackageKind.Message, ..] || NetMessage.Read(package.AsSpan(1)) is not { } message
                || !message.Body.Remove(nameof(NetLoadPlayer.knowsNumbers)))
                return [package];
            return [message.ToPackage()];
        };
        SignIn();
        Frames(2);
        // The loss is reported only after the next sign-in, when it is clear that this server
        // cannot be asked again without the risk of paying twice.
        Hears("ConnectionLost");
        Assert.Single(Relay.Requests, static asked => asked.Route.EndsWith("receiveAllMails", StringComparison.Ordinal));
    }

    [Fact]
    public void A_ring_turns_where_a_press_waits_for_the_server()
    {
        EnterMainScene();
        LoadTables();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        var feedback = UiTouchFeedBackWindow.Instance!;
        feedback.Open();
        feedback.SetTouchEffectEnabled(true);
        Relay.Meddle = HoldAnswers;
        isHolding = true;
        var pointer = new Pointer(() => Frames(1));
        pointer.Press(new Vector2(300, 300));
        // Released before the request goes out, so the ring has to remember where the last press
        // was.
        pointer.Release();
        Ask();
        Frames(150);
        Assert.Equal(new Vector3(300, 300, 0), Assert.Single(feedback.Owner.Children, static child => child.ActiveSelf).Transform.Position);
        isHolding = false;
        OnlineManager.Instance.SendGetNotices();   // brings along what was held
        FramesUntil(() => !feedback.Owner.Children.Any(static child => child.ActiveSelf));
    }

    [Fact]
    public void Whoever_keeps_something_of_the_account_hears_when_it_was_loaded_again()
    {
        LoadTables();
        var loads = 0;
        OnlineManager.Instance.AccountLoaded += () => loads++;
        SignIn();
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.Equal(2, loads);
    }

    private void Ask() => request.Send<NetListMyPlayers>(
        static callback => new NetListMyPlayers().Send(callback), _ => heard.Add("account"), _ => heard.Add("window"),
        failure => heard.Add(failure.ToString()));

    private void Pay() => request.Send<NetReceiveAllMails>(
        static callback => new NetReceiveAllMails().Send(callback), _ => heard.Add("account"), _ => heard.Add("window"),
        failure => heard.Add(failure.ToString()));

    /// <summary>
    /// Also demands that the request is over, and empties the list, so that each call sees only
    /// what was heard since the last one.
    /// </summary>
    private void Hears(params string[] expected)
    {
        Assert.Equal(expected, heard);
        Assert.False(request.IsOut);
        heard.Clear();
    }

    private IEnumerable<byte[]> HoldAnswers(bool isFromClient, byte[] package)
    {
        // What the game sends passes in any case; only answers are held.
        if (isFromClient)
            return [package];
        // The lock keeps the list whole between adding to it and emptying it, should packages
        // arrive on several threads.
        lock (held)
        {
            if (isHolding)
            {
                held.Add(package);
                return [];
            }
            // Held packages leave only when another one arrives, and before it: with a and b held,
            // c brings a, b, c. That is why the tests send a further request after they clear
            // isHolding.
            byte[][] all = [.. held, package];
            held.Clear();
            return all;
        }
    }
}
