namespace Quellmoor.Content;

/// <summary>Everything that is raised level by level, and the draws that all devices share.</summary>
public static class GrowthRows
{
    private const string Place = "growth curves";
    private const int Draws = 10000;
    private const int PlayerLevels = 700, StatLevels = 6000, GrowthSteps = 700, HeroRanks = 16, LevelsOfRareRank = 24;

    /// <summary>The last rank of training goes on for as long as most before it.</summary>
    private const int LevelsOfLastRank = 90000;

    private const int TrainingRanks = 30, TrainingLevelsOfRank = 150, RanksOfTier = 10, RatioOfTrainingRank = 20;

    /// <summary>
    /// Copies for the awakenings after the tenth, which only rare heroes have: there is one ahead for a year. Those of the two grades fall between each
    /// other.
    /// </summary>
    private static readonly int[] lastOfSsr = [25, 45, 75, 105, 140], lastOfUr = [3, 11, 22, 34, 48];

    private static readonly string[] weapons = ["DAGGER", "SWORD", "BOW", "STAFF", "MACE"];

    public static void Add(Tables tables)
    {
        AddDraws(tables["RatioDestiny"]);
        AddPlayerLevels(tables["PlayerLevel"]);
        AddStatPrices(tables["StatEnhanceCost"]);
        AddGrowthTracks(tables["StatGrowth"]);
        AddHeroLevels(tables["HeroEnhanceCost"], tables["HeroRank"]);
        AddTraining(tables["TrainingRank"], tables["TrainingStat"]);
    }

    /// <summary>How likely essence reaches a level, in ten-thousandths.</summary>
    public static int ChanceOf(int level) => Math.Max(2000, 10000 - 100 * level);

    /// <summary>The last awakenings lie months apart: between them a hero grows on.</summary>
    public static int HeroLevelsOf(int rank) => 60 + 20 * rank + Math.Max(0, rank - (HeroRanks - lastOfSsr.Length)) * LevelsOfRareRank;

    /// <summary>Each value once, in an order that never changes.</summary>
    private static void AddDraws(Table table)
    {
        const int Seed = 7919;
        var values = Enumerable.Range(0, Draws).ToArray();
        new Random(Seed).Shuffle(values);
        for (var i = 0; i < Draws; i++)
            table.Add(Place, ("idx", i + 1), ("value", values[i]));
    }

    /// <summary>The last levels bring a growth stone more: with them there is one for each step of the tracks.</summary>
    private static void AddPlayerLevels(Table table)
    {
        const int LastLevels = 50;
        long sum = 0;
        for (var level = 1; level < PlayerLevels; level++)
        {
            sum += Balance.PlayerLevelPrice(level);
            table.Add(Place, ("level", level), ("max_exp", $"[EXP,{sum}]"), ("reward", $"[STAT_POINT,{(level < PlayerLevels - LastLevels ? 2 : 3)}]"));
        }
    }

    private static void AddStatPrices(Table table)
    {
        for (var level = 1; level <= StatLevels; level++)
        {
            table.Add(Place, ("group", 1), ("level", level), ("cost_list", Price(1)),
                ("option_1_cost_list", Price(10)), ("option_1_level_value", 10),
                ("option_2_cost_list", Price(100)), ("option_2_level_value", 100));

            string Price(int levels) =>
                $"[GOLD,{Enumerable.Range(level, Math.Min(levels, StatLevels - level + 1)).Sum(Balance.StatPrice)}]";
        }
    }

    private static void AddGrowthTracks(Table table)
    {
        string[] utility = ["[CRI_RATIO,20]", "[GOLD_RATIO,50]", "[EXP_RATIO,50]"];
        string[] utilityIcons = ["stat_critical_chance", "stat_gold_bonus", "stat_experience_bonus"];
        for (var track = 1; track <= 3; track++)
        {
            for (var level = 1; level <= GrowthSteps; level++)
            {
                var stats = track switch { 1 => "[ATK_RATIO,45]", 2 => "[MAX_HP_RATIO,45],[DEF_RATIO,30]", _ => utility[(level - 1) % 3] };
                var icon = track switch { 1 => "stat_attack", 2 => "stat_hit_points", _ => utilityIcons[(level - 1) % 3] };
                table.Add(Place, ("group_idx", track), ("level", level), ("order", level), ("stat_list", stats),
                    ("cost_list", "[STAT_POINT,1]"), ("atlas_name", "Growth"), ("icon_name", icon));
            }
        }
    }

