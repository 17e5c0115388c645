/*
 * Computes the hundred stages of the road with their monsters, waves and stats, and a table of
 * shuffled values. Build goes from stage to stage, and everything about a stage follows from its
 * number n. The sheets are tied together by that number and by position: the order of kinds in a
 * stage is the order of their scenarios, their counts and their status rows, so these have to
 * change together. Curve gives growth along the road and weights the differences between monsters.
 */
using System.Globalization;

namespace Quellmoor.Content;

/// <summary>The main road: ten districts of ten springs each, and one without an end behind them. All numbers follow a few curves.</summary>
public static class Road
{
    private const int FirstStage = 10001;
    private const int SpringsInDistrict = 10;
    private const int NameTexts = 300000;
    private const int BossStatus = 50;
    private const int Waves = 3;

    /// <summary>Where it is, who strays there, and who waits at the last spring.</summary>
    private sealed record District(string Music, int[] Strays, int Boss);

    /// <summary>
    /// The order of strays matters: the first comes in numbers, the later ones join as the district
    /// goes on. Each needs an entry in weights, or Build throws.
    /// </summary>
    private static readonly District[] districts =
    [
        new("field", [31001, 31002, 31003], 33001),
        new("field", [31007, 31008, 31009], 33002),
        new("field", [31010, 31011, 31012], 33003),
        new("field", [31005, 31006, 31013, 31016], 31016),
        new("field", [31004, 31017, 31018], 33004),
        new("field", [31019, 31021, 31022], 31021),
        new("field", [31015, 31014, 31023], 33006),
        new("field", [31024, 31018, 31004, 31002], 31024),
        new("field", [31020, 31019, 31012, 31023], 33005),
        new("story", [31021, 31022, 31015, 31020], 33010),
    ];

    /// <summary>Ten-thousandths of the hit points and the attack that a stage gives.</summary>
    private static readonly Dictionary<int, (int Life, int Attack)> weights = new()
    {
        [31001] = (8000, 8000), [31002] = (10000, 8000), [31003] = (13000, 10000), [31004] = (9000, 12000), [31005] = (14000, 13000),
        [31006] = (6000, 13000), [31007] = (6000, 10000), [31008] = (9000, 10000), [31009] = (16000, 8000), [31010] = (8000, 10000),
        [31011] = (10000, 11000), [31012] = (18000, 13000), [31013] = (12000, 9000), [31014] = (8000, 13000), [31015] = (10000, 12000),
        [31016] = (20000, 13000), [31017] = (20000, 12000), [31018] = (5000, 13000), [31019] = (8000, 11000), [31020] = (10000, 11000),
        [31021] = (11000, 14000), [31022] = (24000, 15000), [31023] = (28000, 12000), [31024] = (26000, 12000),
    };

    public static IEnumerable<TableSheet> Build()
    {
        // Cells are added by position, so the arguments of Add have to follow this order of
        // columns.
        var stages = new TableSheet(
            "Stage", "idx prev_stage_idx next_stage_idx bg_name name_idx stage_type stage_group_idx stage_step special_ratio_per_kill offline_kill_per_minute stage_gold stage_exp bgm_idx");
        var scenarios = new TableSheet("StageScenarioInfo", "stage_idx idle_scenario_idx idle_monsters wave_scenario_idx wave_monsters base_status_idx boss_base_status_idx");
        var rounds = new TableSheet("StageIdleScenario", "group_idx scenario_idx scenario_event_type status_idx_offset spawn_type offset_y min_distance max_distance");
        var waves = new TableSheet("StageWaveScenario", "group_idx scenario_idx wave scenario_event_type status_idx_offset spawn_interval spawn_type offset_y min_distance max_distance");
        var status = new TableSheet("ActorStatus", "idx stat_0 stat_1 stat_2 stat_3 stat_4 stat_5 stat_6 stat_7 stat_8 stat_9");
        // Status 1 lies below the first stage's rows, which begin at 100.
        AddStatus(status, 1, 20, 2, 250, 14000);
        for (var n = 1; n <= districts.Length * SpringsInDistrict; n++)
        {
            // Stage 10 is spring 10 of the first district, and 11 is spring 1 of the second.
            var (district, step) = ((n - 1) / SpringsInDistrict, (n - 1) % SpringsInDistrict + 1);
            var idx = FirstStage + n - 1;
            var place = districts[district];
            // A 0 marks that there is no stage before the first or after the last.
            stages.Add(
                idx, n == 1 ? 0 : idx - 1, n == districts.Length * SpringsInDistrict ? 0 : idx + 1, $"stage_{district + 1:00}_{(step <= 5 ? 'a' : 'b')}",
                NameTexts + n, "MAIN", district + 1, step, 20, 40, Whole(Curve(n, 5, .5, 1.08)), Whole(Curve(n, 4, .3, 1.06)), place.Music);
            // Every third spring brings one kind more.
            var strays = place.Strays[..Math.Min(place.Strays.Length, 1 + (step + 2) / 3)];
            // Stage 12 has its strays from 1200 and its boss at 1250. The offset that rounds and
            // waves write for a kind is its distance from this base.
            var baseStatus = n * 100;
            AddRounds(rounds, n, strays, CountOfRound(n));
            AddWaves(waves, n, strays.Length);
            // Entries stand in the order in which AddRounds and AddWaves number the scenarios.
            // Stage 1 has [31001,3],[31002,1] while idle; its waves have [31001,4],[31002,1] twice
            // and then the boss [32001,1].
            scenarios.Add(
                idx, n, string.Join(',', CountsOf(strays, CountOfRound(n))), n,
                string.Join(',', Enumerable.Range(1, Waves - 1).SelectMany(_ => CountsOf(strays, Math.Min(5 + n / 10, 10))).Append($"[{BossOf(place, step)},1]")),
                baseStatus, baseStatus + BossStatus);
            for (var i = 0; i < strays.Length; i++)
                AddStatus(status, baseStatus + i, n, weights[strays[i]]);
            // Every boss gets 60 times the life and 2.2 times the attack of the curve, also one
            // that is a stray elsewhere, because the status hangs on the stage and not on the
            // monster.
            AddStatus(status, baseStatus + BossStatus, n, (600000, 22000));
        }
        return [stages, scenarios, rounds, waves, status, Destinies()];
    }

