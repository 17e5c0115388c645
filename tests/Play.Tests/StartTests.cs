using System.Diagnostics;
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

/// <summary>The program as players start it, with a server in a process of its own.</summary>
public sealed class StartTests
{
    /// <summary>What was built, and what players are sent, if that was made before.</summary>
    public static TheoryData<string> Programs =>
        [Path.Combine(AppContext.BaseDirectory, "Quellmoor.dll"), .. Environment.GetEnvironmentVariable("PUBLISHED_GAME") is { } sent ? [sent] : (string[])[]];

    [Theory]
    [MemberData(nameof(Programs))]
    public void The_game_brings_a_server_along_and_finds_it(string game)
    {
        var folder = Directory.CreateTempSubdirectory("start-");
        Folders.UsePersistent(folder.FullName);
        ConfigUtil.SetAgree(1);
        var isBuilt = Path.GetExtension(game) == ".dll";
        var start = new ProcessStartInfo(isBuilt ? "dotnet" : game,
        [
            .. isBuilt ? [game] : (string[])[], "--data", folder.FullName,
            "--screenshot", Path.Combine(folder.FullName, "late.png"), "--after", "120",   // only when it never comes to that
        ])
        { RedirectStandardError = true };
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        using var program = Process.Start(start)!;
        string? line;
        do
            line = program.StandardError.ReadLine();
        while (line?.Contains("Title.BindPlatform()") == false);   // the server has answered, and asks for an account
        program.Kill();
        program.StandardError.ReadToEnd();   // the server speaks there, too: now it has ended
        Assert.NotNull(line);
        Assert.True(File.Exists(Path.Combine(folder.FullName, "Server", "accounts.db")));
        Assert.False(File.Exists(Path.Combine(folder.FullName, "errors.txt")));
        folder.Delete(recursive: true);
    }
}
