using System.Globalization;

namespace Quellmoor.Content;

/// <summary>The floors of dungeons and towers, and the waves of the challenges without floors.</summary>
public static class DungeonRows
{
    private const string Place = "waves";
    private const int FirstStage = 20000, StagesOfDungeon = 200, BossFight = 1, Great = 1000, FloorsOfLord = 5, Tower = 5;
    private const int UpperFloors = 5, Race = 30002, Survival = 30003, Defence = 6005000, Wall = 36001;

    /// <summary>From here on lie the strengths of the waves of a stage without floors.</summary>
    private const int RaceStrengths = 30100, SurvivalStrengths = 30200;

    public static void Add(Tables tables)
    {
        var position = 0;
        foreach (var dungeon in tables["DungeonGroup"].Rows.OrderBy(static row => row.Number("required_stage_idx")))
        {
            // What opens later stands below what is open already.
            dungeon.Fill(("order", ++position), ("image_bg", dungeon[".scene"].Replace("stage_", "strip_")));
            if (dungeon.Number("stage_group_idx") is var group && !tables["StageGroup"].Rows.Exists(row => row.Number("idx") == group))
            {
                tables["StageGroup"].Add(dungeon.Place, ("idx", group), ("stage_contents_type", dungeon["stage_type"]),
                    ("description_idx.ko", dungeon["title_idx.ko"]), ("description_idx.en", dungeon["title_idx.en"]));
            }
            for (var floor = 1; floor <= dungeon.Number(".floors"); floor++)
                AddFloor(tables, dungeon, floor);
            if (dungeon.Number("idx") == Tower)
                tables["InfinityTower"].Add(dungeon.Place, ("idx", 1), ("stage_group_idx", group));
        }
        foreach (var (dungeon, stage) in ((int, int)[])[(21, 30001), (22, Race), (23, Survival)])
            tables["DungeonStep"].Add(Place, ("dungeon_idx", dungeon), ("step", 1), ("stage_idx", stage));
        foreach (var score in tables["SpecialDungeonReward"].Rows)
            score["reward_list"] = Balance.Pay(score["reward_list"], score.Number(".stage"));
        AddRace(tables);
        // More than anybody can send back in the five minutes, the last ones as strong as the end of the road.
        AddVisitors(tables, Survival, SurvivalStrengths, 200, 1, static _ => 10, 0, "RANDOM_CIRCLE", 900);
        // Out of a gate they come one by one, quickly. There is time for a dozen gates, and none shall be too easy for the strongest.
        AddVisitors(tables, Defence, Defence, 16, 12.5, static wave => 8 + 2 * wave, 600, "RANDOM_CIRCLE", 200);
    }

    /// <summary>What has more floors than there are numbers for one dungeon goes on where no other lies.</summary>
    private static int NumberOf(int dungeon, int floor) =>
        FirstStage + (dungeon + (floor - 1) / StagesOfDungeon * UpperFloors) * StagesOfDungeon + (floor - 1) % StagesOfDungeon + 1;

    private static void AddFloor(Tables tables, Row dungeon, int floor)
    {
        var idx = dungeon.Number("idx");
        var stage = NumberOf(idx, floor);
        var isLast = floor == dungeon.Number(".floors");
        // The stage of the main road that asks for as much.
        var (start, step) = dungeon[".reach"].Split('+') is [var first, var more] ? (Number(first), Number(more)) : (0, Number(dungeon[".reach"]));
        var asked = start + floor * step;
        var deepest = (Balance.LastStage - start) / step;
        // Where the road has ended a floor is no more than one stage harder than the last.
        var strength = Math.Max(1, asked <= Balance.LastStage ? asked : Balance.LastStage + (asked - Balance.LastStage) * Math.Min(1, 1 / step));
        tables["Stage"].Add(dungeon.Place, ("idx", stage), ("ticket_group_idx", dungeon["token_idx"]),
            ("prev_stage_idx", floor == 1 ? 0 : NumberOf(idx, floor - 1)), ("next_stage_idx", isLast ? 0 : NumberOf(idx, floor + 1)),
            ("bg_name", dungeon[".scene"]),
            ("stage_type", dungeon["stage_type"] switch { "HUGE" => "TOTAL_WAR", "EVENT" => "EVENT", _ => "DUNGEON" }),
            ("stage_group_idx", dungeon["stage_group_idx"]), ("stage_step", floor), ("bgm_idx", dungeon[".music"]), ("rank_score", floor),
            ("first_clear_reward", Gains(dungeon[".first"], floor, deepest, strength) + Gift(dungeon[".gifts"], floor)),
            ("repeat_clear_reward", Gains(dungeon[".again"], floor, deepest, strength)),
            ("name_idx.ko", $"{dungeon["title_idx.ko"]} {{0}}층"), ("name_idx.en", $"{dungeon["title_idx.en"]}, floor {{0}}"));
        tables["DungeonStep"].Add(dungeon.Place, ("dungeon_idx", idx), ("step", floor), ("stage_idx", stage));
        if (idx == Tower)
            tables["InfinityTowerFloor"].Add(dungeon.Place, ("infinity_tower_idx", 1), ("step", floor), ("stage_idx", stage));

        var strays = dungeon[".strays"].Split(',');
        var lords = dungeon[".lords"].Split(',');
        var (many, strong) = (strays[(floor - 1) % strays.Length], strays[floor % strays.Length]);
        var hasLord = lords.Length == 1 || floor % FloorsOfLord == 0;
        var boss = hasLord ? lords[(floor / FloorsOfLord + lords.Length - 1) % lords.Length] : $"{int.Parse(strong) + Great}";
        var wave = Balance.Wave((int)strength);
        tables["StageScenarioInfo"].Add(dungeon.Place, ("stage_idx", stage),
            ("wave_scenario_idx", dungeon[".waves"] is { Length: > 0 } waves ? waves : $"{BossFight}"),
            ("wave_monsters", $"[{many},{wave}],[{strong},{wave}],[{boss},1],[{many},4]"),
            ("base_status_idx", stage * 10), ("boss_base_status_idx", stage * 10 + 5));
        StageRows.AddStrength(tables["ActorStatus"], dungeon.Place, stage, PlaceOf(strength), 1);
    }