    /// <summary>What falls from the so many-th monster: all values once, in an order that never changes.</summary>
    private static TableSheet Destinies()
    {
        const int All = 10000, Step = 7919;   // prime to the number of rows, so that every value comes once
        var sheet = new TableSheet("RatioDestiny", "idx value");
        // The first values are 0, 7919, 5838 and 3757. Changing the number of rows needs a step
        // that shares no factor with it, or values would repeat and others be missing.
        for (var i = 0; i < All; i++)
            sheet.Add(i + 1, (int)((long)i * Step % All));
        return sheet;
    }

    /// <summary>
    /// At n = 1 both powers are 1, so a is the value of the first stage: 5 gold there, and 8 at the
    /// second after rounding.
    /// </summary>
    private static double Curve(int n, double a, double b, double c) => a * Math.Pow(n, b) * Math.Pow(c, n - 1);

    private static string Whole(double value) => Math.Round(value).ToString("F0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Gives 4 up to stage 3, then 5, and one more after stages 20, 40 and 60. It must not fall
    /// below the number of strays, or CountsOf would give the first kind none.
    /// </summary>
    private static int CountOfRound(int n) => n <= 3 ? 4 : 5 + (n > 20 ? 1 : 0) + (n > 40 ? 1 : 0) + (n > 60 ? 1 : 0);

    /// <summary>At the last spring of a district its own boss, elsewhere one of the strays, only greater.</summary>
    private static int BossOf(District place, int step) => step == SpringsInDistrict ? place.Boss : place.Strays[(step - 1) % place.Strays.Length] + 1000;

    /// <summary>The first kind comes in numbers, of the others there is one each.</summary>
    private static IEnumerable<string> CountsOf(int[] strays, int count) =>
        strays.Select((stray, i) => $"[{stray},{(i == 0 ? count - strays.Length + 1 : 1)}]");

    private static void AddRounds(TableSheet rounds, int group, int[] strays, int count)
    {
        // The crowd of the first kind gets more room the larger it is, 280 for a count of 4.
        for (var i = 0; i < strays.Length; i++)
            rounds.Add(group, i + 1, "MONSTER", i, i == 0 ? "IDLE" : "RANDOM_CIRCLE", 0, 0, i == 0 ? 200 + 20 * count : 300);
    }

    private static void AddWaves(TableSheet waves, int group, int kinds)
    {
        // Runs on across the waves instead of starting anew, as RowRules wants these numbers
        // without a gap within a group. With two kinds, 1 and 2 are the first wave, 3 and 4 the
        // second, 5 the boss.
        var scenario = 1;
        for (var wave = 1; wave < Waves; wave++)
        {
            for (var i = 0; i < kinds; i++)
                waves.Add(group, scenario++, wave, "MONSTER", i, 0, "RANDOM_CIRCLE", 0, 0, 300);
        }
        waves.Add(group, scenario, Waves, "BOSS", 0, 0, "NONE", 0, 0, 0);
    }

    private static void AddStatus(TableSheet status, int idx, int n, (int Life, int Attack) weight)
    {
        // Defence is a quarter of the attack before its weight, so all monsters of a stage share
        // it. At stage 1 monster 31001 has 38 attack, 12 defence and 24 life.
        var attack = Curve(n, 48, .8, 1.088);
        AddStatus(status, idx, attack * weight.Attack / 10000, attack / 4, Curve(n, 30, 1.6, 1.1095) * weight.Life / 10000, 9000);
    }

    /// <summary>
    /// Writes the ten stats in the order of the columns stat_0 to stat_9.
    /// </summary>
    private static void AddStatus(TableSheet status, int idx, double attack, double defence, double life, int speed) => status.Add(
        idx, $"[ATK,{Whole(attack)}]", "[ATK_RATIO,10000]", $"[DEF,{Whole(defence)}]", "[DEF_RATIO,10000]", $"[MAX_HP,{Whole(life)}]",
        "[MAX_HP_RATIO,10000]", $"[MOVE_SPEED,{speed}]", "[ATK_SPEED,10000]", "[ACCURACY,10000]", "[DAMAGE_RATIO,10000]");
}
