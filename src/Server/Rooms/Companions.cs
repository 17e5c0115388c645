using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Made-up players who join where real ones are missing. The same number is always the same player.</summary>
public static class Companions
{
    /// <summary>Real players never get so far.</summary>
    private const long FirstPid = 1_000_000_000_000;

    private const int LeastStages = 3;
    private const int MostStages = 60;
    private const int Heroes = 5;
    private const int LeastStrength = 60;
    private const int MostStrength = 110;

    private static readonly string[] names =
    [
        "Ada", "Bram", "Cleo", "Dorian", "Elke", "Finn", "Greta", "Hugo", "Iris", "Jonas", "Kaya", "Linus", "Mira", "Nils", "Odette",
        "Pavel", "Quinn", "Rosa", "Soren", "Tilda", "Ulf", "Vera", "Wim", "Xenia", "Yuri", "Zoe", "Arlo", "Bea", "Casper", "Dina",
    ];

    public static int Count => names.Length;

    /// <summary>How far that one has come on the road; the others know it as a fast player or a slow one everywhere.</summary>
    public static int StagesOf(int number) => new Dice(number).Next(LeastStages, MostStages);

    /// <summary>About what real players have reached there.</summary>
    public static int LevelOf(int number) => 1 + 16 * StagesOf(number) / 5;

    /// <summary>A share in hundredths of whoever meets that one.</summary>
    public static int StrengthOf(int number) => new Dice(number).Next(LeastStrength, MostStrength + 1);

    public static string NameOf(int number) => names[number % names.Length];

    public static long PidOf(int number) => FirstPid + number;

    /// <summary>None for real players.</summary>
    public static int? NumberOf(long pid) => pid >= FirstPid ? (int)(pid - FirstPid) : null;

    public static int PortraitOf(int number, TableManager tables) => tables.PortraitTableData.Infos is { Count: > 0 } portraits
        ? portraits[new Dice(number).Next(0, portraits.Count)].idx
        : GameUtil.DEFAULT_PORTRAIT_IDX;

    /// <summary>About as strong as that one, with heroes of their own taste out of those that there are.</summary>
    public static void Describe(int number, NetPlayerBuild like, IReadOnlyList<int> heroes, NetPlayerBuild build)
    {
        var (dice, strength) = (new Dice(number), StrengthOf(number));
        build.pid = PidOf(number);
        (build.grade, build.training_rank) = (like.grade, like.training_rank);
        build.stat_enhance_list = Weaken(like.stat_enhance_list, strength);
        build.training_stat_list = Weaken(like.training_stat_list, strength);
        var chosen = heroes.ToList();
        dice.Shuffle(chosen);
        chosen = [.. chosen.Take(Heroes)];
        build.hero_deck = $"[0,{string.Join(',', chosen.Concat(new int[GameUtil.MAX_DECK_SLOT]).Take(GameUtil.MAX_DECK_SLOT))}]";
        var level = Math.Max(1, HighestLevel(like.hero_list) * strength / 100);
        build.hero_list = string.Join(',', chosen.Select(hero => $"[{hero},{level},0]"));
    }

    /// <summary>Levels in hundredths.</summary>
    private static string Weaken(string masteries, int share) => string.Join(
        ',',
        (GameUtil.ParsePlayerParamLists(masteries) ?? [])
            .Where(static mastery => mastery.Params.Count > 1)
            .Select(mastery => $"[{mastery.Params[0]},{(long)mastery.Params[1] * share / 100}]"));

    private static int HighestLevel(string heroes) =>
        (GameUtil.ParsePlayerParamLists(heroes) ?? []).Select(static hero => hero.Params.ElementAtOrDefault(1)).DefaultIfEmpty(1).Max();
}
