namespace Quellmoor.Content;

/// <summary>The stages of the main road: who waits there, how strong, and what it pays.</summary>
public static class StageRows
{
    private const int Before = 10000, StagesOfDistrict = 10, TwoRows = 1, ThreeRows = 2, BossFight = 1, Trials = 41000, TrialGroup = 400, RaidBosses = 35000;
    private const int Great = 1000, FirstTrial = 2;

    /// <summary>The step from which somebody of another district comes along, before one is tired of its own Strays.</summary>
    private const int GuestsFrom = 8;

    /// <summary>What each grade of a warden adds.</summary>
    private static readonly (string Stat, int Value)[] gradeStats =
        [("ATK_RATIO", 1100), ("MAX_HP_RATIO", 1100), ("DAMAGE_RATIO", 900), ("CRI_RATIO", 250), ("CRI_DAMAGE_RATIO", 1500), ("ATK_SPEED", 300)];

    public static void Add(Tables tables)
    {
        var districts = tables["StageGroup"].Rows.ToDictionary(static district => district.Number("idx"));
        foreach (var stage in tables["Stage"].Rows.ToArray())
        {
            if (stage.Number("idx") - Before is > 0 and <= Balance.EndOfRoad and var number)
                Complete(tables, stage, number, districts[(number - 1) / StagesOfDistrict + 1]);
        }
        foreach (var grade in tables["PlayerGrade"].Rows.Where(static grade => grade.Number("grade") > 1))
            AddTrial(tables, grade);
        foreach (var raid in tables["Raid"].Rows)
            AddRaidBoss(tables["ActorStatus"], raid);
    }

    /// <summary>What monsters and bosses of a stage can do, by the curves at this stage of the main road.</summary>
    public static void AddStrength(Table table, string place, int stage, double curve, double factor, double patience = 1, double ofStrays = 1)
    {
        var attack = Balance.MonsterAttack(curve) * factor;
        var defence = Balance.MonsterDefence(curve) * factor;
        var hitPoints = Balance.MonsterHitPoints(curve) * factor;
        Add(stage * 10, attack, hitPoints * ofStrays, 9000);
        Add(stage * 10 + 5, attack * Balance.BossAttack, hitPoints * Balance.BossHitPoints * patience, 8000);

        void Add(int idx, double strength, double life, int speed) => MonsterRows.AddStatus(
            table, place, idx, $"{Whole(strength)}", $"{Whole(defence)}", $"{Whole(life)}", speed);
    }

    /// <summary>"story/castle" changes in the middle of the district.</summary>
    private static string MusicOf(Row district, int step) =>
        district[".music"].Split('/') is [var first, var second] ? step <= StagesOfDistrict / 2 ? first : second : district[".music"];

    private static void Complete(Tables tables, Row stage, int number, Row district)
    {
        var idx = Before + number;
        var step = (number - 1) % StagesOfDistrict + 1;
        var curve = Balance.Depth(number);
        // A part of what the stage asks for, and no more than half an hour there pays.
        var kills = (int)Math.Clamp(Balance.Budget(curve) / 15, 80, 3000);
        var gold = Whole(Balance.Gold(curve));
        var experience = Whole(Balance.Experience(curve));
        stage["name_idx.ko"] += number is > Balance.LastStage and < Balance.EndOfRoad ? " {0}-{1}" : " 샘 {0}-{1}";
        stage["name_idx.en"] += " {0}-{1}";
        stage.Fill(("prev_stage_idx", number == 1 ? 0 : idx - 1), ("next_stage_idx", number == Balance.EndOfRoad ? 0 : idx + 1),
            ("stage_type", "MAIN"), ("stage_group_idx", district["idx"]), ("stage_step", step), ("rank_score", number),
            ("bg_name", $"{district[".scenery"]}_{(step <= StagesOfDistrict / 2 ? 'a' : 'b')}"), ("bgm_idx", MusicOf(district, step)));

        var gift = step == StagesOfDistrict ? GiftOfDistrict(district) : "";
        stage.Fill(("first_clear_reward", $"[DIAMOND,30],[GOLD,{gold * kills}],[EXP,{experience * kills}]{gift}"),
            // Behind the last one there is no other: it pays more than walking on for as long, as often as one likes.
            ("repeat_clear_reward", number == Balance.EndOfRoad ? PayOfLast(curve) : ""), ("stage_gold", gold), ("stage_exp", experience));

        long PayOf(double worth) => Whole(Math.Round(worth * Balance.ShareOfKill(number)));
        stage.Fill(
            ("kill_reward", $"[GOLD,{PayOf(gold)}],[EXP,{PayOf(experience)}],[HERO_EXP,{PayOf(Balance.HeroLore(curve))}],[ORB_POINT,{PayOf(10)}]"),
            ("special_reward", $"[DIAMOND,1],[ITEM,{KeepsakeRows.PackOf(district.Number("idx"))},1]"), ("special_ratio_per_kill", PayOf(20)),
            ("offline_kill_per_minute", Balance.AwayKills(number)));

        AddMonsters(tables, stage, number, step, district);
        // Bosses hold out longer where players come into money all at once, and less long where they would stand for days.
        var patience = district[".patience"].Split(':') is [var from, var percent] && step >= int.Parse(from) ? 1 + int.Parse(percent) / 100.0 : 1;
        var (ofStrays, ofLord) = number > Balance.LastStage ? EvenOut(tables, stage["idx"]) : (1, 1);
        AddStrength(tables["ActorStatus"], stage.Place, idx, curve, 1, patience * ofLord, ofStrays);
    }

