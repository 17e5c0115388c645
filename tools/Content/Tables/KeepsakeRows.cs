/*
 * Completes the rows of pets, teas and relics and works out their price and luck tables, then
 * makes the cards of Strays with their groups, rewards and packs. Add does the first part itself,
 * with Complete and AddPetPrices for the pets, and leaves the cards to AddCards. That goes through
 * the first ten districts and calls AddPack for each, then once more for the pack with all cards.
 * PackOf gives the number of a pack from its district, for the rows here and for callers
 * elsewhere.
 */
namespace Quellmoor.Content;

/// <summary>What is found on the way and grows with care: pets, teas, relics and the cards of Strays.</summary>
public static class KeepsakeRows
{
    private const string Place = "keepsakes";
    private const int PetRanks = 11, RelicLevels = 100, TeaLevels = 800, LeastLuckOfTea = 2000;
    private const int CardLevels = 30, CardsOfGroupItem = 1_000_000, LastDistrict = 10;

    /// <summary>How far a pet grows at each rank.</summary>
    private static readonly int[] petLevels = [20, 30, 40, 50, 60, 70, 90, 120, 160, 200, 250];

    /// <summary>
    /// Shares of all the levels that the cards of a district can reach together; each one reached
    /// is a step with its own reward.
    /// </summary>
    private static readonly double[] cardSteps = [.1, .25, .5, .75, 1];

    public static void Add(Tables tables)
    {
        foreach (var pet in tables["Pet"].Rows)
            Complete(pet);
        AddPetPrices(tables["PetRankCost"], tables["PetEnhance"]);
        foreach (var tea in tables["Potion"].Rows)
        {
            // A tea with .levels above zero ends there, any other at 800.
            tea.Fill(("max_level", tea.Number(".levels") is > 0 and var fewer ? fewer : TeaLevels), ("cost_list", $"[TOKEN,{tea[".herb"]},3]"),
                ("stat_list", PerLevel(tea[".stat"], tea[".step"])), ("atlas_name", "Item"), ("animation", tea["icon_name"]));
        }
        foreach (var relic in tables["Relic"].Rows)
        {
            relic.Fill(("max_level", RelicLevels), ("stat_list", PerLevel(relic[".stat"], relic[".step"])),
                ("refund_reward", "[TOKEN,100000,1]"), ("atlas_name", "Item"));
        }
        // Falls by 50 a level from 9950 and stops at 2000, which level 160 reaches; without the
        // bound it would be zero at level 200 and negative after that.
        for (var level = 1; level <= TeaLevels; level++)
            tables["PotionEnhance"].Add(Place, ("target_level", level), ("success_ratio", Math.Max(LeastLuckOfTea, 10000 - 50 * level)));
        // Whole division: levels 1 to 9 cost 1, levels 10 to 19 cost 2, level 100 costs 11.
        for (var level = 1; level <= RelicLevels; level++)
            tables["RelicEnhanceCost"].Add(Place, ("target_level", level), ("cost_amount", 1 + level / 10));
        AddCards(tables);
    }

    /// <summary>
    /// The pack with the cards of a district. Under the water one finds those of the district above, and where the road has no end those of all.
    /// </summary>
    public static int PackOf(int district) => CardsOfGroupItem + 10 * (district > 2 * LastDistrict ? LastDistrict + 1 : (district - 1) % LastDistrict + 1);

    private static string PerLevel(string stat, string step) => $"[{stat},{step},10000,MULTI]";

    private static void Complete(Row pet)
    {
        var grade = pet.Number("grade");
        var stat = pet[".stat"];
        var first = pet.Number(".first");
        pet.Fill(("prefab_name", pet[".figure"]), ("field_scale", 10000), ("ui_scale", 10000), ("collider_radius", 20),
            ("atlas_name", "ClassIcon"), ("icon_name", $"face_{pet[".figure"]}"), ("level_stats", $"[{stat},{first},1200,MULTI]"));
        // Ends one short of PetRanks, so the columns are numbered 1 to 10.
        for (var rank = 1; rank < PetRanks; rank++)
        {
            // Half of the first value for each rank, rounded down after multiplying: 15 at rank 3
            // gives 45 / 2 = 22.
            pet[$"equip_stats_{rank}"] = $"[{stat},{first * rank / 2}]";
            pet[$"rank_stats_{rank}"] = $"[ATK_RATIO,{15 * grade * rank}],[MAX_HP_RATIO,{15 * grade * rank}]";
        }
    }

