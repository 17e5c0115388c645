using System.Net.Sockets;
using System.Runtime.InteropServices;
using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>
/// The small server as a program: it says where it listens, and ends when its input is closed, with the client that started it. One for
/// other computers stays until it is ended: in the background it has no input. Where another server keeps the accounts it waits for its
/// end; a client is led to that one meanwhile.
/// </summary>
internal static class ServerProcess
{
    private const string Occupied = "The game is running and keeps these accounts. As soon as you close it, this server begins.";

    private static readonly TimeSpan betweenTries = TimeSpan.FromSeconds(0.25);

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
            using var server = Start(options, isLeft);
            if (server is null)
                return 0;
            if (server.Store.News is { } news)
                Console.WriteLine(news);
            Console.WriteLine(server.Address);
            // It idles most of the time beside a game that can use the memory.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
            return Task.WaitAny(isLeft, server.Failure) == 0 ? 0 : End(server.Failure.Result);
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

    /// <summary>A thread of its own waits there to the end.</summary>
    private static Task WaitForEndOfInput() => Task.Factory.StartNew(
        static () =>
        {
            while (Console.In.ReadLine() is not null)
            {
            }
        },
        TaskCreationOptions.LongRunning);

    /// <summary>None when nobody needs it any more.</summary>
    private static GameServer? Start(GameServerOptions options, Task isLeft)
    {
        for (var told = ""; ;)
        {
            try
            {
                return new GameServer(options);
            }
            catch (FolderInUseException other)
            {
                var news = options.Place is null ? other.Address : Occupied;
                if (news.Length > 0 && news != told)
                    Console.WriteLine(told = news);
            }
            if (isLeft.Wait(betweenTries))
                return null;
        }
    }

    /// <summary>Without a word about the reason it is started again: where the accounts are damaged it finds their copy.</summary>
    private static int End(Exception exception)
    {
        Log.Exception(exception);
        if (exception.ToNews() is { } news)
            Console.WriteLine(news);
        return 1;
    }
}
