/*
 * Runs the pace program as a child process and judges the lines it prints. Play passes its words
 * on and keeps the lines that begin with "1-"; one test reads a minute from each, the other looks
 * for the word "stands".
 */
using System.Diagnostics;
using System.Globalization;

namespace Quellmoor.Gallery.Tests;

/// <summary>A new player alone with her heroine, in real battles and with the prices and rewards that the game has.</summary>
public class FirstStagesTests
{
    private const int Stages = 5;

    [Fact]
    public void A_new_player_wins_her_first_stages_one_after_the_other()
    {
        // Takes what stands between "minute " and the next tab, so "minute 2.5" gives 2.5 on
        // machines of any language.
        var minutes = Play("stages", $"{Stages}").Select(static line => double.Parse(line.Split("minute ")[1].Split('\t')[0], CultureInfo.InvariantCulture)).ToArray();
        Assert.Equal(Stages, minutes.Length);
        Assert.InRange(minutes[0], 1, 4);
        Assert.InRange(minutes[^1], 4, 15);
    }

    [Fact]
    public void Who_was_strong_enough_to_come_does_not_fall()
    {
        var fights = Play("alone");
        Assert.NotEmpty(fights);
        Assert.All(fights, static fight => Assert.Contains("stands", fight));
    }

    /// <summary>What is told of each stage.</summary>
    private static List<string> Play(params string[] words)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Quellmoor.Game.Pace.dll"), .. words]) { RedirectStandardOutput = true };
        using var program = Process.Start(start)!;
        // Read to the end before waiting: a child blocked on a full pipe would never exit.
        var told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        return [.. told.Split('\n').Where(static line => line.StartsWith("1-", StringComparison.Ordinal))];
    }
}
