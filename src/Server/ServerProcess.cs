using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The small server as a program: it says where it listens, and ends with the client that started it, unless somebody else still plays
/// here. One for other computers stays until it is ended, and goes before the others: in the background it has no input. Where another
/// server keeps the accounts it waits for its end; a client is led to that one meanwhile.
/// </summary>
internal static class ServerProcess
{
    private const string Occupied = "Another server keeps these accounts. As soon as it ends, this one begins.";

    private static readonly TimeSpan betweenLooks = TimeSpan.FromSeconds(0.25);

    /// <summary>Who plays in another window of the one who started the server, and changes the region at the title, is back after a moment.</summary>
    private static readonly TimeSpan untilGuestIsBack = TimeSpan.FromSeconds(5);

    public static int Run(GameServerOptions options)
    {
        // Asked to end, it still writes what it writes at every end.
        var ending = new TaskCompletionSource();
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Leave);
        var isLeft = options.Place is null ? Task.WhenAny(WaitForEndOfInput(), ending.Task) : ending.Task;
        try
        {
            using var precedence = options.Place is null ? null : Insist(() => FolderClaim.TakePrecedence(options.Accounts), isLeft, _ => Occupied);
            while (true)
            {
                using var server = Insist(() => new GameServer(options), isLeft, other => options.Place is null ? other.Address : "");
                if (server is null)
                    return 0;
                if (server.Store.News is { } news)
                    Console.WriteLine(news);
                Console.WriteLine(server.Address);
                if (options.Place is { } place && !IPAddress.IsLoopback(place.Address))
                    Invite(place);
                // It idles most of the time beside a game that can use the memory.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
                if (Stay(server, isLeft, ending.Task))
                    return server.Failure.IsCompleted ? End(server.Failure.Result) : 0;
            }
        }
        catch (Exception exception) when (options.Place is not null && exception.GetBaseException() is SocketException refusal)
        {
            Console.Error.WriteLine($"{options.Place}: {refusal.Message}");
            return 1;
        }
        catch (Exception exception)
        {
            return End(exception);
        }

        void Leave(PosixSignalContext signal)
        {
            signal.Cancel = true;
            ending.TrySetResult();
        }
    }

    /// <summary>Prints what friends type on their computers, in the same network or, with an address that is known there, from elsewhere.</summary>
    private static void Invite(IPEndPoint place)
    {
        var isAnywhere = place.Address.Equals(IPAddress.Any) || place.Address.Equals(IPAddress.IPv6Any);
        Console.WriteLine($"Friends copy {NetKeys.Place} into FOLDER{Path.DirectorySeparatorChar}Keys, then start");
        foreach (var address in isAnywhere ? FindOwnAddresses() : [place.Address])
            Console.WriteLine($"  Quellmoor --server {new IPEndPoint(address, place.Port)} --data FOLDER");
    }

    /// <summary>This computer's addresses in networks that lead on to others; those between its own programs do not.</summary>
    private static List<IPAddress> FindOwnAddresses()
    {
        var networks = NetworkInterface.GetAllNetworkInterfaces().Where(static card => card.OperationalStatus == OperationalStatus.Up)
            .Select(static card => card.GetIPProperties()).ToList();
        var open = networks.FindAll(static network => network.GatewayAddresses.Count > 0);
        return
        [
            .. (open.Count > 0 ? open : networks).SelectMany(static network => network.UnicastAddresses).Select(static known => known.Address)
                .Where(static address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address)),
        ];
    }

    /// <summary>Lets the server run as long as it is needed; false when another one goes first.</summary>
    private static bool Stay(GameServer server, Task isLeft, Task isEnded)
    {
        Stopwatch? sinceGuest = null;
        while (!server.Failure.IsCompleted && !isEnded.IsCompleted)
        {
            if (server.IsAnotherFirst)
                return false;
            if (isLeft.IsCompleted && server.SessionCount > 0)
                sinceGuest = Stopwatch.StartNew();
            else if (isLeft.IsCompleted && !(sinceGuest?.Elapsed < untilGuestIsBack))
                return true;
            Task.WaitAny([server.Failure, isEnded], betweenLooks);
        }
        return true;
    }

    /// <summary>Waits in a thread of its own until whoever started the server is gone.</summary>
    private static Task WaitForEndOfInput() => Task.Factory.StartNew(
        static () =>
        {
            while (Console.In.ReadLine() is not null)
            {
            }
        },
        TaskCreationOptions.LongRunning);

    /// <summary>Tries until nobody else keeps the accounts, and says so where there is something to say. None when nobody needs it any more.</summary>
    private static T? Insist<T>(Func<T> take, Task isLeft, Func<FolderInUseException, string> tell) where T : class
    {
        var told = "";
        for (var wait = TimeSpan.Zero; !isLeft.Wait(wait); wait = betweenLooks)
        {
            try
            {
                return take();
            }
            catch (FolderInUseException other)
            {
                var news = tell(other);
                if (news.Length > 0 && news != told)
                    Console.WriteLine(told = news);
            }
        }
        return null;
    }

    /// <summary>Prints the reason why the server ends. Without one it is started again: where the accounts are damaged it finds their copy.</summary>
    private static int End(Exception exception)
    {
        Log.Exception(exception);
        if (exception.ToNews() is { } news)
            Console.WriteLine(news);
        return 1;
    }
}