    private static void AddPetPrices(Table ranks, Table levels)
    {
        for (var rank = 1; rank <= PetRanks; rank++)
        {
            // Nothing comes after the last rank, so its step is 0 and all five amounts become 0,
            // also the two that are rounded up.
            var step = rank < PetRanks ? rank : 0;
            // petLevels needs an entry for each rank. The last two amounts are rounded up: ssr
            // costs 1 up to rank 5 and 2 from rank 6 to 10, ur costs 1 at each of these ranks.
            ranks.Add(Place, ("rank", rank), ("max_level", petLevels[rank - 1]), ("cost_amount_n", 5 * step),
                ("cost_amount_r", 4 * step), ("cost_amount_sr", step), ("cost_amount_ssr", (step + 4) / 5),
                ("cost_amount_ur", (step + 9) / 10));
        }
        for (var level = 1; level <= petLevels[^1]; level++)
            levels.Add(Place, ("level", level), ("cost", $"[PET_EXP,{Math.Round(20 * Math.Pow(1.04, level))}]"));
    }

    /// <summary>A card for each Stray and each lord, in the district where they are met first.</summary>
    private static void AddCards(Tables tables)
    {
        // Holds numbers of actors and names of their prefabs side by side, and lives across all
        // districts: that is what gives a card only to the first district in the order of the
        // rows.
        var known = new HashSet<string>();
        foreach (var district in tables["StageGroup"].Rows.Where(static district => district.Number("idx") <= LastDistrict))
        {
            var number = district.Number("idx");
            var group = number * 10;
            // Two sieves: the first drops an actor seen before, the second one that looks like an
            // earlier one. ToArray is needed because both write into known: a second pass over the
            // bare query would find everything known and return nothing.
            var cards = $"{district[".strays"]},{district[".lord"]}".Split(',').Where(known.Add).Select(actor =>
                tables["Actor"].Find(actor)!).Where(actor => known.Add(actor["prefab"])).ToArray();
            foreach (var (i, actor) in cards.Index())
            {
                tables["MonsterCard"].Add(actor.Place, ("idx", actor["idx"]), ("group_idx", group), ("actor_idx", actor["idx"]),
                    ("max_level", CardLevels), ("stat_list", $"[{(i % 2 == 0 ? "ATK_RATIO" : "MAX_HP_RATIO")},50,10000,MULTI]"),
                    ("sell_reward", "[ORB_POINT,200]"), ("atlas_name", "ClassIcon"),
                    ("icon_name", $"face_{actor["prefab"].Replace("m_", "")}"));
            }
            tables["MonsterCardGroup"].Add(district.Place, ("group_idx", group), ("atlas_name", "Item"),
                ("icon_name", $"card_pack_{number}"));
            AddPack(tables, district, cards);
            for (var step = 0; step < cardSteps.Length; step++)
            {
                // Rounded up to whole levels: five cards reach 150 together, so the second step
                // asks for 37.5, written as 38, and the last for all 150.
                tables["MonsterCardGroupReward"].Add(district.Place, ("group_idx", group), ("sequence", step + 1),
                    ("require_level", Math.Ceiling(cards.Length * CardLevels * cardSteps[step])),
                    ("reward_list", $"[DIAMOND,{50 * (step + 1)}]"));
            }
        }
        // Has to come after the loop, which fills MonsterCard; earlier the pack would lack cards.
        // District 21 is the first for which PackOf gives the eleventh pack, and its row in
        // StageGroup must exist.
        AddPack(tables, tables["StageGroup"].Find(2 * LastDistrict + 1)!, tables["MonsterCard"].Rows);
        for (var level = 1; level <= CardLevels; level++)
            tables["MonsterCardLevelCost"].Add(Place, ("target_level", level), ("cost_amount", level));
    }

    private static void AddPack(Tables tables, Row district, IEnumerable<Row> cards)
    {
        var pack = PackOf(district.Number("idx"));
        // A single group with all 100 percent. Packs lie 10 apart, so each has room for a thousand
        // rows: 1000010 starts at 100001001, 1000020 at 100002001.
        foreach (var (i, (card, ratio)) in Draw.Share([[.. cards.Select(static card => $"[MONSTER_CARD,{card["idx"]},1]")]], [100]).Index())
            tables["RandomBox"].Add(district.Place, ("idx", pack * 100 + i + 1), ("group_idx", pack), ("reward", card), ("ratio", ratio));
        // The icon number is held at 10, so the pack of district 21 shows card_pack_10.
        tables["Item"].Add(district.Place, ("idx", pack), ("item_type", "RANDOM_BOX"), ("item_detail_type", "RANDOM_BOX"),
            ("item_type_detail", "RANDOM_MONSTER_CARD"), ("grade", 2), ("icon_name", $"card_pack_{Math.Min(district.Number("idx"), LastDistrict)}"),
            ("item_name_idx.ko", $"{district["description_idx.ko"]} 카드"), ("item_name_idx.en", $"{district["description_idx.en"]} Card"),
            ("item_description_idx.ko", $"{district["description_idx.ko"]}의 떠돌이 카드가 한 장 나와요."),
            ("item_description_idx.en", $"One card of a Stray from {district["description_idx.en"]}."));
    }
}
