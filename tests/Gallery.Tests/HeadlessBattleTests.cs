/*
 * Starts the game as a child process without a window and checks the single line of JSON that it
 * prints about a battle. Run starts the process and collects output, errors and exit code; Fight
 * builds the arguments and parses the line. Equal hashes show that a fight depends on its seed and
 * not on the window, and the counters show what it left behind.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Quellmoor.Gallery.Tests;

/// <summary>Fights without a window, as developers do who measure.</summary>
public class HeadlessBattleTests
{
    /// <summary>By then its boss may have fallen.</summary>
    private const int RaidTicks = 5000;

    /// <summary>
    /// The names are compared in sequence, so a value that is added to the line or moved in it has
    /// to change here too.
    /// </summary>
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
        // 600 ticks are what Fight asks for when a test names no number.
        Assert.Equal((600, 0, 0), (Number(battle, "ticks"), Number(battle, "pooledInUse"), Number(battle, "errors")));
        Assert.True(Number(battle, "kills") > 10);
        Assert.Equal(Hash(battle), Hash(Fight(seed: 7)));
        Assert.NotEqual(Hash(battle), Hash(Fight(seed: 8)));
    }

    /// <summary>
    /// 18,000 ticks in ten minutes are 30 a second. Only the raid may stop early, from tick 5000
    /// on; for the others the least equals the most.
    /// </summary>
    [Theory]
    [InlineData("10002")]
    [InlineData("arena")]
    [InlineData("coop")]
    [InlineData("guild_war")]
    [InlineData("raid", RaidTicks)]
    public void Ten_minutes_leave_nothing_behind(string kind, int least = 18_000)
    {
        var battle = Fight(seed: 1, 18_000, kind);
        Assert.Equal((0, 0), (Number(battle, "pooledInUse"), Number(battle, "errors")));
        Assert.InRange(Number(battle, "ticks"), least, 18_000);
        Assert.InRange(Number(battle, "kilobytesGrown"), int.MinValue, 3000);   // 2000 at most are effects read for the first time, however long it lasts
    }

    /// <summary>A wide one shows fighters larger and elsewhere, and the party when all is decided.</summary>
    [Theory]
    [InlineData("10040:boss")]   // hit all the time, he throws what hits many
    [InlineData("20205")]   // a dungeon
    [InlineData("arena")]
    [InlineData("coop")]
    public void A_fight_is_the_same_in_windows_of_any_shape(string kind) =>
        Assert.Equal(Hash(Fight(seed: 7, 2000, kind, "540x960")), Hash(Fight(seed: 7, 2000, kind, "1600x900")));

    [Fact]
    public void Whoever_is_sent_to_the_end_of_the_road_is_a_match_for_it()
    {
        var battle = Fight(seed: 1, 1200, "10201");
        Assert.True(Number(battle, "kills") > 10);
    }

    [Theory]
    [InlineData("20101")]
    [InlineData("duel")]
    public void A_battle_that_does_not_exist_is_named(string kind)
    {
        var (said, mistake, code) = Run("--headless", "--battle", kind);
        // Standard output stays empty, so a reader of the JSON never finds a message in its place.
        Assert.Equal(("", $"There is no stage {kind}", 2), (said, mistake, code));
    }

    private static int Number(JsonElement battle, string key) => battle.GetProperty(key).GetInt32();

    private static string Hash(JsonElement battle) => battle.GetProperty("hash").GetString()!;

    private static JsonElement Fight(int seed, int ticks = 600, string kind = "10002", string size = "1080x1920")
    {
        var (said, _, _) = Run("--headless", "--battle", kind, "--again", "--ticks", $"{ticks}", "--seed", $"{seed}", "--size", size);
        // Run has trimmed the text, so a single piece means that nothing else was printed beside
        // the result.
        Assert.Single(said.Split('\n'));
        return JsonElement.Parse(said);
    }

    private static (string Said, string Mistake, int Code) Run(params string[] words)
    {
        // A new data folder for each run keeps one battle from finding what another has saved.
        var folder = Directory.CreateTempSubdirectory("battle-");
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Quellmoor.dll"), .. words, "--data", folder.FullName])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var program = Process.Start(start)!;
        // Read in the background while standard output is read below. One after the other could
        // block both processes as soon as the unread pipe is full.
        var mistake = program.StandardError.ReadToEndAsync();
        var said = program.StandardOutput.ReadToEnd().Trim();
        program.WaitForExit();
        folder.Delete(recursive: true);
        return (said, mistake.Result.Trim(), program.ExitCode);
    }
}