    /// <summary>
    /// "KIND=60" on every floor; "40+1" rises by one a floor, "60^1.02" by so much of itself; "GOLD=4800x" is what so many kills pay on
    /// the main road.
    /// </summary>
    /// <param name="deepest">The floor as hard as the end of the road above. Below it what grew by itself grows no more.</param>
    private static string Gains(string gains, int floor, double deepest, double strength) => string.Join(',', gains.Split(' ').Select(gain =>
    {
        var (kind, amount) = (gain[..gain.IndexOf('=')], gain[(gain.IndexOf('=') + 1)..]);
        if (amount.EndsWith('x'))
            return Balance.Pay($"[{kind},{amount}]", PlaceOf(strength));
        if (amount.Split('^') is [var first, var growth])
            return $"[{kind},{Whole(Number(first) * Math.Pow(Number(growth), Math.Min(floor, deepest) - 1))}]";
        return amount.Split('+') is [var start, var step] ? $"[{kind},{Whole(Number(start) + Number(step) * floor)}]" : $"[{kind},{amount}]";
    }));

    /// <summary>
    /// Behind the end of the road a party has little left to raise: floors there are little harder than each other, and pay little more. Else they would
    /// be a wall, or what they pay all that one lives on.
    /// </summary>
    private static double PlaceOf(double strength)
    {
        const int Share = 3;
        var end = Balance.Depth(Balance.EndOfRoad);
        return strength <= end ? strength : end + (strength - end) / Share;
    }

    /// <summary>"5:TOKEN,1000,3" comes on top on every fifth floor.</summary>
    private static string Gift(string gifts, int floor) => string.Concat(gifts.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Where(gift => floor % int.Parse(gift[..gift.IndexOf(':')]) == 0)
        .Select(static gift => $",[{gift[(gift.IndexOf(':') + 1)..]}]"));

    /// <summary>Walls across the way, each takes more blows than the one before; how strong they are does not matter.</summary>
    private static void AddRace(Tables tables)
    {
        const int Walls = 6, Distance = 2400, Pieces = 5, FirstBlows = 6, MoreBlows = 3;
        for (var wall = 1; wall <= Walls; wall++)
        {
            tables["StageWaveScenario"].Add(Place, ("group_idx", Race), ("scenario_idx", wall), ("wave", wall), ("scenario_event_type", "MONSTER"),
                ("status_idx_offset", (wall - 1) * 10), ("spawn_type", "FIXED_LINE"), ("offset_y", 60), ("min_distance", wall * Distance),
                ("max_distance", wall * Distance));
            var strength = MonsterRows.AddStatus(
                tables["ActorStatus"], Place, (RaceStrengths + wall - 1) * 10, "0", "0", $"{FirstBlows + wall * MoreBlows}", 0);
            strength[StrengthRows.Blows] = "YES";
        }
        AddInfo(tables, Race, RaceStrengths, Enumerable.Repeat($"[{Wall},{Pieces}]", Walls));
    }

    /// <summary>Wave after wave of whoever can come on foot, each as strong as so many stages of the road further on.</summary>
    private static void AddVisitors(
        Tables tables, int stage, int strengths, int waves, double step, Func<int, int> count, int interval, string spawn, int distance)
    {
        var kinds = tables["StageGroup"].Rows.Where(static row => row.Number("idx") is > 0 and <= 10)
            .SelectMany(static row => row[".strays"].Split(',')).Where(kind => MonsterRows.Walks(tables, kind)).ToArray();
        var monsters = new List<string>();
        for (var wave = 1; wave <= waves; wave++)
        {
            tables["StageWaveScenario"].Add(Place, ("group_idx", stage), ("scenario_idx", wave), ("wave", wave), ("scenario_event_type", "MONSTER"),
                ("status_idx_offset", (wave - 1) * 10), ("spawn_interval", interval), ("spawn_type", spawn), ("max_distance", distance));
            StageRows.AddStrength(tables["ActorStatus"], Place, strengths + wave - 1, wave * step, 1);
            monsters.Add($"[{kinds[(wave - 1) * kinds.Length / waves]},{count(wave)}]");
        }
        AddInfo(tables, stage, strengths, monsters);
    }

    private static void AddInfo(Tables tables, int stage, int strengths, IEnumerable<string> monsters) => tables["StageScenarioInfo"].Add(Place,
        ("stage_idx", stage), ("wave_scenario_idx", stage), ("wave_monsters", string.Join(',', monsters)), ("base_status_idx", strengths * 10),
        ("boss_base_status_idx", strengths * 10));

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    private static long Whole(double amount) => Math.Max(1, (long)Math.Round(amount));
}
