using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>A small server on this computer, and a client that speaks to it through a real socket.</summary>
public abstract class NetTest : GameTest
{
    protected NetTest()
    {
        InstallContent();
        Directory.CreateDirectory(Path.Combine(Folder, "content", "server"));
        Server = StartServer();
    }

    protected GameServer Server { get; set; }

    protected int Port => new Uri(Server.Address).Port;

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }

    /// <summary>Keeps its accounts where the one before kept them.</summary>
    protected GameServer StartServer() =>
        new(new GameServerOptions { Content = Path.Combine(Folder, "content"), Accounts = Path.Combine(Folder, "accounts") });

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

    protected NetEnter Enter(long uid = 0, string pw = "", long udid = 7) => Ask<NetEnter>((enter, callback) =>
        enter.Send(100, OnlineManager.CreateLoginToken(5, pw, uid, udid), 2, 12, 1, null, callback));
}
