using System.Diagnostics;
using System.Globalization;
using System.Net;
using Microsoft.Data.Sqlite;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The server that the client brings along: the same program in a process of its own. When it ends it is started again.</summary>
public static class SmallServer
{
    public const string Option = "--serve";

    /// <summary>An option of the client, and of the server that it starts.</summary>
    public const string DeveloperOption = "--developer";

    private const int MostDeaths = 3;

    /// <summary>A server that has lived so long did not die of its start.</summary>
    private static readonly TimeSpan healthy = TimeSpan.FromMinutes(1);

    public static int Run(IPEndPoint? place, bool isForDevelopers) =>
        ServerProcess.Run(new GameServerOptions { Place = place, IsForDevelopers = isForDevelopers });

    /// <summary>Starts it; the game learns its address as soon as it listens.</summary>
    public static void Start(bool isForDevelopers)
    {
        SystemEnvironment.Instance?.ContentServer = null;
        SystemEnvironment.Instance?.FindLostAccount = FindLostAccount;
        new Thread(() => Keep(isForDevelopers)) { IsBackground = true, Name = nameof(SmallServer) }.Start();
    }

    /// <summary>Finds the account of a player whose own files are gone, or lead elsewhere, while it lies here unharmed.</summary>
    private static OtherAccount? FindLostAccount(long uid)
    {
        try
        {
            return AccountStore.FindLost(Folders.Accounts, uid);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Warning($"The account cannot be sought: {exception.Message}");
            return null;
        }
    }

    private static void Keep(bool isForDevelopers)
    {
        for (var deaths = 0; deaths < MostDeaths; deaths++)
        {
            var life = Stopwatch.StartNew();
            if (!TryLive(isForDevelopers))
                return;
            MainLoop.Post(static () => SystemEnvironment.Instance?.ContentServer = null);
            if (life.Elapsed > healthy)
                deaths = 0;
        }
        End(ServerNews.Broken);
    }

    /// <summary>Returns when it is dead; false when another one would not live either.</summary>
    private static bool TryLive(bool isForDevelopers)
    {
        try
        {
            // Its input closes when nobody holds the process any more.
            using var process = Process.Start(Program(isForDevelopers))!;
            ServerNews? news = null;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (!Enum.TryParse<ServerNews>(line, out var word))
                    Tell(line, news);
                else if (word is ServerNews.Restored or ServerNews.Lost)
                    news = word;
                else
                    return End(word);
            }
            return true;
        }
        catch (Exception exception) when (exception is IOException or System.ComponentModel.Win32Exception)
        {
            Log.Error($"The small server does not start: {exception.Message}");
            return End(ServerNews.Broken);
        }
    }

    private static ProcessStartInfo Program(bool isForDevelopers)
    {
        var program = Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // Started by "dotnet", the program itself is its first argument.
        if (Path.GetFileNameWithoutExtension(program).Equals("dotnet", StringComparison.OrdinalIgnoreCase))
            start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        start.ArgumentList.Add(Option);
        if (isForDevelopers)
            start.ArgumentList.Add(DeveloperOption);
        // There lie the secrets that both share.
        start.ArgumentList.Add("--data");
        start.ArgumentList.Add(Folders.Persistent);
        if (Clock.Source is ShiftedClock)
        {
            start.ArgumentList.Add("--now");
            start.ArgumentList.Add(Clock.UtcNow.ToString("o", CultureInfo.InvariantCulture));
        }
        return start;
    }

    /// <summary>Tells the game where the server is. It waits for that, so bad news is read before it goes on.</summary>
    private static void Tell(string address, ServerNews? news) => MainLoop.Post(() =>
    {
        if (news is { } bad)
            UiUtil.SetMessageBuiltInFont(bad.ToText(), BuiltInStringId.NOTICE, _ => Connect());
        else
            Connect();

        void Connect() => SystemEnvironment.Instance?.ContentServer = address;
    });

    private static bool End(ServerNews reason)
    {
        MainLoop.Post(() => OnlineManager.Instance.EndGame(reason.ToText()));
        return false;
    }
}
