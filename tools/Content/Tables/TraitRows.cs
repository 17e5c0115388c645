namespace Quellmoor.Content;

/// <summary>What wardens and heroes carry inside: traits that are painted anew, and essence.</summary>
public static class TraitRows
{
    private const string Place = "traits";
    private const int EssenceLevels = 150, Certain = 10000;

    /// <summary>Chance of each grade in millionths, shared by all its stats.</summary>
    private static readonly int[] chances = [400_000, 300_000, 180_000, 80_000, 32_000, 8_000];

    /// <summary>A stat and what each grade adds to it.</summary>
    private static readonly (string Stat, int Step)[] wardenStats =
    [
        ("ATK_RATIO", 100), ("MAX_HP_RATIO", 100), ("DEF_RATIO", 100), ("DAMAGE_RATIO", 50), ("CRI_RATIO", 60), ("CRI_DAMAGE_RATIO", 300),
        ("GOLD_RATIO", 100), ("EXP_RATIO", 100),
    ];

    private static readonly (string Stat, int Step)[] heroStats =
    [
        ("DAMAGE_RATIO", 100), ("CRI_RATIO", 50), ("CRI_DAMAGE_RATIO", 250), ("ATK_RATIO", 200), ("MAX_HP_RATIO", 200), ("DEF_RATIO", 200),
        ("EVADE_RATIO", 30), ("ACCURACY", 50),
    ];

    public static void Add(Tables tables)
    {
        AddDeck(tables, "PLAYER_GRADE", 1, 8, wardenStats, "[TOKEN,200000,1]", "[TOKEN,200000,1]");
        AddDeck(tables, "HERO", 3, 5, heroStats, "[TOKEN,200000,1],[DIAMOND,50]", "[TOKEN,200000,1],[DIAMOND,25]");
        tables["Essence"].Add(Place, ("idx", 1), ("max_level", EssenceLevels), ("cost_list", "[TOKEN,700008,5]"),
            ("stat_list", "[DAMAGE_RATIO,20,10000,MULTI],[MAX_HP_RATIO,50,10000,MULTI]"));
        for (var level = 1; level <= EssenceLevels; level++)
            tables["EssenceEnhanceRatio"].Add(Place, ("target_level", level), ("ratio", level == 1 ? Certain : GrowthRows.ChanceOf(level)));
    }

    /// <summary>Within a slot the lowest grade comes first, so each stat is named once before any comes again.</summary>
    private static void AddDeck(Tables tables, string type, int number, int slots,
        (string Stat, int Step)[] stats, string price, string lockPrice)
    {
        const int RankOfHeroes = 3, GradeOfLastSlots = 4;
        for (var slot = 1; slot <= slots; slot++)
        {
            var isHero = type == "HERO";
            tables["TraitSlot"].Add(Place, ("trait_type", type), ("slot", slot), ("condition_param_0", isHero ? RankOfHeroes : 0),
                ("condition_param_1", isHero && slot > 3 ? GradeOfLastSlots : 0), ("lock_reroll_cost", lockPrice));
            for (var i = 0; i < chances.Length * stats.Length; i++)
            {
                var grade = i / stats.Length + 1;
                var (stat, step) = stats[i % stats.Length];
                tables["Trait"].Add(Place, ("idx", number * 100_000 + slot * 1000 + i + 1), ("trait_type", type), ("slot", slot),
                    ("grade", grade), ("stat_list", $"[{stat},{step * grade}]"),
                    ("ratio", chances[grade - 1] / stats.Length));
            }
        }
        tables["TraitRerollCost"].Add(Place, ("trait_type", type), ("base_reroll_cost", price));
    }
}
