using Quellmoor.Characters;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>What follows from having heroes: their clothes, their faces for the profile, their circles of friends.</summary>
public static class CostumeRows
{
    private const string Place = "wardrobe";
    private const int Feast = 2, LowestGradeWithFeast = 4, FirstCircleOfRanks = 11;

    /// <summary>Marks the figures that <c>tools/Characters</c> dresses for a feast.</summary>
    public const string FeastFigure = "_feast";

    private const int Draws = 10;

    /// <summary>The first draw that was ever held, in the last quarter of 2026, has the number 1.</summary>
    private const int FirstYear = 2024, Years = 22, Quarters = 4, QuartersBefore = 11;

    /// <summary>Whose festive clothes are drawn, not bought: a hero for each quarter of the year.</summary>
    private static readonly (int Hero, string Picture)[] prizes =
        [(20006, "banner_night"), (20011, "banner_blossom"), (20008, "banner_sky"), (20019, "banner_snow")];

    private static readonly (string Weapon, string Korean, string English, bool IsForAttack)[] circles =
    [
        ("DAGGER", "단검 벗", "Dagger circle", true), ("SWORD", "검 벗", "Sword circle", false), ("BOW", "활 벗", "Bow circle", true),
        ("STAFF", "지팡이 벗", "Staff circle", true), ("MACE", "철퇴 벗", "Mace circle", false),
    ];

    /// <summary>All but the clothes, from the commonest.</summary>
    private static readonly (string Reward, int Ratio)[] lots =
    [
        ("[TOKEN,200000,3]", 230_000), ("[TOKEN,3000,5]", 200_000), ("[TOKEN,1000,10]", 180_000), ("[ORB_TICKET,50]", 150_000),
        ("[TOKEN,700008,50]", 100_000), ("[DIAMOND,500]", 60_000), ("[TOKEN,2000,10]", 40_000), ("[ITEM,3004,1]", 15_000),
        ("[ITEM,2004,1]", 5_000),
    ];

    private const int Clothes = 20_000;

    /// <param name="Target">What is counted.</param>
    /// <param name="MostOf">How much of it a hero can bring.</param>
    /// <param name="Step">How much of it takes the circle one level further.</param>
    /// <param name="Ratio">What that level adds.</param>
    /// <param name="Korean">How the goal is said.</param>
    /// <param name="English">The same.</param>
    private sealed record Goal(string Target, Func<Row, int> MostOf, int Step, int Ratio, string Korean, string English);

    public static void Add(Tables tables)
    {
        // The heroes come first.
        var others = tables["Portrait"].Rows.ToArray();
        tables["Portrait"].Rows.Clear();
        foreach (var hero in tables["Hero"].Rows)
        {
            AddClothes(tables, hero);
            var isHeroine = hero.Number("idx") == HeroRows.Heroine;
            tables["Portrait"].Add(hero.Place, ("idx", isHeroine ? 1 : hero["idx"]), ("grade", hero["grade"]),
                ("own_type", isHeroine ? "NONE" : "OWN_HERO"), ("own_value", hero["idx"]), ("atlas_name", "ClassIcon"),
                ("icon_name", hero["icon_name"]), ("name_idx.ko", hero["name_idx.ko"]), ("name_idx.en", hero["name_idx.en"]),
                ("description_idx.ko", isHeroine ? "누구나 걸어요." : $"영웅: {hero["name_idx.ko"]}"),
                ("description_idx.en", isHeroine ? "For everybody." : $"Have {hero["name_idx.en"]} with you."));
        }
        tables["Portrait"].Rows.AddRange(others);
        for (var i = 0; i < circles.Length; i++)
        {
            AddCircle(tables, i + 1, circles[i], new("LEVEL", HeroRankRows.MostLevels, 60, 50, "레벨 합 {0}", "{0} levels in all"));
            AddCircle(tables, FirstCircleOfRanks + i, circles[i], new("RANK", HeroRankRows.MostAwakenings, 3, 20, "각성 합 {0}", "{0} awakenings in all"));
        }
        AddLottery(tables);
        AddWeapons(tables["VisualCostume"]);
    }

    /// <summary>The finishes of the heroine's weapons. Two daggers change together.</summary>
    private static void AddWeapons(Table table)
    {
        foreach (var kind in WeaponLooks.Kinds)
        {
            for (var finish = 1; finish <= WeaponLooks.Finishes; finish++)
            {
                var idx = VisualCostumeTable.COSTUME_EQUIP_IDX_VALUE + table.Rows.Count;
                var look = $"{kind}_{finish}";
                var parts = $"[{2 * idx},weapon_0,costume/{look}]";
                if (kind == "dagger")
                    parts += $",[{2 * idx + 1},weapon_1,costume/{look}]";
                table.Add(Place, ("Idx", idx), ("Name", look), ("EquipType", "WEAPON_0"), ("Parts", parts));
            }
        }
    }

