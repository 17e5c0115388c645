namespace Quellmoor.Content;

/// <summary>What wardens and heroes carry inside: traits that are painted anew, and essence.</summary>
public static class TraitRows
{
    private const string Place = "traits";
    private const int EssenceLevels = 150, Certain = 10000;

    /// <summary>Heroes have traits from this rank on, and their last slots only from this grade on.</summary>
    private const int RankOfHeroes = 3, GradeOfLateSlots = 4, FirstLateSlot = 4;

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
        AddDeck(tables, new("PLAYER_GRADE", 1, 8, wardenStats, "[TOKEN,200000,1]", "[TOKEN,200000,1]"), static _ => (0, 0));
        AddDeck(tables, new("HERO", 3, 5, heroStats, "[TOKEN,200000,1],[DIAMOND,50]", "[TOKEN,200000,1],[DIAMOND,25]"),
            static slot => (RankOfHeroes, slot < FirstLateSlot ? 0 : GradeOfLateSlots));
        tables["Essence"].Add(Place, ("idx", 1), ("max_level", EssenceLevels), ("cost_list", "[TOKEN,700008,5]"),
            ("stat_list", "[DAMAGE_RATIO,20,10000,MULTI],[MAX_HP_RATIO,50,10000,MULTI]"));
        for (var level = 1; level <= EssenceLevels; level++)
            tables["EssenceEnhanceRatio"].Add(Place, ("target_level", level), ("ratio", level == 1 ? Certain : GrowthRows.ChanceOf(level)));
    }

    /// <param name="Number">Of its rows.</param>
    /// <param name="Price">Of painting all slots anew.</param>
    /// <param name="LockPrice">Of keeping one slot as it is.</param>
    private sealed record Deck(string Type, int Number, int Slots, (string Stat, int Step)[] Stats, string Price, string LockPrice);

    /// <summary>Within a slot the lowest grade comes first, so each stat is named once before any comes again.</summary>
    /// <param name="needs">Rank and grade for which a slot opens.</param>
    private static void AddDeck(Tables tables, Deck deck, Func<int, (int Rank, int Grade)> needs)
    {
        for (var slot = 1; slot <= deck.Slots; slot++)
        {
            var (rank, gradeOfHero) = needs(slot);
            tables["TraitSlot"].Add(Place, ("trait_type", deck.Type), ("slot", slot), ("condition_param_0", rank),
                ("condition_param_1", gradeOfHero), ("lock_reroll_cost", deck.LockPrice));
            for (var i = 0; i < chances.Length * deck.Stats.Length; i++)
            {
                var grade = i / deck.Stats.Length + 1;
                var (stat, step) = deck.Stats[i % deck.Stats.Length];
                tables["Trait"].Add(Place, ("idx", deck.Number * 100_000 + slot * 1000 + i + 1), ("trait_type", deck.Type), ("slot", slot),
                    ("grade", grade), ("stat_list", $"[{stat},{step * grade}]"), ("ratio", chances[grade - 1] / deck.Stats.Length));
            }
        }
        tables["TraitRerollCost"].Add(Place, ("trait_type", deck.Type), ("base_reroll_cost", deck.Price));
    }
}
