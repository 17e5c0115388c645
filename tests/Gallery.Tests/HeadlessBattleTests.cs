using System.Diagnostics;
using System.Text.Json;

namespace Quellmoor.Gallery.Tests;

/// <summary>Fights without a window, as developers do who measure.</summary>
public class HeadlessBattleTests
{
    private static readonly string[] keys =
    [
        "ticks", "ticksPerSecond", "tickMicros", "physicsMicros", "bytesPerTick", "fighters", "kills", "deaths", "damage", "pooledInUse", "kilobytesGrown",
        "errors", "hash",
    ];

    [Fact]
    public void A_battle_tells_in_one_line_how_it_went_and_the_same_seed_gives_the_same_fight()
    {
        var battle = Fight(seed: 7);
        Assert.Equal(keys, battle.EnumerateObject().Select(static value => value.Name));
        Assert.Equal((600, 0, 0), (Number(battle, "ticks"), Number(battle, "pooledInUse"), Number(battle, "errors")));
        Assert.True(Number(battle, "kills") > 10);
        Assert.Equal(Hash(battle), Hash(Fight(seed: 7)));
        Assert.NotEqual(Hash(battle), Hash(Fight(seed: 8)));
    }

    [Fact]
    public void Ten_minutes_leave_nothing_behind()
    {
        var battle = Fight(seed: 1, ticks: 18_000);
        Assert.Equal((18_000, 0, 0), (Number(battle, "ticks"), Number(battle, "pooledInUse"), Number(battle, "errors")));
        Assert.InRange(Number(battle, "kilobytesGrown"), int.MinValue, 1500);
    }

    private static int Number(JsonElement battle, string key) => battle.GetProperty(key).GetInt32();

    private static string Hash(JsonElement battle) => battle.GetProperty("hash").GetString()!;

    private static JsonElement Fight(int seed, int ticks = 600)
    {
        var folder = Directory.CreateTempSubdirectory("battle-");
        var start = new ProcessStartInfo("dotnet")
        {
            ArgumentList =
            {
                Path.Combine(AppContext.BaseDirectory, "Quellmoor.dll"), "--headless", "--battle", "10002", "--ticks", $"{ticks}", "--seed", $"{seed}",
                "--data", folder.FullName,
            },
            RedirectStandardOutput = true,
        };
        using var program = Process.Start(start)!;
        var line = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        folder.Delete(recursive: true);
        Assert.Single(line.Trim().Split('\n'));
        return JsonElement.Parse(line);
    }
}