    /// <summary>
    /// Under the water everybody stands for days before a boss: sturdy kinds come with less life, so that none is a wall and none a gift. Gives the
    /// shares of those before the boss and of himself.
    /// </summary>
    private static (double OfStrays, double OfLord) EvenOut(Tables tables, string stage)
    {
        const int Lord = 2;
        var fighters = tables["StageScenarioInfo"].Rows.Find(row => row["stage_idx"] == stage)!["wave_monsters"].Trim('[', ']').Split("],[")
            .Select(static part => part.Split(',')).Select(part => (Life: LifeOf(part[0]), Count: int.Parse(part[1]))).ToArray();
        var strays = fighters.Where(static (_, i) => i != Lord).ToArray();
        return (strays.Sum(static kind => kind.Count) / strays.Sum(static kind => kind.Life * kind.Count), 1 / fighters[Lord].Life);

        // "[MAX_HP,13000],[ATK,10000]"
        double LifeOf(string actor) => int.Parse(KindOf(tables, int.Parse(actor))["weighted_ratio_stats"].Split(',', ']')[1]) / 10000.0;
    }

    private static string PayOfLast(double curve)
    {
        const int Kills = 300;
        var gold = Whole(Balance.Gold(curve) * Kills);
        var experience = Whole(Balance.Experience(curve) * Kills);
        var lore = Whole(Balance.HeroLore(curve) * Kills);
        return $"[GOLD,{gold}],[EXP,{experience}],[HERO_EXP,{lore}],[ORB_POINT,{10 * Kills}]";
    }

    /// <summary>
    /// Its last victory brings stones for the gear of that time and essence, awakens the heroine, and somebody joins her. Below the water her awakenings cost
    /// ever more pieces, which nobody else has: with the last spring she has all of them.
    /// </summary>
    private static string GiftOfDistrict(Row district)
    {
        var number = district.Number("idx");
        var (ascend, wake) = EquipmentRows.StonesOf(Math.Min(EquipmentRows.Families, (number + 1) / 2));
        var friend = district[".friend"] is { Length: > 0 } hero ? $",[HERO,{hero}]" : "";
        var pieces = Math.Max(1, 2 * (number - Balance.LastStage / StagesOfDistrict));
        return $",[ITEM,{ascend},3],[ITEM,{wake},2],[TOKEN,700008,{10 * number}],[HERO,{HeroRows.Heroine},{pieces}]{friend}";
    }

    /// <summary>Every third stage of a district brings one more kind. The last has its lord, the others a great one of their own.</summary>
    private static void AddMonsters(Tables tables, Row stage, int number, int step, Row district)
    {
        var kinds = district[".strays"].Split(',').Select(int.Parse).ToArray();
        kinds = kinds[..Math.Min(kinds.Length, (step - 1) / 3 + 1)];
        var (many, strong) = (kinds[(step - 1) % kinds.Length], kinds[^1]);
        if (step >= GuestsFrom && district.Number(".guest") is var guest and > 0)
            many = guest;
        var round = Balance.Round(number) + SwarmOf(tables, many);
        var isWide = step > StagesOfDistrict / 2;
        (int Kind, int Count)[] idle = isWide ? [(many, round - 2), (strong, 1), (kinds[0], 1)] : [(many, round - 1), (strong, 1)];
        var wave = Balance.Wave(number) + SwarmOf(tables, kinds[0]);
        var waveOfStrong = Balance.Wave(number) + SwarmOf(tables, strong);
        var lord = step == StagesOfDistrict ? district[".lord"] : $"{strong + Great}";
        tables["StageScenarioInfo"].Add(stage.Place, ("stage_idx", stage["idx"]), ("idle_scenario_idx", isWide ? ThreeRows : TwoRows),
            ("idle_monsters", string.Join(',', idle.Select(static part => $"[{part.Kind},{part.Count}]"))), ("wave_scenario_idx", BossFight),
            ("wave_monsters", $"[{kinds[0]},{wave}],[{strong},{waveOfStrong}],[{lord},1],[{many},4]"),
            ("base_status_idx", stage.Number("idx") * 10), ("boss_base_status_idx", stage.Number("idx") * 10 + 5));
        AddRoad(tables, stage, number, idle);
    }

