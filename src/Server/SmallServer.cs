using System.Diagnostics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The server that the client brings along: the same program in a process of its own.</summary>
public static class SmallServer
{
    public const string Option = "--serve";

    // Its input closes when nobody holds it any more.
    private static Process? running;

    public static int Run() => GameServer.Run(new GameServerOptions());

    /// <summary>Starts it; the game learns its address as soon as it listens.</summary>
    public static void Start()
    {
        SystemEnvironment.Instance?.ContentServer = null;
        Task.Run(() =>
        {
            var address = WaitForAddress();
            MainLoop.Post(() => SystemEnvironment.Instance?.ContentServer = address ?? "");
        });
    }

    private static string? WaitForAddress()
    {
        var program = Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // Started by "dotnet", the program itself is its first argument.
        if (Path.GetFileNameWithoutExtension(program).Equals("dotnet", StringComparison.OrdinalIgnoreCase))
            start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        start.ArgumentList.Add(Option);
        // There lie the secrets that both share.
        start.ArgumentList.Add("--data");
        start.ArgumentList.Add(Folders.Persistent);
        try
        {
            running = Process.Start(start);
            return running?.StandardOutput.ReadLine();
        }
        catch (Exception exception) when (exception is IOException or System.ComponentModel.Win32Exception)
        {
            Log.Error($"The small server does not start: {exception.Message}");
            return null;
        }
    }
}