    /// <summary>What every hero wears as it comes has no row.</summary>
    private static void AddClothes(Tables tables, Row hero)
    {
        var idx = hero.Number("idx");
        var look = hero[".figure"] + FeastFigure;
        if (hero.Number("grade") < LowestGradeWithFeast)
            return;
        var isPrize = Array.Exists(prizes, prize => prize.Hero == idx);
        var (korean, english) = ($"축제복: {hero["name_idx.ko"]}", $"Festival clothes: {hero["name_idx.en"]}");
        tables["Costume"].Add(hero.Place, ("idx", idx * 100 + Feast), ("hero_idx", idx), ("grade", isPrize ? 4 : 2), ("buyable", isPrize ? 0 : 1),
            ("cost_list", isPrize ? "" : "[DIAMOND,2000]"), ("sell_reward_list", isPrize ? "[DIAMOND,1000]" : ""),
            ("name_idx.ko", korean), ("name_idx.en", english), ("stat_list", "[ATK_RATIO,100],[MAX_HP_RATIO,100],[DAMAGE_RATIO,50]"),
            ("atlas_name", "ClassIcon"), ("icon_name", $"face_{look}"), ("icon_character_name", $"portrait_{look}"),
            ("icon_class_character_name", $"card_{look}"), ("sd_prefab", look), ("stand_prefab", look), ("stand_scale", 1),
            ("displayer_info", "1,0,0"), ("event_displayer_info", "1,0,0"));
        tables["Portrait"].Add(hero.Place, ("idx", idx * 100 + Feast), ("grade", isPrize ? 4 : 2), ("own_type", "OWN_COSTUME"),
            ("own_value", idx * 100 + Feast),
            ("atlas_name", "ClassIcon"), ("icon_name", $"face_{look}"), ("name_idx.ko", hero["name_idx.ko"]), ("name_idx.en", hero["name_idx.en"]),
            ("description_idx.ko", korean), ("description_idx.en", english));
    }

    /// <summary>Heroes of one weapon: the higher they have come together, the stronger everybody.</summary>
    private static void AddCircle(Tables tables, int idx, (string Weapon, string Korean, string English, bool IsForAttack) circle, Goal goal)
    {
        tables["Collection"].Add(Place, ("idx", idx), ("bag_type", "HERO"), ("target", goal.Target), ("name.ko", circle.Korean),
            ("name.en", circle.English), ("description.ko", goal.Korean), ("description.en", goal.English),
            ("description_stat.ko", circle.IsForAttack ? "모두의 공격력" : "모두의 체력"),
            ("description_stat.en", circle.IsForAttack ? "Everybody's attack" : "Everybody's hit points"));
        var friends = tables["Hero"].Rows.Where(hero => hero["weapon_slot"] == circle.Weapon).ToArray();
        var number = 0;
        foreach (var hero in friends)
            tables["CollectionSet"].Add(Place, ("idx", idx * 100 + ++number), ("collection_idx", idx), ("target_idx", hero["idx"]));
        for (var level = 1; level <= friends.Sum(goal.MostOf) / goal.Step; level++)
        {
            tables["CollectionLevel"].Add(Place, ("idx", idx), ("level", level), ("target_value", goal.Step * level),
                ("reward_list", "[DIAMOND,30]"), ("stat_list", $"[{(circle.IsForAttack ? "ATK_RATIO" : "MAX_HP_RATIO")},{goal.Ratio * level}]"));
        }
    }

    /// <summary>Each quarter has its own. Each lot is drawn once; the price rises with every draw.</summary>
    private static void AddLottery(Tables tables)
    {
        const int MonthsOfQuarter = 3;
        for (var draw = 1; draw <= Draws; draw++)
            tables["CostumeGachaCost"].Add(Place, ("count", draw), ("cost_list", $"[DIAMOND,{100 * draw}]"));
        for (var quarter = 0; quarter < Years * Quarters; quarter++)
        {
            var idx = (quarter - QuartersBefore + Years * Quarters) % (Years * Quarters) + 1;
            var begin = new DateTime(FirstYear, 1, 1).AddMonths(quarter * MonthsOfQuarter);
            var (hero, picture) = prizes[quarter % Quarters];
            tables["CostumeGacha"].Add(Place, ("idx", idx), ("start_date", YearRows.Write(begin)),
                ("end_date", YearRows.Write(begin.AddMonths(MonthsOfQuarter).AddSeconds(-1))), ("progressive_reward_idx", idx), ("max_count", Draws),
                ("costume_idx", hero * 100 + Feast), ("bg_img", picture));
            foreach (var (i, (reward, ratio)) in lots.Prepend(($"[COSTUME,{hero * 100 + Feast}]", Clothes)).Index())
            {
                // The last lots take over the chances of those already won.
                tables["CostumeGachaReward"].Add(Place, ("idx", idx * 100 + i + 1), ("gacha_idx", idx), ("reward_list", reward),
                    ("priority", i > 6 ? Draws - i : 0), ("reward_step_bit", i), ("ratio", ratio));
            }
        }
    }
}
