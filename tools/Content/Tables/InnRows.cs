namespace Quellmoor.Content;

/// <summary>What the floors of the inn gather, what they cost, and which errands wait for which experience.</summary>
public static class InnRows
{
    private const string Place = "inn";
    private const int HeroHall = 101, FirstGuestBox = 3101, LevelsOfBox = 4, Levels = 101, ErrandLevels = 10;

    /// <summary>What a level costs, and how that grows: fast as long as what the floors gather does, then hardly any more.</summary>
    private const double FirstCost = 50, Steep = 1.14, Flat = 1.01;

    private const int SteepLevels = 50;

    /// <summary>How often errands come that lie so many grades below and above the player's level.</summary>
    private static readonly Dictionary<int, int> nearness = new() { [-2] = 10, [-1] = 30, [0] = 40, [1] = 15, [2] = 5 };

    public static void Add(Tables tables)
    {
        foreach (var floor in tables["OrderBase"].Rows)
        {
            for (var level = 1; level <= floor.Number("max_level"); level++)
            {
                var gathered = floor.Number("idx") == HeroHall ? $"[ITEM,{FirstGuestBox + (level - 1) / LevelsOfBox},1]" : Gathered(floor, level);
                tables["OrderBaseProduction"].Add(floor.Place, ("group_idx", floor["idx"]), ("level", level), ("production_reward", gathered),
                    ("bonus_reward", gathered), ("bonus_ratio", 500 + 50 * level));
            }
        }
        for (var level = 1; level <= Levels; level++)
        {
            var cost = FirstCost * Math.Pow(Steep, Math.Min(level, SteepLevels) - 1) * Math.Pow(Flat, Math.Max(level - SteepLevels, 0));
            tables["OrderBaseEnhanceCost"].Add(Place, ("level", level), ("cost", $"[ORDER_BASE_EXP,{Whole(cost)}]"));
        }
        AddErrands(tables);
    }

    private static string Gathered(Row floor, int level)
    {
        var (kind, amount) = floor[".production"].Split(',') is [var first, var second] ? (first, int.Parse(second))
            : throw new InvalidDataException($"{floor.Place}: .production is a kind and an amount");
        return $"[{kind},{Whole(amount * Math.Pow(floor.Fraction(".growth"), level - 1))}]";
    }

    private static void AddErrands(Tables tables)
    {
        // As far has one come when errands of a grade are the usual ones.
        foreach (var errand in tables["DispatchMission"].Rows)
            errand["reward_list"] = Balance.Pay(errand["reward_list"], Math.Min(Balance.LastStage, 20 + 10 * errand.Number("grade")));
        var experience = 0;
        for (var level = 1; level <= ErrandLevels; level++)
        {
            experience += 250 * level;
            tables["DispatchLevel"].Add(Place, ("level", level), ("mission_group_idx", level), ("exp", experience),
                ("reward_list", level < ErrandLevels ? $"[DIAMOND,{50 * level}]" : ""));
            foreach (var errand in tables["DispatchMission"].Rows)
            {
                if (nearness.TryGetValue(errand.Number("grade") - level, out var ratio))
                {
                    tables["DispatchMissionGroup"].Add(Place, ("idx", level * 1000 + errand.Number("idx")), ("group_idx", level),
                        ("mission_idx", errand["idx"]), ("ratio", ratio));
                }
            }
        }
    }

    private static long Whole(double amount) => (long)Math.Round(amount);
}