    private static void AddHeroLevels(Table levels, Table ranks)
    {
        for (var level = 1; level <= HeroLevelsOf(HeroRanks); level++)
            levels.Add(Place, ("level", level), ("cost", $"[HERO_EXP,{Balance.HeroLevelPrice(level)}]"));
        for (var rank = 1; rank <= HeroRanks; rank++)
        {
            // Heroes of the lower grades end at 11.
            var low = rank < 11 ? rank : 0;
            var last = rank - (HeroRanks - lastOfSsr.Length);
            ranks.Add(Place, ("rank", rank), ("max_level", HeroLevelsOf(rank)),
                ("cost_amount_n", 5 * low), ("cost_amount_r", 4 * low), ("cost_amount_sr", low),
                ("cost_amount_ssr", last < 0 ? (rank + 4) / 5 : lastOfSsr.ElementAtOrDefault(last)),
                ("cost_amount_ur", last < 0 ? 1 : lastOfUr.ElementAtOrDefault(last)));
        }
    }

    private static void AddTraining(Table ranks, Table stats)
    {
        for (var rank = 1; rank <= TrainingRanks; rank++)
        {
            var costume = (rank - 1) / 5 + 1;
            ranks.Add(Place, ("rank", rank), ("max_level", TrainingLevelsOfRank * rank + (rank < TrainingRanks ? 0 : LevelsOfLastRank)),
                ("stat_list", $"[MAX_HP_RATIO,{RatioOfTrainingRank * (rank - 1)}]"),
                ("costume_index", string.Join(',', Enumerable.Repeat(costume, weapons.Length))));
        }
        for (var i = 0; i < Balance.TiersOfTraining * weapons.Length; i++)
        {
            var tier = i / weapons.Length;
            var weapon = weapons[i % weapons.Length];
            var row = stats.Add(Place, ("idx", (i + 1) * 1000), ("enhance_cost", $"[TRAINING_POINT,{Balance.TrainingPrice(tier)}]"),
                ("weapon_type", weapon), ("open_rank", tier * RanksOfTier + 1), ("max_rank", (tier + 1) * RanksOfTier),
                ("max_enhance_level", TrainingLevelsOfRank * RanksOfTier + (tier < Balance.TiersOfTraining - 1 ? 0 : LevelsOfLastRank)));
            for (var rank = 1; rank <= TrainingRanks; rank++)
                row[$"rank_{rank}_stats"] = TrainingStats(weapon, rank, rank - tier * RanksOfTier);
        }
    }

    /// <summary>
    /// At first a weapon teaches to strike, from its third rank on to hold out, from the seventh on to parry. The levels of the last rank go on for
    /// years: they count for shares of what one has, or they would soon count for nothing.
    /// </summary>
    private static string TrainingStats(string weapon, int rank, int ownRank)
    {
        if (rank == TrainingRanks && ownRank == RanksOfTier)
            return $"[{weapon},ATK_RATIO,4,10000,MULTI],[{weapon},MAX_HP_RATIO,4,10000,MULTI],[{weapon},DEF_RATIO,1,10000,MULTI]";
        var growth = Math.Round(4000 * Math.Pow(1.21, rank));
        (string Stat, int First, int FromRank)[] lessons = [("ATK", 1, 1), ("MAX_HP", 5, 3), ("DEF", 1, 7)];
        return string.Join(',', lessons.Where(lesson => Math.Max(1, ownRank) >= lesson.FromRank)
            .Select(lesson => $"[{weapon},{lesson.Stat},{lesson.First},{growth},MULTI]"));
    }
}
