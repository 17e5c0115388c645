using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>A small server on this computer, and a client that speaks to it through a real socket.</summary>
public abstract class NetTest : GameTest
{
    private static readonly string TableBundle = AssetBundleUtile.GetFileName(ABConstants.TableScriptableObject);

    /// <summary>Packing them takes a while.</summary>
    private static byte[]? realTables;

    protected NetTest()
    {
        InstallContent();
        ServerTime = new MovedTime(Time);
        Directory.CreateDirectory(Path.Combine(Folder, "content", "server"));
        Server = StartServer();
    }

    protected GameServer Server { get; set; }

    protected MovedTime ServerTime { get; }

    /// <summary>Holds from the next start on.</summary>
    protected bool IsForDevelopers { get; set; }

    /// <summary>Where the server listens from the next start on.</summary>
    protected IPEndPoint? ServerPlace { get; set; }

    protected string AccountsFolder => Path.Combine(Folder, "accounts");

    protected int Port => new Uri(Server.Address).Port;

    /// <summary>Through which the client speaks to its server, if a test listens to them.</summary>
    private protected Relay? Relay { get; set; }

    public override void Dispose()
    {
        Relay?.Dispose();
        try
        {
            AssertSaved();
        }
        finally
        {
            Server.Dispose();
            base.Dispose();
        }
    }

    /// <summary>Keeps its accounts where the one before kept them.</summary>
    protected GameServer StartServer() => new(new GameServerOptions
    {
        Content = Path.Combine(Folder, "content"),
        Accounts = AccountsFolder,
        Time = ServerTime,
        IsForDevelopers = IsForDevelopers,
        Place = ServerPlace,
    });

    /// <summary>From now on both sides have these tables.</summary>
    protected void PublishTables(params (string Name, string Rows)[] tables)
    {
        LoadTables(tables);
        File.Copy(Path.Combine(DevicePathUtil.AssetBundlePath, TableBundle), Path.Combine(Folder, "content", ContentServer.Folder, TableBundle));
        Restart();
    }

    /// <summary>From now on both sides have the tables with which the game is played.</summary>
    protected void PublishTables()
    {
        PublishServerTables();
        File.Copy(Path.Combine(Folder, "content", ContentServer.Folder, TableBundle), Path.Combine(DevicePathUtil.AssetBundlePath, TableBundle));
        TableManager.Instance.Initialize();
    }

    /// <summary>Only the server has them, as in its own process.</summary>
    protected void PublishServerTables()
    {
        var published = Path.Combine(Folder, "content", ContentServer.Folder, TableBundle);
        if (realTables is null)
        {
            Quellmoor.Content.TablePart.Build(Path.Combine(Folder, "content"));
            realTables = File.ReadAllBytes(published);
        }
        File.WriteAllBytes(published, realTables);
        Restart();
    }

    protected void Restart()
    {
        Server.Dispose();
        Server = StartServer();
    }

    /// <summary>The next one finds the files as this one leaves them when it has no time to end.</summary>
    protected void KillServer()
    {
        var accounts = AccountsFolder;
        var left = Path.Combine(Folder, "left");
        Directory.CreateDirectory(left);
        foreach (var file in Directory.GetFiles(accounts, "accounts.db*"))
            File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        Server.Dispose();
        Directory.Delete(accounts, recursive: true);
        Directory.Move(left, accounts);
        Server = StartServer();
    }

    /// <summary>Somebody with an account of his own, who is not here.</summary>
    protected long Settle(string name, Action<ServerPlayer>? prepare = null) => Server.Act(() =>
    {
        var player = new PlayerRules(Server).Create(Server.Store.Create(Server.Now).Account.Uid, name, (int)JOB_TYPE.MAGE);
        prepare?.Invoke(player);
        return player.Pid;
    });

    /// <summary>Changes the player on the server. The game does not hear of it before it signs in again.</summary>
    protected void Change(Action<ServerPlayer> change) => Change(UserManager.Instance.Pid, change);

    protected void Change(long pid, Action<ServerPlayer> change) => Server.Act(() => change(Server.FindPlayer(pid)!));

    /// <summary>What lies on the server's disk, read between its own changes.</summary>
    protected NetGetFullPlayerData Saved(long pid) => Server.Act(() => Server.Store.Load(pid));

    /// <summary>As the title does it for a guest, up to the full load.</summary>
    protected void SignIn()
    {
        SystemEnvironment.Instance!.ContentServer = Relay?.Address ?? Server.Address;
        OnlineManager.Instance.IsLogin = false;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(() => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        Frames(2);
        if (ConfigUtil.GetUid(GameOptionUtil.ServerType) == 0)
            OnlineManager.Instance.SendEnter();
        // What the client asks at once is answered too: now the test may look into the server.
        FramesUntil(() => OnlineManager.Instance.IsLogin && NetManager.Instance.WaitingCount == 0);
    }

    protected void Connect()
    {
        bool? isConnected = null;
        NetManager.Instance.ConnectToServer("localhost", Port, result => isConnected = result);
        FramesUntil(() => isConnected == true);
    }

    /// <summary>Sends a request and waits for its answer.</summary>
    protected T Ask<T>(Action<T, Action<T>> send) where T : NetRequest<T>, new()
    {
        T? answer = null;
        send(new T(), heard => answer = heard);
        FramesUntil(() => answer is not null);
        return answer!;
    }

    /// <summary>Sends a request and waits for what it comes to.</summary>
    protected RESULT_CODE Code<T>(Action<T, Action<T>> send) where T : NetRequest<T>, new() => (RESULT_CODE)Ask(send).resultCode;

    /// <summary>What a visitor's request came to.</summary>
    protected static RESULT_CODE Code(JsonObject answer) => (RESULT_CODE)(int)answer["resultCode"]!;

    protected NetEnter Enter(long uid = 0, string pw = "", long udid = 7) => Ask<NetEnter>((enter, callback) =>
        enter.Send(100, OnlineManager.CreateLoginToken(5, pw, uid, udid), 2, 12, 1, null, callback));

    /// <summary>A rule that forgets to say what it has changed would lose it with the next start.</summary>
    private void AssertSaved() => Server.Act(() =>
    {
        foreach (var pid in Server.PlayersHere)
        {
            var here = Server.FindPlayer(pid)!.Data;
            var saved = Server.Store.Load(pid);
            foreach (var part in here.Fields)
                Assert.Equal(JsonSerializer.Serialize(part.GetValue(saved), NetJson.Options), JsonSerializer.Serialize(part.GetValue(here), NetJson.Options));
        }
    });

    /// <summary>
    /// Begins at noon on a Wednesday, whenever and wherever the tests run: no midnight, weekend or season comes between. It goes on with the
    /// frames, however long the computer takes for them, and can be set forward.
    /// </summary>
    protected sealed class MovedTime(ManualClock clock) : TimeProvider
    {
        private static readonly DateTimeOffset begin = new(2027, 1, 6, 12, 0, 0, TimeSpan.Zero);

        public TimeSpan Ahead { get; set; }

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => begin + TimeSpan.FromSeconds(clock.FrameTime) + Ahead;
    }
}