    /// <summary>
    /// The Strays on the way to the boss are weaker than those beside him: it is a chase, no siege. A round of sturdy kinds holds out no longer
    /// than others.
    /// </summary>
    private static void AddRoad(Tables tables, Row stage, int number, (int Kind, int Count)[] round)
    {
        const double Usual = 10000;
        var curve = Balance.Depth(number);
        var sturdiness = round.Sum(part => KindOf(tables, part.Kind).Number(".hp") * part.Count) / Usual / round.Sum(static part => part.Count);
        var hitPoints = Balance.RoadHitPoints(curve) / Math.Max(1, sturdiness);
        MonsterRows.AddStatus(
            tables["ActorStatus"], stage.Place, stage.Number("idx") * 10 + 1, $"{Whole(Balance.RoadAttack(curve))}",
            $"{Whole(Balance.MonsterDefence(curve) / 2)}", $"{Whole(hitPoints)}", 9000);
    }

    private static Row KindOf(Tables tables, int actor) => tables["Actor"].Find(actor)!;

    /// <summary>Some kinds come with more of themselves than others.</summary>
    private static int SwarmOf(Tables tables, int actor) => KindOf(tables, actor).Number(".swarm");

    private static void AddTrial(Tables tables, Row grade)
    {
        var number = grade.Number("grade");
        var stage = Trials + number;
        // The lord of the last district, at home.
        var last = Before + (number - 1) * StagesOfDistrict;
        var home = tables["Stage"].Find(last)!["bg_name"];
        var lord = tables["StageScenarioInfo"].Rows.Find(row => row.Number("stage_idx") == last)!["wave_monsters"].Split("],[")[2];
        var boss = tables["Actor"].Find(lord.Split(',')[0])!;
        tables["Stage"].Add(grade.Place, ("idx", stage), ("bg_name", home), ("stage_type", "DUNGEON"),
            ("stage_group_idx", TrialGroup), ("stage_step", number), ("bgm_idx", "boss"),
            ("name_idx.ko", $"{boss["name_idx.ko"]}: 시험"), ("name_idx.en", $"{boss["name_idx.en"]}: Trial"));
        tables["StageScenarioInfo"].Add(grade.Place, ("stage_idx", stage), ("wave_scenario_idx", 2), ("wave_monsters", $"[{lord}]"),
            ("base_status_idx", stage * 10), ("boss_base_status_idx", stage * 10 + 5));
        // The guide leads into the first one at once: whoever has just beaten this lord on the road beats him there. To the others one comes back.
        var stagesLater = number == FirstTrial ? 0 : 3;
        AddStrength(tables["ActorStatus"], grade.Place, stage, (number - 1) * StagesOfDistrict + stagesLater, 1);
        grade.Fill(("clear_stage_idx", stage), ("lock_stage_idx", last),
            ("stat_list", string.Join(',', gradeStats.Select(stat => $"[{stat.Stat},{stat.Value * (number - 1)}]"))));
    }

    /// <summary>
    /// Four players fight it for three minutes, who beat a stage's boss in forty seconds each: some of them may fall. No client takes its
    /// hit points: the server adds up what all have dealt.
    /// </summary>
    private static void AddRaidBoss(Table table, Row raid)
    {
        const int Bosses = 10;
        var stage = Balance.Depth(raid.Number(".stage"));
        MonsterRows.AddStatus(table, raid.Place, RaidBosses + raid.Number("idx"), $"{Whole(Balance.MonsterAttack(stage) * Balance.BossAttack)}",
            $"{Whole(Balance.MonsterDefence(stage))}", $"{Whole(Balance.MonsterHitPoints(stage) * Balance.BossHitPoints * Bosses)}", 8000)
            .Fill(("is_invincible", "YES"));
    }

    private static long Whole(double value) => Math.Max(1, (long)value);
}
