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
        var start = new ProcessStartInfo("dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Quellmoor.Game.Pace.dll"), "stages", $"{Stages}" },
            RedirectStandardOutput = true,
        };
        using var program = Process.Start(start)!;
        var told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        var minutes = told.Split('\n').Where(static line => line.StartsWith("1-", StringComparison.Ordinal))
            .Select(static line => double.Parse(line.Split("minute ")[1].Split('\t')[0], CultureInfo.InvariantCulture)).ToArray();
        Assert.Equal(Stages, minutes.Length);
        Assert.InRange(minutes[0], 1, 4);
        Assert.InRange(minutes[^1], 4, 15);
    }
}
